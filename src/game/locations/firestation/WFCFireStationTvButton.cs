namespace Wrenfold.Custom.FireStation;

/// <summary>A button of the television: on the set, or over the film when that is as large as the window.</summary>
public sealed class WFCFireStationTvButton : WFInteractive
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
        if (WFCFirestationVideoScreen.Instance.Live() is not { } screen) return;
        if (type == Type.pause) screen.StopMedia();
        else screen.FullScreen = type == Type.fullscreen;
    }

    public void Show() => Object.Active = true;

    public void Hide() => Object.Active = false;
}
