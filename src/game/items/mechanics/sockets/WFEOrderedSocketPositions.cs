namespace Wrenfold.Extensions;

/// <summary>A row of places that fills from the first one. When something is taken out, the others move up.</summary>
public sealed class WFEOrderedSocketPositions : WFBehaviour
{
    public Transform[] positions = [];
    WFSocket? socket;

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        Sockets.Hear(this, socket, PutInRow, CloseGap, discard: CloseGap);
        // A socket knows only what hangs right below it. In their order, whatever stood in the row stands there again.
        foreach (var place in positions)
            if (ThingOn(place) is { } thing && !socket.DraggablesList.Contains(thing)) socket.Receive(thing, thing.ContainsSocketTag(socket.socketTag), false, null, true);
    }

    static WFDraggableObject? ThingOn(Transform place) => place.Object.FirstBelow<WFDraggableObject>();

    void PutInRow(object sender, WFDraggableObject thing)
    {
        if (Array.Find(positions, static place => place.Children.Count == 0) is { } free) Put(thing, free);
    }

    void CloseGap(object sender, WFDraggableObject thing) => WFGameManager.Instance?.Run(CloseGapAfter(thing));

    /// <summary>What is only tapped goes back to its own place, so that stays free while a finger holds it.</summary>
    Steps CloseGapAfter(WFDraggableObject taken)
    {
        while (taken.Live() is { IsMoving: true }) yield return Wait.Frame;
        if (this.Live() == null) yield break;
        for (var i = 0; i < positions.Length - 1; i++)
            if (positions[i].Children.Count == 0 && ThingOn(positions[i + 1]) is { } next) Put(next, positions[i]);
    }

    void Put(WFDraggableObject thing, Transform place)
    {
        // Such a socket has measured how far its pivot is above its foot.
        var height = socket!.CalcFromBase ? thing.LocalPositionY : 0;
        thing.Transform.Put(place);
        (thing.LocalPosition, thing.LocalRotation, thing.Scale) = (new(0, height), 0, Vector2.One);
    }
}
