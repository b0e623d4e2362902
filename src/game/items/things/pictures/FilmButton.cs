namespace Wrenfold.Extensions;

/// <summary>A button of a screen: on its edge, or over the film when that is as large as the window.</summary>
public abstract class FilmButton : WFInteractive
{
    public enum Type { close, fullscreen, pause }

    public Type type;

    protected abstract FilmScreen? Screen { get; }

    protected override void Started()
    {
        if (Object.First<ButtonElement>() is not { } button) return;
        button.Clicked += Press;
        AtEnd(() => button.Clicked -= Press);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Press();

    void Press()
    {
        if (Screen.Live() is not { } screen) return;
        if (type == Type.pause) screen.PauseMedia();
        else screen.FullScreen = type == Type.fullscreen;
    }

    public void Show() => Object.Active = true;

    public void Hide() => Object.Active = false;
}
