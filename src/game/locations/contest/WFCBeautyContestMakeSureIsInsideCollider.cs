namespace Wrenfold.Custom.BeautyContest;

/// <summary>What is put here does not stick out, on the chosen axes.</summary>
public sealed class WFCBeautyContestMakeSureIsInsideCollider : WFBehaviour
{
    public bool horizontal, vertical;

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        socket!.MakeShureIsInsideCollider = false;
        Sockets.Hear(this, socket, (_, thing) => Run(YGoInsideCollider(socket, thing)));
        // In the morning the socket has put them back onto its anchor.
        foreach (var thing in socket.DraggablesList) Run(YGoInsideCollider(socket, thing));
    }

    /// <summary>Once it has its size there.</summary>
    Steps YGoInsideCollider(WFSocket socket, WFDraggableObject thing)
    {
        yield return Wait.EndOfFrame;
        if (thing.Live()?.Physics.DraggableCollider is not { } touched || thing.CurrentSocketParent != socket || socket.Collider is not { } area) yield break;
        var (mine, all) = (touched.Bounds, area.Bounds);
        var way = new Vector2(
            horizontal ? Inside(mine.Left, mine.Right, all.Left, all.Right) : 0,
            vertical ? Inside(mine.Bottom, mine.Top, all.Bottom, all.Top) : 0);
        thing.WorldPosition += way;
    }

    /// <summary>What is too large for the place stands on its lower end.</summary>
    static float Inside(float low, float high, float least, float most)
    {
        var down = MathF.Min(0, most - high);
        return down + MathF.Max(0, least - low - down);
    }
}
