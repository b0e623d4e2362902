namespace Wrenfold.Extensions;

/// <summary>
/// Held over a bone it scrubs, and dust flies, until the bone is clean. After a scrub that was cut short it has to leave that
/// bone before it goes on with it.
/// </summary>
public sealed class WFEBrushForDinos : WFInteractive
{
    /// <summary>How far it swings to each side, and how long there and back takes.</summary>
    const float Swing = 45, SwingTime = 1;

    public SoundClip? brushingSound;

    /// <summary>Seconds between two strokes that clean.</summary>
    public float animSpeed = 1;

    readonly OneRun cleaning, moving;
    OwnedSound? sound;
    ParticleEffect? dust;
    Transform picture;
    Vector3 defaultRotation;

    public WFEBrushForDinos() => (cleaning, moving) = (new(this), new(this));

    protected override void Started()
    {
        picture = Object.FirstBelow<SpriteDisplay>()!.Transform;
        defaultRotation = picture.LocalAngles;
        dust = Object.FirstBelow<ParticleEffect>();
        sound = new(this, brushingSound, loop: true);
        SaveCare.Of(this).Settle(Rest);
        new HeldTool<WFEDinoBones>(this, () => WorldPosition).Enter(Scrub).Leave(_ => Rest());
    }

    void Scrub(WFEDinoBones bone)
    {
        if (bone.hasBeenWashed) return;
        dust.Live()?.Play();
        sound?.Set(true);
        moving.Start(MovingAnimation());
        cleaning.Start(CleanDinoBone(bone));
    }

    void Rest()
    {
        if (!moving.IsRunning) return;
        moving.Stop();
        cleaning.Stop();
        picture.LocalAngles = defaultRotation;
        dust.Live()?.Stop();
        sound?.Stop();
    }

    Steps CleanDinoBone(WFEDinoBones bone)
    {
        while (bone.Live() is { hasBeenWashed: false })
        {
            yield return animSpeed;
            bone.CleaningWithBrush();
        }
        Rest();
    }

    Steps MovingAnimation()
    {
        for (var since = 0f; ; since += Clock.FrameTime)
        {
            // Up, past the middle, down, and back to it.
            var way = since / SwingTime % 1;
            picture.LocalAngles = defaultRotation + new Vector3(0, 0, Swing * (way < 0.25f ? 4 * way : way < 0.75f ? 2 - 4 * way : 4 * way - 4));
            yield return Wait.Frame;
        }
    }
}
