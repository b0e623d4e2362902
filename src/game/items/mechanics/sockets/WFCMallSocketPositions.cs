namespace Wrenfold.Custom;

/// <summary>
/// Gives everybody a place of their own in the socket beside it, and puts single parts of their picture where they belong
/// there: hands on a handle, feet on pedals. Who has no place falls out again.
/// </summary>
public sealed class WFCMallSocketPositions : WFResponse
{
    /// <summary>A guest, or a part of a guest's picture.</summary>
    [Record]
    public struct Item
    {
        /// <summary>The object's. A guest without a name stands for all who are not named.</summary>
        public string name;
        public Transform? position;

        /// <summary>The parts of a guest that go to places of their own.</summary>
        public Item[] childs;

        /// <summary>Where a part goes back to, and how it is turned there.</summary>
        public Vector2 offset;
        public Vector3 rotation;

        public readonly void Attach(WFDraggableObject draggable)
        {
            WFUtilities.SetParent(draggable.Object, position!.Object);
            draggable.LocalPosition = Vector2.Zero;
            draggable.LocalRotation = 0;
            ForEachPart(draggable, static (item, part) => item.Attach(part));
        }

        public readonly void Attach(SpriteDisplay part)
        {
            if (position.Live() is not { } place) return;
            part.Transform.Position = place.Position;
            part.Transform.LocalAngles = place.Angles;
        }

        public readonly void Remove(WFDraggableObject draggable) => ForEachPart(draggable, static (item, part) => item.Remove(part));

        public readonly void Remove(SpriteDisplay part)
        {
            part.Transform.LocalPosition = new(offset, 0);
            part.Transform.Angles = rotation;
        }

        readonly void ForEachPart(WFDraggableObject draggable, Action<Item, SpriteDisplay> step)
        {
            if (childs is not { Length: > 0 } || draggable.Sprites is not { } sprites) return;
            foreach (var part in sprites.Object.AllBelow<SpriteDisplay>())
                foreach (var item in childs)
                    if (part.Name == item.name) step(item, part);
        }
    }

    public Item[] items = [];

    /// <summary>In the tray they stand like everybody else, also with their hands.</summary>
    readonly WatchedPerson guest;
    WFSocket? thisSocket;

    public WFCMallSocketPositions() => guest = new(one => Remove(((Creature)one).DraggableObject), ComeBack);

    protected override void Started()
    {
        AtEnd(() => guest.Person = null);
        thisSocket = Object.First<WFSocket>();
        if (thisSocket.Live() is not { } socket) return;
        // Whoever sat in a place of their own last evening. What they wear and hold is theirs.
        foreach (var draggable in Object.AllBelow<WFDraggableObject>())
            if (draggable.Object.Parent?.FirstAbove<WFDraggableObject>() == socket.DraggableParent && socket.CanRecieve(draggable)) socket.Receive(draggable);
    }

    /// <summary>Without a position for somebody who has no place.</summary>
    public Item Contains(WFDraggableObject draggable)
    {
        var others = default(Item);
        foreach (var item in items)
        {
            if (item.name == draggable.Name) return item;
            if (string.IsNullOrEmpty(item.name)) others = item;
        }
        return others;
    }

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        base.OnReceivedObject(sender, draggable);
        var item = Contains(draggable);
        WFCDebugLogDisplayer.OwnPrinter(item.position.Live(), this);
        if (item.position.Live() == null)
        {
            ((WFSocket)sender).Discard(draggable);
            return;
        }
        item.Attach(draggable);
        guest.Person = draggable.Object.First<WFECharacterController>();
    }

    /// <summary>Unless a finger has taken them out of the tray, to somewhere else.</summary>
    void ComeBack(object sender)
    {
        var draggable = ((Creature)sender).DraggableObject;
        if (draggable.Transform.IsWithin(Transform)) Contains(draggable).Attach(draggable);
    }

    protected override void OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        base.OnRemovedObject(sender, draggable);
        guest.Person = null;
        Remove(draggable);
    }

    protected override void OnDiscardObject(object sender, WFDraggableObject draggable)
    {
        base.OnDiscardObject(sender, draggable);
        Remove(draggable);
    }

    public void Remove(WFDraggableObject draggable)
    {
        var item = Contains(draggable);
        if (item.position.Live() != null) item.Remove(draggable);
    }
}
