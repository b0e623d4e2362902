namespace Wrenfold.Custom.Cinema;

/// <summary>A lamp whose light goes out at a tap, and on at the next.</summary>
public sealed class WFCCinemaLightTap : WFBehaviour
{
    protected override void Started()
    {
        if (Object.First<SpriteDisplay>() is { } light) Taps.Hear(this, Object.First<IInput>(), () => light.Enabled = !light.Enabled);
    }
}
