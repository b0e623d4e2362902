/*
 * Shows and hides a panel that outlives scene changes and is reached through a static instance.
 * Show and Hide both go through Set, which keeps the hold on the back key in step with the panel.
 */
namespace Ferrowind;

/// <summary>Says that the map needs shared files.</summary>
public sealed class UIPopupGPS : Behaviour
{
    public static UIPopupGPS? instance;
    public SceneObject? panel;
    public ButtonElement? okButton;
    readonly BackKey backKey;

    public UIPopupGPS() => backKey = new(this, Hide);

    protected override void Created()
    {
        // A second popup does not displace a living first one.
        if (instance.Live() == null) instance = this;
        Scenes.KeepAlive(Object);
        if (okButton.Live() is { } button)
        {
            button.Clicked += Hide;
            AtEnd(() => button.Clicked -= Hide);
        }
        Hide();
    }

    public void Show() => Set(true);

    public void Hide() => Set(false);

    void Set(bool isOpen)
    {
        backKey.IsTaken = isOpen;
        if (panel.Live() is { } shown) shown.Transform.LocalScale = new(isOpen ? 1 : 0);
    }
}
