namespace Wrenfold.Custom.FireStation;

/// <summary>A board with four places. Whatever comes takes the first free one, and lies in front of those behind it.</summary>
public sealed class WFCCustomSocketPosition : WFBehaviour
{
    const int Places = 4;
    const float Moment = 0.2f;

    /// <summary>Where they stand, in the measures of the socket.</summary>
    public Vector2[] pos = [];

    readonly WFDraggableObject?[] list = new WFDraggableObject?[Places];
    readonly OneRun sorting;

    public WFCCustomSocketPosition() => sorting = new(this);

    protected override void Started()
    {
        if (Object.First<WFSocket>() is not { } board) return;
        Sockets.Hear(this, board, HandleRecieve, HandleRemove);
        // In the morning everything is still where it lay.
        foreach (var thing in board.DraggablesList)
            if (NearestTo(thing) is >= 0 and var place && list[place].Live() == null) list[place] = thing;
        foreach (var thing in board.DraggablesList) HandleRecieve(board, thing);
    }

    int NearestTo(WFDraggableObject thing)
    {
        var x = thing.LocalPosition.X + FootOf(thing).X - thing.WorldPositionX;
        return Array.FindIndex(pos, one => MathF.Abs(one.X - x) < WFDraggableObject.Roll);
    }

    int GetFirstPlace() => Math.Max(0, Array.FindIndex(list, static thing => thing.Live() == null));

    void HandleRecieve(object sender, WFDraggableObject thing)
    {
        var place = Array.IndexOf(list, thing);
        if (place < 0) list[place = GetFirstPlace()] = thing;
        if (place < pos.Length) Stand(thing, pos[place]);
        sorting.Start(UpdateSocketOrder((WFSocket)sender));
    }

    static void Stand(WFDraggableObject thing, Vector2 place)
    {
        thing.LocalPosition = place;
        thing.WorldPosition += thing.WorldPosition - FootOf(thing);
    }

    /// <summary>As it is seen: one that stands turned has its own place at its side.</summary>
    static Vector2 FootOf(WFDraggableObject thing)
    {
        var seen = thing.Physics.SeenBounds;
        return new(seen.Centre.X, seen.Bottom);
    }

    /// <summary>After the socket has put everything in an order of its own.</summary>
    Steps UpdateSocketOrder(WFSocket board)
    {
        yield return Moment;
        foreach (var thing in board.DraggablesList)
            if (Array.IndexOf(list, thing) is >= 0 and var place) thing.SortingGroup.SortingOrder = Places - place;
    }

    void HandleRemove(object sender, WFDraggableObject thing)
    {
        if (Array.IndexOf(list, thing) is >= 0 and var place) list[place] = null;
    }
}
