/*
 * The two ends of the lever's animation drive the lift: the last frame raises the car and the
 * arms, the first lowers them. A car arrives through Take, which also enables the lever. Some time
 * after the start, DoAfterLoad rewinds the lever and lowers everything, so that lever, car and
 * isUp agree.
 */
namespace Wrenfold.Custom;

/// <summary>A lift that always carries one car. Each morning it is down.</summary>
public sealed class WFCGaragePullUpMachine : WFBehaviour
{
    const float Up = 1.81f, Down = 1.11f, Time = 0.2f, Settling = 1.5f;

    public RObject machine = new();

    /// <summary>What stands on it.</summary>
    public WFCGarageCarTire? car;
    public RComponent rlewer = new();
    [Unsaved] public WFEClickObjectAnimation? lewer;
    public bool isUp;

    protected override void Started()
    {
        RefWait.When(this, Join, rlewer);
        CallLater(nameof(DoAfterLoad), Settling);
    }

    void Join() => FrameEnds.Hear(this, lewer = rlewer.GetTarget<WFEClickObjectAnimation>(), last: Raise, first: Lower);

    public void Take(WFCGarageCarTire? arrived)
    {
        car = arrived;
        lewer.Live()?.Enabled = true;
    }

    void Raise(object sender)
    {
        car.Live()?.Lift();
        Move(true);
    }

    void Lower(object sender)
    {
        car.Live()?.Unlift();
        Move(false);
    }

    void Move(bool up)
    {
        isUp = up;
        // Only the height changes, between 1.11 and 1.81; isUp is already set when the glide
        // begins.
        if (machine.Target is { } arms) Glide.Place(this, arms, new(arms.Transform.Position.X, up ? Up : Down), Time, Ease.Linear);
    }

    public void DoAfterLoad()
    {
        lewer.Live()?.Rewind();
        Lower(this);
    }
}
