/*
 * Drives the roof brush through a wash run. Arrive swings the arm to angle 0 and starts MidPart,
 * which raises or lowers the head frame by frame according to what the feeler touches. EndWork
 * puts SinkBack in its place, which brings the head down to its starting height. Both loops share
 * one OneRun and move the head through PutHead, so arm and post keep the same height. Rest ends
 * the loop and sets the folded pose at once.
 */
namespace Wrenfold.Custom;

/// <summary>The brush of a car wash. It turns, and rides up and down over the roof of the car.</summary>
public sealed class WFCGarageCarWasherScrub : FloorTool
{
    const float Turn = 20, Climb = 0.1f, Lowest = 2, PostLength = 2, Folded = -15, FoldTime = 0.5f;

    static readonly LayerBits bodies = Layers.Mask("CarBodies");

    /// <summary>The brush that turns.</summary>
    public SceneObject? scruber;
    public WFEObjectAnimation? front, back;

    /// <summary>What rides over the roof, and where it feels for that.</summary>
    public SceneObject? mid, refr;

    /// <summary>What it rides on. It stretches up to it.</summary>
    public Transform? post;
    public WFCGarageCarWasher? washManager;

    readonly OneRun following;
    Vector3 midPlace;

    public WFCGarageCarWasherScrub() => following = new(this);

    protected override WFCGarageCarWasher? Washer => washManager.Live();
    protected override SceneObject? Light => Washer?.scrubOn;

    protected override void Started()
    {
        base.Started();
        // SinkBack and Rest return to this height, so it has to be read before a run moves the
        // arm. Without an arm it is zero.
        midPlace = mid.Live()?.Transform.LocalPosition ?? default;
    }

    public void Scrub() => StartRun();

    public void MoveScrubBack() => MoveBack();

    protected override void Arrive()
    {
        if (mid.Live() is { } arm) Glide.Angle(this, arm, 0, FoldTime, Ease.Linear);
        following.Start(MidPart());
    }

    protected override void BeginWork()
    {
        front.Live()?.PlayTheAnimation();
        back.Live()?.PlayTheAnimation();
    }

    protected override void EndWork()
    {
        // Takes over from MidPart, whose loop ends by itself only when the arm or the feeler is
        // gone.
        following.Start(SinkBack());
        front.Live()?.StopAnimation(true);
        back.Live()?.StopAnimation(true);
        if (mid.Live() is { } arm) Glide.Angle(this, arm, Folded, FoldTime, Ease.Linear);
    }

    Steps MidPart()
    {
        while (mid.Live() is { Transform: var arm } && refr.Live() is { Transform: var feeler })
        {
            if (scruber.Live() is { Transform: var brush }) brush.LocalAngles += new Vector3(0, 0, Turn);
            var place = feeler.Position.Flat();
            // On a body the arm climbs 0.1 per frame. In free air it sinks 0.1 while the feeler is
            // above 2, and otherwise stays where it is.
            if (Probe.Point(place, bodies).IsHit) PutHead(arm.LocalPosition.Y + Climb);
            else if (place.Y > Lowest) PutHead(arm.LocalPosition.Y - Climb);
            yield return Wait.Frame;
        }
    }

    /// <summary>Called off on a roof, it would look out of the floor at home.</summary>
    Steps SinkBack()
    {
        while (mid.Live() is { Transform: var arm } && arm.LocalPosition.Y > midPlace.Y)
        {
            // The last step is cut short to land on the starting height: from 0.05 above it, a
            // full step would end 0.05 below.
            PutHead(MathF.Max(midPlace.Y, arm.LocalPosition.Y - Climb));
            yield return Wait.Frame;
        }
    }

    void PutHead(float height)
    {
        if (mid.Live() is { Transform: var arm }) arm.LocalPosition = arm.LocalPosition with { Y = height };
        if (post.Live() is not { } pole) return;
        pole.LocalPosition = pole.LocalPosition with { Y = height };
        // The post has scale 1 at height 0, 1.5 at height 1 and 2 at height 2.
        pole.LocalScale = pole.LocalScale with { Y = 1 + height / PostLength };
    }

    protected override void Rest()
    {
        base.Rest();
        // Stopped before the head is placed, or the loop could move it again on a later frame.
        following.Stop();
        PutHead(midPlace.Y);
        if (mid.Live() is { Transform: var arm }) arm.LocalAngles = new(0, 0, Folded);
    }
}
