/*
 * Checks in each frame of a flight whether the nose overlaps a ring, and answers a new touch with
 * a sound, an animation and a point.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>The nose of the toy plane, which notices each ring that it flies through once.</summary>
public sealed class WFCAirportAirplaneTriggerEnter : WFBehaviour
{
    const string Ring = "Ring";

    public WFCAirportPlaneEasterEgg? script;
    public SoundClip? hitSound;

    SceneObject? inside;

    protected override void Frame()
    {
        if (script.Live() is not { IsFlying: true } game || Object.First<Collider>() is not { } nose) return;
        SceneObject? touched = null;
        foreach (var ring in game.ringPool)
            if (ring.Name == Ring && ring.First<Collider>() is { } hoop && hoop.Overlaps(nose)) touched = ring;
        // A ring overlapped for thirty frames scores once. With nothing touched, inside goes back
        // to null, so the same ring can count on its next pass.
        if (touched == inside) return;
        inside = touched;
        if (touched == null) return;
        WFSoundManager.Instance?.Play(hitSound);
        touched.First<WFEObjectAnimation>()?.PlayTheAnimation();
        game.IncrementPoints();
    }
}
