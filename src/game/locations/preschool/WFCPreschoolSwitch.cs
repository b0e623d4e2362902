namespace Wrenfold.Custom;

/// <summary>A switch on the wall, and what it lights. Every day begins with the light on.</summary>
public sealed class WFCPreschoolSwitch : WFBehaviour
{
    public Sprite? onSprite, offSprite;

    /// <summary>The lit look of something else.</summary>
    public SceneObject? lightSprites;
    TapSwitch? power;

    public bool isOn => power is { On: true };

    protected override void Started()
    {
        Fill(out SpriteDisplay? spr);
        power = new(this, Object.First<IInput>(), true, on =>
        {
            spr!.Sprite = on ? onSprite : offSprite;
            if (lightSprites.Live() is { } lit) lit.Active = on;
        });
    }
}
