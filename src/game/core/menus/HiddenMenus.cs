namespace Wrenfold.Core;

/// <summary>Hides the interfaces for a while, and shows again those that it has hidden.</summary>
public sealed class HiddenMenus
{
    readonly List<WFUserInterface> hidden = [];

    /// <param name="except">Stays as it is.</param>
    public void Hide(WFUserInterface? except = null)
    {
        foreach (var menu in WFUserInterface.instances.ToArray())
        {
            if (menu == except || hidden.Contains(menu)) continue;
            if (menu.Object.First<Canvas>() is { } canvas)
            {
                if (!canvas.Enabled) continue;
                canvas.Enabled = canvas.TakesTouches = false;
            }
            else if (menu.Object.Active) menu.Object.Active = false;
            else continue;
            hidden.Add(menu);
        }
    }

    public void Show()
    {
        foreach (var menu in hidden)
        {
            if (menu.Live() == null) continue;
            if (menu.Object.First<Canvas>() is { } canvas) canvas.Enabled = canvas.TakesTouches = true;
            else menu.Object.Active = true;
        }
        hidden.Clear();
    }
}
