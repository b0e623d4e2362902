namespace Wrenfold.Core;

public partial class WFDraggableObject
{
    /// <summary>Thrown away, it comes back into that one; without any, to where it began.</summary>
    internal void BeginIn(WFSocket? socket) => startSocket = socket == null ? -1 : WFUtilities.GetIdentifier(socket)?.ID ?? -1;

    WFSocket? SocketAbove()
    {
        for (var above = Object.Parent; above != null && !above.Has<WFDraggableObject>(); above = above.Parent)
            if (above.First<WFSocket>() is { } socket) return socket;
        return null;
    }

    /// <summary>Content only says roughly how high that is.</summary>
    internal bool IsWhereItBegan => MathF.Abs(WorldPositionX - startXPos) < 0.1f && MathF.Abs(WorldPositionY - startYPos) < 0.4f;

    /// <summary>A finger holds what it belongs to: pancakes would jump back onto the plate over the bin.</summary>
    internal bool IsHomeHeld => StartSocket is { } home && home.Object.FirstAbove<WFDraggableObject>() is { IsMoving: true };

    /// <summary>Glides into the socket in which it began, if nothing else is there.</summary>
    internal bool GlideHome() => StartSocket is { } home && home.Receive(this);

    /// <summary>Back to where it began: into its socket, or down from its first place.</summary>
    public void ResetToInitialPosition(bool toSocket)
    {
        if (IsRemoved || !Enabled || Object.First<WFPhysics>() == null) return;
        WorldPosition = new(startXPos, startYPos);
        Physics.ResetDefaultValues();
        Physics.SetTouchable(true);

        // It pushes out nothing that was put there meanwhile.
        if (toSocket && StartSocket is { } socket && !(socket.DiscardLastItem && socket.Count > 0) && ContainsSocketTag(socket.socketTag) is { } tag)
        {
            var parent = Object.Parent;
            var grown = (Sprites?.Scale ?? Vector2.One) / RestScale;
            Scale = Vector2.One;
            if (Sprites is { } sprites) sprites.Scale = Vector2.One;
            if (!socket.Receive(this, tag, false, null, true) && Object.Parent == parent) DropSilently();
            // Its place may have given it another size.
            if (Sprites is { } back) back.Scale = grown * RestScale;
            return;
        }
        DropSilently();
        if (!toSocket || IsFalling || CurrentPlacementParent == null) return;
        // In small furniture it is as small as on the first day.
        var foot = Physics.SupportBottom;
        BeFullSize();
        WorldPositionY += foot - Physics.SupportBottom;
    }

    /// <summary>In small furniture its own things are small, also when they come back or were only tapped.</summary>
    internal void FitInto(WFSocket place)
    {
        if (place == liftedFrom ? matchedPlace : place == StartSocket) BeFullSize();
    }

    /// <summary>Only the signs stay: it may be mirrored there.</summary>
    void BeFullSize() => Scale = new(MathF.CopySign(FullSize, Scale.X), MathF.CopySign(FullSize, Scale.Y));

    /// <summary>The one in which it began.</summary>
    internal WFSocket? StartSocket => startSocket == -1 ? null : WFIdentifier.Find(startSocket)?.Object.First<WFSocket>();

    internal void DropSilently()
    {
        dropSoundVolume = 0;
        var lying = WorldPositionY;
        BeginDrop();
        LocalRotation = 0;
        if (!Object.Has<WFStartsAtRest>()) return;
        // On open ground it would fall to the front edge, and behind a cupboard nobody would find it.
        var falling = WorldPositionY;
        WorldPositionY = lying;
        if (SettleBehindDoor() || SettleDown()) StopFalling();
        else WorldPositionY = falling;
    }
}
