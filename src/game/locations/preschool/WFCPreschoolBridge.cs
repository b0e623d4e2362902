/*
 * Moves planks as offsets from recorded resting places, so repeated steps never add up. An arrival
 * in the socket starts the lowering, a departure starts the wobble, and both share one run. Lower
 * sets the planks and the socket together, while the wobble shifts planks only. Join has to record
 * the resting places before anything moves, and does so once the plank references are ready.
 */
namespace Wrenfold.Custom;

/// <summary>A bridge of planks. They give way under whoever steps onto it, and wobble for a while when somebody leaves.</summary>
public sealed class WFCPreschoolBridge : WFBehaviour
{
    const float Depth = 0.05f, LowerTime = 0.5f;
    const float WobbleTime = 4, WobbleSpeed = 5, Sideways = 0.006f, Upwards = 0.02f;

    /// <summary>The plank that the socket rides on.</summary>
    const int Carrier = 1;

    public WFSocket? socket;
    public RObject[] bridgeR = [];

    [Unsaved] public Transform[] bridge = [];

    /// <summary>Where the planks and the socket are while nobody is there, in the bridge.</summary>
    [Unsaved] public Vector3[] origins = [];
    [Unsaved] public Vector3 socketOrigin;
    readonly OneRun tempRoutine;

    public WFCPreschoolBridge() => tempRoutine = new(this);

    protected override void Started() => RefWait.When(this, Join, bridgeR);

    void Join()
    {
        bridge = Array.ConvertAll(bridgeR, static plank => plank.Target!.Transform);
        origins = Array.ConvertAll(bridge, static plank => plank.LocalPosition);
        // The socket's resting place is read while the planks are still at theirs, before GiveWay
        // can lower them.
        if (socket.Live() is not { } place) return;
        socketOrigin = place.LocalPosition3;
        Sockets.Hear(this, place, HandleRecievedSocket, HandleRemovedSocket);
        SaveCare.Of(this).Settle(Rise).Resume(GiveWay);
        // Somebody may already be in the socket at the start, so the bridge is lowered at once,
        // without the slow way down.
        GiveWay();
    }

    void HandleRecievedSocket(object sender, WFDraggableObject draggable) => tempRoutine.Start(LowerBridge());

    void HandleRemovedSocket(object sender, WFDraggableObject draggable)
    {
        Lower(0);
        tempRoutine.Start(ShakeBridge());
    }

    void Rise()
    {
        tempRoutine.Stop();
        Lower(0);
    }

    void GiveWay()
    {
        if (socket.Live() is { Count: > 0 }) Lower(1);
    }

    Steps LowerBridge()
    {
        for (var left = LowerTime; left > 0; left -= Clock.FrameTime)
        {
            Lower(1 - left);
            yield return Wait.Frame;
        }
        // Frame times seldom add up to exactly the lowering time, so the full depth is set at the
        // end.
        Lower(1);
    }

    Steps ShakeBridge()
    {
        for (var left = WobbleTime; left > 0; left -= Clock.FrameTime)
        {
            // The swing fades with the time left: after 2 of the 4 seconds it reaches at most
            // half, which is 0.003 sideways and 0.01 upwards. Even and odd planks go opposite ways
            // sideways but rise together.
            var swing = MathF.Sin(WobbleSpeed * Clock.Now) * left / WobbleTime;
            for (var i = 0; i < bridge.Length; i++) Shift(i, new(i % 2 == 0 ? Sideways * swing : -Sideways * swing, Upwards * swing));
            yield return Wait.Frame;
        }
        Lower(0);
        // Others may have stayed.
        GiveWay();
    }

    /// <summary>
    /// A share of 0 is rest and 1 is the full 0.05 down, along each plank's own turned axes.
    /// </summary>
    void Lower(float share)
    {
        for (var i = 0; i < bridge.Length; i++) Shift(i, new(0, -Depth * share));
        if (socket.Live() is not { } place) return;
        // The socket follows the height of the second plank, and keeps its own resting height when
        // there are fewer than two.
        var ridden = bridge.Length > Carrier ? bridge[Carrier].LocalPosition.Y - origins[Carrier].Y : 0;
        place.LocalPosition = socketOrigin.Flat() + new Vector2(0, ridden);
    }

    /// <summary>Along the plank and across it.</summary>
    void Shift(int plank, Vector2 by) => bridge[plank].LocalPosition = origins[plank] + Vector3.Transform(by.At(0), bridge[plank].LocalTurn);
}
