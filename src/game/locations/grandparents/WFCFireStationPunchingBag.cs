/*
 * A press plays the sound, pushes the bag and moves the dent to the finger, where Fade lets it
 * vanish. Smooth ends that at once, for a save as well as at the start.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>Swings away from a punch, and has a dent for a moment.</summary>
public sealed class WFCFireStationPunchingBag : HangingThing
{
    [Unsaved] public bool isMoving;
    public SpriteDisplay? dent;
    public SoundClip? sound;

    readonly OneRun fading;
    OwnedSound? ac;

    public WFCFireStationPunchingBag() => fading = new(this);

    protected override void Started()
    {
        // The base notes the resting pose that a save puts back.
        base.Started();
        ac = new(this, sound);
        SaveCare.Of(this).Settle(Smooth);
        Smooth();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        ac!.Play();
        Swing(position, 0.05f, 1);
        if (dent.Live() is not { } mark) return;
        mark.Transform.Position = position.At(0);
        mark.Object.Active = true;
        fading.Start(Fade());
    }

    Steps Fade()
    {
        SetAlpha(1);
        yield return 1;
        for (var left = 1f; left > 0; left -= Clock.FrameTime)
        {
            // Halved, the alpha drops from 1 to 0.5 after the first second, then sinks towards 0
            // within another.
            SetAlpha(left / 2);
            yield return Wait.Frame;
        }
        Smooth();
    }

    void SetAlpha(float alpha) => dent!.Color = dent.Color with { A = alpha };

    void Smooth()
    {
        fading.Stop();
        if (dent.Live() is not { } mark) return;
        // Hidden, the dent keeps full alpha.
        SetAlpha(1);
        mark.Object.Active = false;
    }
}
