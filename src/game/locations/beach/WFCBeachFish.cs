namespace Wrenfold.Custom;

/// <summary>Swims through its stretch of water, rests, and comes back at another height. A tap, and it darts off in a cloud of bubbles.</summary>
public sealed class WFCBeachFish : WFBehaviour
{
    const float Dart = 2, Haste = 2, Slope = 0.3f;

    /// <summary>Its next way begins at the left end.</summary>
    public bool left = true;

    public float startTime, endTime;
    public bool useRandomSpeed;

    /// <summary>Units a second.</summary>
    public float speed;

    /// <summary>Its stretch, in the measures of the room.</summary>
    public float leftPosition, rightPosition, topPosition, bottomPosition;

    /// <summary>The bubbles of a tap.</summary>
    public SceneObject? ps;

    readonly OneRun swimming;
    WFEObjectAnimation? anim;
    SceneObject? instantiatedPs;
    float endPosition, height, dart;

    public WFCBeachFish() => swimming = new(this);

    protected override void Started()
    {
        Fill(out anim);
        Taps.Hear(this, Object.First<WFClickableObject>(), SpeedUp, TapMoment.Release);
        if (useRandomSpeed || speed == 0) speed = Chance.Int(1, 3);
        SetPositions();
        // The first day shows it on its way, not in a row with all others.
        LocalPosition = new(Chance.Float(leftPosition, rightPosition), height);
        swimming.Start(StartSwim());
    }

    void SetPositions()
    {
        var (start, end) = left ? (leftPosition, rightPosition) : (rightPosition, leftPosition);
        LocalPositionX = start;
        // It gets there on its way: somebody may be looking at this end.
        height = Chance.Float(bottomPosition, topPosition);
        // It is drawn facing left.
        Scale = new(left ? -MathF.Abs(Scale.X) : MathF.Abs(Scale.X), Scale.Y);
        endPosition = end;
        left = !left;
    }

    Steps Swim()
    {
        while (true)
        {
            SetPositions();
            anim.Live()?.StopAnimation(true);
            yield return Chance.Float(startTime, endTime + 1);
            yield return Wait.Inner(Cross());
        }
    }

    Steps StartSwim()
    {
        yield return Wait.Inner(Cross());
        yield return Wait.Inner(Swim());
    }

    Steps Cross()
    {
        if (anim.Live() is { isPlaying: false } fins) fins.PlayTheAnimation();
        while (LocalPositionX != endPosition)
        {
            var step = speed * Clock.FrameTime * (dart > 0 ? Haste : 1);
            dart -= step;
            LocalPosition = new(Maths.StepTo(LocalPositionX, endPosition, step), Maths.StepTo(LocalPositionY, height, Slope * step));
            yield return Wait.Frame;
        }
        dart = 0;
    }

    void SpeedUp()
    {
        AddBubbles();
        dart = Dart;
        swimming.Start(StartSwim());
    }

    void AddBubbles()
    {
        if (instantiatedPs.Live() == null && ps.Live() is { } template)
        {
            instantiatedPs = template.Copy(Object);
            instantiatedPs.NeverSaved = true;
            instantiatedPs.Transform.LocalPosition = default;
        }
        instantiatedPs.Live()?.FirstBelow<ParticleEffect>()?.Play();
    }
}
