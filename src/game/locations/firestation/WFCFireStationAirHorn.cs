/*
 * Ties a looping sound and a flash to the press of a finger. A press starts both, holding turns
 * the picture after the finger, and letting go starts End, which stops them once the shortest time
 * is over.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>A horn that blows as long as a finger holds it, and after a quick tap for a moment. It hangs from the finger.</summary>
public sealed class WFCFireStationAirHorn : WFInteractive
{
    const float Shortest = 0.4f, Middle = 0.2f;

    public SoundClip? sound;

    /// <summary>Shows while it blows.</summary>
    public SpriteDisplay? flash;

    readonly OneRun ending;
    OwnedSound? ac;
    float since;

    public WFCFireStationAirHorn() => ending = new(this);

    protected override void Started()
    {
        ac = new(this, sound, loop: true);
        Show(false);
        SaveCare.Of(this).Settle(Stop);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        // An earlier tap may still be waiting in End, and would silence this new press.
        ending.Stop();
        since = Clock.Now;
        ac!.Play();
        Show(true);
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        var way = position - WorldPosition;
        // Within 0.2 of the horn a tiny move would swing the angle widely, so the last one is
        // kept.
        if (way.Length() > Middle) Turn(Maths.AngleOf(way) + 90);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        Turn(0);
        ending.Start(End());
    }

    void Turn(float angle)
    {
        if (Object.First<WFDraggableObject>()?.Sprites.Live() is { } picture) picture.LocalRotation = angle;
    }

    Steps End()
    {
        // Let go after 0.1 s, it blows 0.3 s more; after 0.4 s or longer the wait is 0.
        yield return MathF.Max(0, since + Shortest - Clock.Now);
        Stop();
    }

    void Stop()
    {
        ac!.Stop();
        Show(false);
    }

    void Show(bool blows)
    {
        if (flash.Live() is { } light) light.Enabled = blows;
    }
}
