namespace Wrenfold.Custom;

/// <summary>A half of the table. A press folds it up, and the next one down again.</summary>
public sealed class WFCPingPongTableSide : WFBehaviour
{
    /// <summary>It is folded up.</summary>
    public bool closed;

    /// <summary>Where the ball hits it then.</summary>
    public Transform? closedPoint;
    [Unsaved] public Vector2 defaultPointPosition;

    /// <summary>The right half moves past it.</summary>
    public SpriteDisplay? net;
    public WFCPingPongTableSocket? thisSideSocket;

    /// <summary>What lies there falls off as the half folds up.</summary>
    public WFPlacementCollider? board;

    WFCPingPongTable? table;
    SortGroup? rightSideSortingGroup;
    WFEClickObjectAnimation? anim;
    WFClickableObject? clickable;

    protected override void Started()
    {
        defaultPointPosition = closedPoint!.Position.Flat();
        Fill(out rightSideSortingGroup);
        if (!FillFromParent(out table) || !FillFromCildren(out anim)) return;
        FrameEnds.Hear(this, anim, last: HandleClosed, first: HandleOpened);
        board.Live()?.SetUsable(!closed);
        clickable = anim.Object.First<WFClickableObject>();
        Touches.Hear(this, clickable, down: HandleOnPointerDown);
    }

    void HandleClosed(object sender)
    {
        closed = true;
        board.Live()?.SetUsable(false);
        table!.SetPath(thisSideSocket!);
    }

    void HandleOpened(object sender)
    {
        closed = false;
        board.Live()?.SetUsable(true);
        DrawBesideNet(-1);
        table!.SetPath(thisSideSocket!);
    }

    void HandleOnPointerDown(object sender, Vector2 position)
    {
        if (!closed) DrawBesideNet(1);
    }

    /// <summary>Folded up it stands before the net, else it lies behind it.</summary>
    void DrawBesideNet(int step)
    {
        if (this == table!.rightSide && rightSideSortingGroup.Live() is { } group && net.Live() is { } middle) group.SortingOrder = middle.SortingOrder + step;
    }
}
