namespace Wrenfold.Core;

/// <summary>Hides the interfaces for a while. Each is back when nobody hides it any more.</summary>
public sealed class HiddenMenus
{
    readonly List<WFUserInterface> hidden = [];

    /// <param name="except">Stays as it is.</param>
    public void Hide(WFUserInterface? except = null)
    {
        foreach (var menu in WFUserInterface.instances.ToArray())
            if (menu != except) HideOnly(menu);
    }

    public void HideOnly(WFUserInterface? menu)
    {
        if (menu.Live() == null || hidden.Contains(menu!) || !menu!.Shows && menu.hiders == 0) return;
        menu.hiders++;
        menu.Shows = false;
        hidden.Add(menu);
    }

    public void Show()
    {
        foreach (var menu in hidden)
            if (menu.Live() != null && --menu.hiders == 0) menu.Shows = true;
        hidden.Clear();
    }
}
