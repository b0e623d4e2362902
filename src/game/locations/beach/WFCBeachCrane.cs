namespace Wrenfold.Custom.Beach;

/// <summary>
/// The hook of a crane: a press on its lever lets it down into the sea, with all that hangs on it, and on to the sea floor in the next
/// room. The next press brings it back. A save finds it at the end of its way.
/// </summary>
public sealed class WFCBeachCrane : WFBehaviour
{
    const float SurfaceTime = 2, UnderwaterTime = 4, KnotAbove = 0.3f;

    /// <summary>Where it hangs at the top, and where it comes into the sea.</summary>
    public RObject beachParent = new(), underwaterParent = new();
    public RComponent rBeachLine = new(), rUnderwaterLine = new(), rLeverClickable = new();

    /// <summary>How far it goes down in each room.</summary>
    public float surfaceDepth = 1.7f, underwaterDepth = 7.3f;

    /// <summary>From when it begins to go down until it begins to come up.</summary>
    public bool isSubmerged;

    readonly OneRun trip;
    readonly WorkLock lever;
    LineDisplay? beachLine, underwaterLine;
    WFClickableObject? leverClickable;

    public WFCBeachCrane() => (trip, lever) = (new(this), new(this));

    protected override void Started()
    {
        RefWait.When(this, Join, beachParent, underwaterParent, rBeachLine, rUnderwaterLine, rLeverClickable);
        // It is saved with the crane to which it belongs, also when it hangs in the other room.
        SaveCare.Of(this).Settle(() =>
        {
            trip.Stop();
            lever.Release();
            MoveCraneTo(beachParent, 0);
        }).Resume(ResetCrane);
    }

    void Join()
    {
        (beachLine, underwaterLine) = (rBeachLine.GetTarget<LineDisplay>(), rUnderwaterLine.GetTarget<LineDisplay>());
        leverClickable = rLeverClickable.GetTarget<WFClickableObject>();
        Taps.Hear(this, leverClickable, Throw);
        ResetCrane();
    }

    void Throw()
    {
        isSubmerged = !isSubmerged;
        ShowLever();
        trip.Start(isSubmerged ? Submerge() : Surface());
        lever.Take(leverClickable);
    }

    /// <summary>Its pictures stand beside it: thrown forward as long as the hook is down.</summary>
    void ShowLever() => leverClickable.Live()?.Object.First<WFEObjectAnimation>().Put(open: isSubmerged);

    void MoveCraneTo(SceneObject? place, float height)
    {
        Transform.Put(place.Live()?.Transform);
        Transform.LocalPosition = new(0, height, 1);
    }

    Steps Submerge()
    {
        yield return Wait.Inner(Go(beachLine, 0, -surfaceDepth, SurfaceTime));
        MoveCraneTo(underwaterParent, 0);
        yield return Wait.Inner(Go(underwaterLine, 0, -underwaterDepth, UnderwaterTime));
        lever.Release();
    }

    Steps Surface()
    {
        yield return Wait.Inner(Go(underwaterLine, -underwaterDepth, 0, UnderwaterTime));
        MoveCraneTo(beachParent, -surfaceDepth);
        yield return Wait.Inner(Go(beachLine, -surfaceDepth, 0, SurfaceTime));
        lever.Release();
    }

    Steps Go(LineDisplay? line, float from, float to, float seconds)
    {
        for (var time = 0f; time < seconds; time += Clock.FrameTime)
        {
            LocalPositionY = Maths.Blend(from, to, time / seconds);
            Draw(line, LocalPositionY);
            yield return Wait.Frame;
        }
        LocalPositionY = to;
        Draw(line, to);
    }

    static void Draw(LineDisplay? line, float height) => line.Live()?.SetPoint(1, new(0, height - KnotAbove, 0));

    /// <summary>Where its last trip was to end.</summary>
    void ResetCrane()
    {
        if (isSubmerged) MoveCraneTo(underwaterParent, -underwaterDepth);
        else MoveCraneTo(beachParent, 0);
        Draw(beachLine, isSubmerged ? -surfaceDepth : 0);
        Draw(underwaterLine, isSubmerged ? -underwaterDepth : 0);
        ShowLever();
    }
}
