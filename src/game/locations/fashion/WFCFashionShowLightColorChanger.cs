namespace Wrenfold.Custom;

/// <summary>One of several buttons for the colour of the lights. The one that was chosen is pressed in; all others stand out.</summary>
public sealed class WFCFashionShowLightColorChanger : TapReaction
{
    /// <summary>The lights, and what holds all buttons.</summary>
    public RObject lights = new(), buttons = new();
    public Color colorToChange = Color.White;
    public RObject ownButton = new();
    public SoundClip? clickSound;

    /// <summary>Further lights.</summary>
    public List<RObject> reflectorLights = [];

    OwnedSound? click;

    protected override void Started() => click = new(this, clickSound);

    protected override void Tapped(Vector2 position) => ChangeColor();

    public void ChangeColor()
    {
        if (lights.Target is { } all)
            foreach (var light in all.AllBelow<SpriteDisplay>(inactiveToo: true)) light.Color = colorToChange;
        foreach (var further in reflectorLights)
            if (further.Target?.First<SpriteDisplay>() is { } light) light.Color = colorToChange;
        if (buttons.Target is { } row)
            foreach (var button in row.AllBelow<SpriteDisplay>()) button.Enabled = true;
        if (ownButton.Target?.First<SpriteDisplay>() is { } own) own.Enabled = false;
        click?.Play();
    }
}
