/*
 * Rocks a body on its spring while a visible rider sits on it, and carries the seats along.
 * Started waits for both references, then Join notes their rest pose and hooks up the seats.
 * Arrivals, returns to view and resuming go through GoOn, which starts RockVehicle; the last
 * departure starts StopRocking instead. Both share the one run moving, and pass their pose through
 * Turn and Stretch, which add to the rest pose.
 */
namespace Wrenfold.Custom;

/// <summary>A toy on a spring. It rocks and bounces as long as somebody sits on it, and ends its swing when the last one has left.</summary>
public sealed class WFCPreschoolSpringVehichle : WFBehaviour
{
    const float Tilt = 11, RockSpeed = 2, Upright = 0.03f;
    const float Bounce = 0.07f, BounceSpeed = 8, SettleTime = 0.5f;

    [Unsaved] public Transform? body, spring;
    public RObject rBody = new(), rSpring = new();

    /// <summary>Carries the seats, and moves as the body does.</summary>
    public Transform? sockets;
    public WFSocket[] seatSockets = [];
    public SoundClip? startSound, loopSound;

    /// <summary>How body and spring are at rest.</summary>
    [Unsaved] public Vector3 oRot;
    [Unsaved] public float yPos, yScale;

    /// <summary>Where in its swing it is, in radians.</summary>
    [Unsaved] public float step;

    /// <summary>Riders who wait in the tray, out of view.</summary>
    readonly HashSet<Creature> hidden = [];
    readonly OneRun moving;
    OwnedSound? ac;
    float lift;
    bool isReady;

    public WFCPreschoolSpringVehichle() => moving = new(this);

    public int nrOfHiddenCharacters => hidden.Count;

    public int occupiedSeats => seatSockets.Count(static seat => seat.Live() is { Count: > 0 });

    protected override void Started()
    {
        ac = new(this, loopSound, loop: true);
        RefWait.When(this, Join, rBody, rSpring);
    }

    void Join()
    {
        (body, spring) = (rBody.Target!.Transform, rSpring.Target!.Transform);
        (oRot, yPos, yScale) = (body.LocalAngles, body.LocalPosition.Y, spring.LocalScale.Y);
        // Riders found already seated while the seats are being hooked up do not set off the start
        // sound; they only set the toy moving.
        isReady = false;
        foreach (var seat in seatSockets) WhileHeld.In(this, seat, HandleRecieveSocket, HandleRemoveSocket);
        isReady = true;
        SaveCare.Of(this).Settle(Rest).Resume(GoOn);
    }

    void HandleRecieveSocket(WFDraggableObject rider)
    {
        if (rider.Object.First<Creature>() is { } somebody)
        {
            somebody.OnBecameInvisible += HandleOnInvisible;
            somebody.OnBecameVisible += HandleOnVisible;
        }
        // Only the first rider sets off the start sound; with a second one the count is 2.
        if (isReady && occupiedSeats == 1) WFSoundManager.Instance?.Play(startSound, is3D: true, target: sockets);
        GoOn();
    }

    void HandleRemoveSocket(WFDraggableObject rider)
    {
        if (rider.Object.First<Creature>() is { } somebody)
        {
            somebody.OnBecameInvisible -= HandleOnInvisible;
            somebody.OnBecameVisible -= HandleOnVisible;
            // Otherwise a rider taken away while hidden would still count against those who
            // remain, and GoOn could refuse to start.
            hidden.Remove(somebody);
        }
        if (occupiedSeats > 0) return;
        ac!.Stop();
        moving.Start(StopRocking());
    }

    void HandleOnInvisible(object sender)
    {
        hidden.Add((Creature)sender);
        // With two seats taken and one rider hidden, 1 < 2 and it rocks on; when the second is
        // hidden too, it halts at once, without the closing swing.
        if (nrOfHiddenCharacters < occupiedSeats) return;
        Stop();
        Stretch(0);
    }

    void HandleOnVisible(object sender)
    {
        hidden.Remove((Creature)sender);
        foreach (var rider in sockets.Live()?.Object.AllBelow<Creature>() ?? []) rider.LocalRotation = 0;
        GoOn();
    }

    void GoOn()
    {
        // Needs at least one rider in view; an empty toy has 0 <= 0 and stays still.
        if (occupiedSeats <= nrOfHiddenCharacters) return;
        ac!.Set(true);
        moving.Start(RockVehicle());
    }

    void Stop()
    {
        moving.Stop();
        ac!.Stop();
    }

    void Rest()
    {
        Stop();
        step = 0;
        Turn(0);
        Stretch(0);
    }

    Steps RockVehicle()
    {
        while (true)
        {
            Rock();
            Stretch(Bounce * MathF.Sin(BounceSpeed * Clock.Now));
            yield return Wait.Frame;
        }
    }

    /// <summary>The swing goes on until it passes upright.</summary>
    Steps StopRocking()
    {
        var isTilted = true;
        for (var left = SettleTime; left > 0 || isTilted; left -= Clock.FrameTime)
        {
            // Once upright it stays so, even if the loop runs on for the rest of SettleTime. At
            // 0.03 the tilt is only about 0.33 degrees, so the jump to 0 is hardly seen.
            isTilted = isTilted && MathF.Abs(MathF.Sin(step)) > Upright;
            if (isTilted) Rock();
            else Turn(0);
            // Stretch stores its result in lift, so each frame shrinks what the last one left:
            // with 0.4 seconds to go the share is 0.2 and 80 percent remains. The factor 2 is 1 /
            // SettleTime, and has to change with it.
            Stretch(Maths.Blend(lift, 0, 1 - 2 * left));
            yield return Wait.Frame;
        }
    }

    void Rock()
    {
        Turn(Tilt * MathF.Sin(step));
        // Kept when the swing ends, so the next rider continues from near upright without a jump;
        // only Rest sets it back to 0.
        step += RockSpeed * Clock.FrameTime;
    }

    void Turn(float angle)
    {
        body!.LocalAngles = oRot + new Vector3(0, 0, angle);
        if (sockets.Live() is { } seats) seats.LocalAngles = new(0, 0, angle);
    }

    void Stretch(float by)
    {
        lift = by;
        spring!.LocalScale = spring.LocalScale with { Y = yScale + by };
        body!.LocalPosition = body.LocalPosition with { Y = yPos + by };
        if (sockets.Live() is { } seats) seats.LocalPosition = seats.LocalPosition with { Y = yPos + by };
    }
}
