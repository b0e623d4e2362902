namespace Wrenfold.Extensions;

/// <summary>
/// Held over a bone it scrubs, and dust flies, until the bone is clean. After a scrub that was cut short it has to leave that
/// bone before it goes on with it.
/// </summary>
public sealed class WFEBrushForDinos : WFInteractive
{
    /// <summary>How far it swings to each side, and how long it takes from one to the other.</summary>
    const float Swing = 45, StrokeTime = 0.5f;

    /// <summary>Of one stroke.</summary>
    public SoundClip? brushingSound;

    /// <summary>Seconds between two strokes that clean.</summary>
    public float animSpeed = 1;

    readonly OneRun cleaning, moving;
    ParticleEffect? dust;
    Transform picture;
    Vector3 defaultRotation;

    public WFEBrushForDinos() => (cleaning, moving) = (new(this), new(this));

    protected override void Started()
    {
        picture = Object.FirstBelow<SpriteDisplay>()!.Transform;
        defaultRotation = picture.LocalAngles;
        dust = Object.FirstBelow<ParticleEffect>();
        SaveCare.Of(this).Settle(Rest);
        new HeldTool<WFEDinoBones>(this, () => WorldPosition).Enter(Scrub).Leave(_ => Rest());
    }

    void Scrub(WFEDinoBones bone)
    {
        if (bone.hasBeenWashed) return;
        dust.Live()?.Play();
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
        yield return Wait.Inner(Turn(0, Swing, StrokeTime / 2));
        for (var side = Swing; ; side = -side)
        {
            WFSoundManager.Instance?.Play(brushingSound, is3D: true, target: Transform);
            yield return Wait.Inner(Turn(side, -side, StrokeTime));
        }
    }

    Steps Turn(float from, float to, float seconds)
    {
        for (var time = 0f; time < seconds; time += Clock.FrameTime)
        {
            picture.LocalAngles = defaultRotation + new Vector3(0, 0, Maths.Blend(from, to, time / seconds));
            yield return Wait.Frame;
        }
    }
}
