namespace Wrenfold.Extensions;

/// <summary>Held over a bone it scrubs, and dust flies, until the bone is clean.</summary>
public sealed class WFEBrushForDinos : WFInteractive
{
    /// <summary>How far it swings to each side, and how long it takes from one to the other.</summary>
    const float Swing = 45, StrokeTime = 0.5f;

    /// <summary>Of one stroke.</summary>
    public SoundClip? brushingSound;

    /// <summary>Seconds between two strokes that clean.</summary>
    public float animSpeed = 1;

    readonly OneRun moving;
    ParticleEffect? dust;
    Transform picture;
    Vector3 defaultRotation;

    /// <summary>Seconds since the last stroke that cleaned. A child scrubs to and fro, past both ends of a bone.</summary>
    float scrubbed;

    public WFEBrushForDinos() => moving = new(this);

    protected override void Started()
    {
        picture = Object.FirstBelow<SpriteDisplay>()!.Transform;
        defaultRotation = picture.LocalAngles;
        dust = Object.FirstBelow<ParticleEffect>();
        SaveCare.Of(this).Settle(Rest);
        new HeldTool<WFEDinoBones>(this, () => WorldPosition).Enter(Scrub).Hold(Clean).Leave(_ => Rest());
    }

    void Scrub(WFEDinoBones bone)
    {
        if (bone.hasBeenWashed) return;
        dust.Live()?.Play();
        moving.Start(MovingAnimation());
    }

    void Rest()
    {
        if (!moving.IsRunning) return;
        moving.Stop();
        picture.LocalAngles = defaultRotation;
        dust.Live()?.Stop();
    }

    void Clean(WFEDinoBones bone)
    {
        if (bone.hasBeenWashed || (scrubbed += Clock.FrameTime) < animSpeed) return;
        scrubbed = 0;
        bone.CleaningWithBrush();
        if (bone.hasBeenWashed) Rest();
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
