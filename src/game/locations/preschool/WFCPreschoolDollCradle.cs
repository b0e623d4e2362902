/*
 * Loops a sound from press to release, and pauses it whenever a hold reports the same position as
 * the one before.
 */
namespace Wrenfold.Custom;

/// <summary>Creaks while it is rocked in a hand.</summary>
public sealed class WFCPreschoolDollCradle : WFInteractive
{
    public SoundClip? sound;

    OwnedSound? creaking;
    Vector2 prevPos;

    protected override void Started() => creaking = new(this, sound, loop: true, positional: false);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        // Negated so that the first hold counts as movement: a press at (3, 2) stores (-3, -2),
        // and holding still there does not pause at once.
        prevPos = -position;
        creaking?.Play();
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if (creaking?.Controller?.Source is { } source)
        {
            if (position != prevPos) source.Resume();
            else source.Pause();
        }
        prevPos = position;
    }

    protected override void OnPointerUp(object sender, Vector2 position) => creaking?.Stop();
}
