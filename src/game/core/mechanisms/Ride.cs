namespace Wrenfold.Core;

/// <summary>
/// Carries whoever a socket holds along a way: down a slide, up a ladder, round a track. Whoever leaves the socket meanwhile, in
/// whatever way, is carried no further. A save finds everybody at the end.
/// <code>slide = new(this, seat);
/// seat.OnReceivedObject += (_, rider) => slide.Start(rider, seat.Discard, new(bend, 0.3f), new(foot, 0.5f));</code>
/// </summary>
public sealed class Ride
{
    readonly WFBehaviour owner;
    readonly WFSocket? seat;
    readonly bool movesSeat, isLocked;
    readonly WorkLock work;
    readonly List<(WFDraggableObject Rider, Way Way)> riders = [];

    /// <summary>Where the seat waits, while it is away.</summary>
    Vector3 home;

    /// <summary>Whom a finger has just lifted from the end of the way, and from where; and who comes into the socket.</summary>
    WFDraggableObject? lifted, coming;
    Vector2 liftedFrom;

    /// <param name="movesSeat">The seat itself goes, and comes back for the next one.</param>
    /// <param name="isLocked">Nobody can be taken off on the way.</param>
    public Ride(WFBehaviour owner, WFSocket? seat, bool movesSeat = false, bool isLocked = false)
    {
        (this.owner, this.seat, this.movesSeat, this.isLocked, work) = (owner, seat, movesSeat, isLocked, new(owner));
        SaveCare.Of(owner).Settle(Finish);
        Sockets.Hear(owner, seat, leave: Left, before: (_, rider) => coming = rider);
        if (seat.Live() is not { } socket) return;
        socket.OvverideDraggableLocalPosition = place => IsBack(coming) ? liftedFrom : place;
        owner.AtEnd(() => socket.OvverideDraggableLocalPosition = null);
    }

    public bool IsRunning => riders.Count > 0;

    /// <param name="arrived">At the end: it stays in the socket, unless this lets go of it.</param>
    /// <returns>Whether they set off. Whoever was only tapped at the end stays there.</returns>
    public bool Start(WFDraggableObject rider, Action<WFDraggableObject>? arrived, params Leg[] legs)
    {
        if (seat.Live() is not { } socket || riders.Exists(other => movesSeat || other.Rider == rider)) return false;
        if (IsBack(rider))
        {
            arrived?.Invoke(rider);
            return false;
        }
        var way = new Way(owner);
        home = socket.Transform.LocalPosition;
        riders.Add((rider, way));
        way.Go(movesSeat ? socket.Transform : rider.Transform, () =>
        {
            riders.RemoveAll(one => one.Way == way);
            KeepFromTray(rider, false);
            if (rider.Live() != null && rider.CurrentSocketParent == socket) arrived?.Invoke(rider);
            ComeBack(socket);
        }, legs);
        if (!way.IsOpen) return true;
        KeepFromTray(rider, true);
        if (isLocked) work.Until(way.Run!, rider);
        return true;
    }

    /// <summary>In the morning the socket has put those whom it holds where the way begins, but they had already come to its end.</summary>
    public void PutAtEnd(Leg last, Action<WFDraggableObject>? arrived = null)
    {
        if (seat.Live() is not { } socket) return;
        foreach (var rider in socket.DraggablesList.ToArray()) Start(rider, arrived, last with { Time = 0 });
    }

    /// <summary>Whoever sat down at the end before this one gets up, and nobody stays standing before it.</summary>
    public void MakeRoomFor(WFDraggableObject rider, Vector2 end)
    {
        if (seat.Live() is not { } socket) return;
        StandingRoom.Clear(end, rider.Object.First<Creature>());
        foreach (var other in socket.DraggablesList.ToArray())
        {
            if (other == rider || riders.Exists(one => one.Rider == other)) continue;
            socket.Discard(other);
            other.StepAside(seat: end);
        }
    }

    /// <summary>Everybody is at the end at once.</summary>
    public void Finish()
    {
        while (riders.Count > 0)
        {
            var (_, way) = riders[^1];
            way.Finish();
            riders.RemoveAll(one => one.Way == way);
        }
    }

    void Left(object sender, WFDraggableObject rider)
    {
        var at = riders.FindIndex(other => other.Rider == rider);
        lifted = at < 0 && rider.IsMoving ? rider : null;
        liftedFrom = ((WFSocket)sender).Transform.ToLocal(rider.WorldPosition3).Flat();
        if (at < 0) return;
        var way = riders[at].Way;
        riders.RemoveAt(at);
        KeepFromTray(rider, false);
        way.CallOff();
        ComeBack((WFSocket)sender);
    }

    bool IsBack(WFDraggableObject? rider) => rider != null && rider == lifted && !rider.HasMovedOn;

    /// <summary>From the tray it would come back to the middle of its way, and hang there.</summary>
    static void KeepFromTray(WFDraggableObject rider, bool kept) => rider.Live()?.Object.First<Creature>()?.KeepFromTray(kept);

    void ComeBack(WFSocket socket)
    {
        if (movesSeat && socket.Live() != null) socket.Transform.LocalPosition = home;
    }
}
