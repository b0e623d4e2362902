namespace Wrenfold.Core;

/// <summary>Closes another row whenever the one on its own object opens.</summary>
public sealed class WFButtonListPopupCloser : Behaviour
{
    public WFButtonListPopup? _toClose;

    protected override void Started()
    {
        if (Object.First<WFButtonListPopup>() is not { } popup) return;
        popup.onBecameVisible += Hide;
        AtEnd(() => popup.onBecameVisible -= Hide);
    }

    void Hide() => _toClose.Live()?.Hide();
}
