namespace Wrenfold.Custom.Hotel;

/// <summary>A ship's wheel. It follows the finger, and creaks as long as it turns.</summary>
public sealed class WFCShipWheel : WFInteractive
{
    public SoundClip? rotateSound;

    float lastAnlge;
    OwnedSound? aud;

    protected override void Started() => aud = new(this, rotateSound, loop: true, positional: false);

    /// <summary>In degrees, from the x axis.</summary>
    public static float Angle(Vector2 from, Vector2 to) => Maths.AngleOf(to - from);

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        base.OnPointerHold(sender, position);
        var angle = Angle(WorldPosition, position);
        if (angle != lastAnlge) Transform.LocalAngles = new(0, 0, angle);
        aud!.Set(angle != lastAnlge);
        lastAnlge = angle;
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        base.OnPointerUp(sender, position);
        lastAnlge = Angle(WorldPosition, position);
        aud!.Stop();
    }
}
