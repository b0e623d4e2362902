namespace Wrenfold.Custom.Cinema;

/// <summary>A button of the big screen: on its edge, or over the film when that is as large as the window.</summary>
public sealed class WFCCinemaTvButton : WFInteractive
{
    public enum Type { close, fullscreen, pause }

    public Type type;

    protected override void Started()
    {
        if (Object.First<ButtonElement>() is not { } button) return;
        button.Clicked += Press;
        AtEnd(() => button.Clicked -= Press);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Press();

    void Press()
    {
        if (WFCCinemaVideoScreenController.Instance.Live() is not { } screen) return;
        if (type == Type.pause) screen.PauseMedia();
        else screen.FullScreen = type == Type.fullscreen;
    }

    public void Show(bool shows) => Object.Active = shows;
}
