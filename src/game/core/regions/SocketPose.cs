namespace Wrenfold.Core;

/// <summary>How a thing sits in its socket, where that differs from what the socket does with everybody.</summary>
/// <param name="Place">Where, in the measures of the socket.</param>
/// <param name="Offset">How far beside the place that it has else.</param>
/// <param name="Angle">In degrees.</param>
/// <param name="Scale">Mirrored, too, by a negative number.</param>
public readonly record struct SocketPose(Vector2? Place = null, Vector2 Offset = default, float? Angle = null, Vector2? Scale = null)
{
    /// <summary>
    /// Gives things their pose as they sit down, and those that sit there already. When they leave, the socket itself makes
    /// them upright and as large as ever.
    /// <code>SocketPose.In(this, hook, thing => umbrellas.FindIn(thing.Name) ? new(Angle: 180) : null);</code>
    /// </summary>
    /// <param name="find">None for a thing that sits like all others.</param>
    public static void In(WFBehaviour owner, WFSocket? socket, Func<WFDraggableObject, SocketPose?> find)
    {
        if (socket.Live() is not { } place) return;
        Sockets.Hear(owner, place, (_, thing) => find(thing)?.Put(thing, place, Vector2.One));
        place.Lifts.Add(thing => find(thing)?.Offset.Y ?? 0);
        // In the morning the socket has just put them where it puts everybody, as far as it has an anchor.
        var renewed = new Vector2(place.GoToAnchorX ? 1 : 0, place.GoToAnchorY ? 1 : 0);
        foreach (var thing in place.DraggablesList) find(thing)?.Put(thing, place, renewed);
    }

    /// <summary>
    /// Places that fill from the first one on, in the measures of the socket. When something leaves, the rest moves up; what
    /// is only lifted comes back to its own place.
    /// </summary>
    public static void Row(WFBehaviour owner, WFSocket? socket, IReadOnlyList<Vector2> places)
    {
        if (socket.Live() is not { } row) return;
        var order = row.DraggablesList.OrderBy(PlaceOf).ToList();
        WFDraggableObject? coming = null;
        Routine? closing = null;
        WFBehaviour.DelegateDraggable come = (_, thing) =>
        {
            if (!order.Contains(thing)) order.Add(thing);
            PutAll();
        }, leave = (_, thing) =>
        {
            closing?.Stop();
            closing = WFGameManager.Instance?.Run(CloseAfter(thing));
        };
        Sockets.Hear(owner, row, come, leave, before: (_, thing) => coming = thing);
        // It would glide to where the socket puts everybody, and jump from there.
        row.OvverideDraggableLocalPosition = place =>
        {
            var next = order.IndexOf(coming!);
            if (next < 0) next = order.Count;
            return next < places.Count ? places[next] : place;
        };
        owner.AtEnd(() =>
        {
            closing?.Stop();
            row.OvverideDraggableLocalPosition = null;
        });
        PutAll();

        bool IsThere(WFDraggableObject thing) => row.DraggablesList.Contains(thing);

        // Where it was left the evening before.
        int PlaceOf(WFDraggableObject thing)
        {
            var nearest = 0;
            for (var i = 1; i < places.Count; i++)
                if (Vector2.Distance(thing.LocalPosition, places[i]) < Vector2.Distance(thing.LocalPosition, places[nearest])) nearest = i;
            return nearest;
        }

        void PutAll()
        {
            for (var i = 0; i < order.Count && i < places.Count; i++)
                if (IsThere(order[i])) order[i].LocalPosition = places[i];
        }

        // The others wait until it is certain that it goes.
        Steps CloseAfter(WFDraggableObject taken)
        {
            while (taken.Live() is { IsMoving: true }) yield return Wait.Frame;
            order.RemoveAll(thing => !IsThere(thing));
            PutAll();
        }
    }

    void Put(WFDraggableObject thing, WFSocket socket, Vector2 share)
    {
        thing.LocalPosition = Place ?? thing.LocalPosition + Offset * share;
        if (Angle is { } angle) thing.LocalRotation = angle;
        if (Scale is { } scale)
        {
            thing.Scale = scale;
            if (Place == null && socket is { CalcFromBase: true, GoToAnchorY: true }) StandIn(socket, thing);
        }
        if (Offset != default && thing.Object.First<WFECharacterController>() is { } person) person.HoldInSight();
    }

    /// <summary>The socket has put it onto its foot at the size that it had before.</summary>
    void StandIn(WFSocket socket, WFDraggableObject thing)
    {
        thing.LocalPositionY = Offset.Y + (thing.ContainsSocketTag(socket.socketTag)?.offset.Y ?? 0);
        thing.WorldPositionY += thing.WorldPositionY - thing.Physics.SeenBounds.Bottom;
    }
}
