namespace Wrenfold.Custom;

/// <summary>The brush of a car wash. It turns, and rides up and down over the roof of the car.</summary>
public sealed class WFCGarageCarWasherScrub : FloorTool
{
    const float Turn = 20, Climb = 0.1f, Lowest = 2, Folded = -15, FoldTime = 0.5f;

    static readonly LayerBits bodies = Layers.Mask("CarBodies");

    /// <summary>The brush that turns.</summary>
    public SceneObject? scruber;
    public WFEObjectAnimation? front, back;

    /// <summary>What rides over the roof, and where it feels for that.</summary>
    public SceneObject? mid, refr;
    public WFCGarageCarWasher? washManager;

    readonly OneRun following;
    Vector3 midPlace;

    public WFCGarageCarWasherScrub() => following = new(this);

    protected override WFCGarageCarWasher? Washer => washManager.Live();
    protected override SceneObject? Light => Washer?.scrubOn;

    protected override void Started()
    {
        base.Started();
        midPlace = mid.Live()?.Transform.LocalPosition ?? default;
    }

    public void Scrub() => StartRun();

    public void MoveScrubBack() => MoveBack();

    protected override void Arrive()
    {
        if (mid.Live() is { } arm) Glide.Angle(this, arm, 0, FoldTime);
        following.Start(MidPart());
    }

    protected override void BeginWork()
    {
        front.Live()?.PlayTheAnimation();
        back.Live()?.PlayTheAnimation();
    }

    protected override void EndWork()
    {
        following.Stop();
        front.Live()?.StopAnimation(true);
        back.Live()?.StopAnimation(true);
        if (mid.Live() is { } arm) Glide.Angle(this, arm, Folded, FoldTime);
    }

    Steps MidPart()
    {
        while (mid.Live() is { Transform: var arm } && refr.Live() is { Transform: var feeler })
        {
            if (scruber.Live() is { Transform: var brush }) brush.LocalAngles += new Vector3(0, 0, Turn);
            var place = feeler.Position.Flat();
            if (Probe.Point(place, bodies).IsHit) arm.Position += new Vector3(0, Climb, 0);
            else if (place.Y > Lowest) arm.Position -= new Vector3(0, Climb, 0);
            yield return Wait.Frame;
        }
    }

    protected override void Rest()
    {
        base.Rest();
        if (mid.Live() is { Transform: var arm }) (arm.LocalPosition, arm.LocalAngles) = (midPlace, new(0, 0, Folded));
    }
}
