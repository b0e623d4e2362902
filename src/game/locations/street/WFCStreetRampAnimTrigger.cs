namespace Wrenfold.Custom.Street;

/// <summary>Holds a board and its rider during a trick. The clips of the tricks call what the rider does.</summary>
public sealed class WFCStreetRampAnimTrigger : WFBehaviour
{
    readonly WorkLock riding;
    WFSocket? socket;
    WFECharacterController? cc;
    Vector3 rest;

    /// <summary>How far the feet of a crouching rider would hang below the board.</summary>
    float lift;

    public WFCStreetRampAnimTrigger() => riding = new(this);

    protected override void Started()
    {
        socket = Object.First<WFSocket>()!;
        rest = Transform.LocalPosition;
        Sockets.Hear(this, socket, leave: (_, board) => Free(board));
        SaveCare.Of(this).Settle(EndEarly);
        _ = new InRoom(this, _ => EndEarly());
    }

    /// <summary>One after the other.</summary>
    public bool IsBusy => socket!.Count > 0;

    public bool Take(WFDraggableObject board, WFECharacterController rider)
    {
        if (!socket!.Receive(board, new(socket.socketTag, Vector2.Zero, 0, false))) return false;
        cc = rider;
        // High up in the air nobody goes into the tray, or into a hand.
        rider.KeepFromTray(true);
        riding.Take(rider.DraggableObject);
        return true;
    }

    public void CharacterCrouch()
    {
        if (lift != 0 || cc.Live() is not { DraggableObject.Physics.SupportCollider: { } soles } rider) return;
        var standing = soles.Offset.Y;
        rider.ChangeToSit();
        rider.StandOnFeet();
        lift = standing - soles.Offset.Y;
        rider.LocalPositionY += lift;
    }

    public void CharacterStandUp()
    {
        if (cc.Live() is not { } rider) return;
        rider.LocalPositionY -= lift;
        lift = 0;
        rider.ChangeToStanding();
    }

    /// <summary>At the end of a trick the board rolls out on the ramp, also when somebody before that hides it.</summary>
    public void Release()
    {
        if (socket!.FirstChild is not { } board) return;
        socket.Discard(board);
        if (board.SettleDown()) board.Object.First<WFESkateboard>()?.StartMove(board.CurrentPlacementParent!.Collider);
    }

    /// <summary>Nobody is left hanging in the air, or lying on their side.</summary>
    void EndEarly()
    {
        Transform.LocalPosition = rest;
        Transform.LocalAngles = Vector3.Zero;
        Release();
    }

    void Free(WFDraggableObject board)
    {
        // After a mere tap it would go back to where it was, in the air or within the wall.
        if (board.IsMoving) board.IgnoreSamePositionCheck();
        riding.Release();
        CharacterStandUp();
        if (cc.Live() is not { } rider) return;
        rider.KeepFromTray(false);
        cc = null;
    }
}
