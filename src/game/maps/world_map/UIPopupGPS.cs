namespace Ferrowind;

/// <summary>Says that the map needs shared files.</summary>
public sealed class UIPopupGPS : Behaviour
{
    public static UIPopupGPS? instance;
    public SceneObject? panel;
    public ButtonElement? okButton;

    protected override void Created()
    {
        if (instance.Live() == null) instance = this;
        Scenes.KeepAlive(Object);
        if (okButton.Live() is { } button)
        {
            button.Clicked += Hide;
            AtEnd(() => button.Clicked -= Hide);
        }
        Hide();
    }

    public void Show() => Grow(1);

    public void Hide() => Grow(0);

    void Grow(float scale)
    {
        if (panel.Live() is { } shown) shown.Transform.LocalScale = new(scale);
    }
}
