namespace Wrenfold.Custom.Airport;

/// <summary>Lets something move in some rooms only; elsewhere it waits where it is.</summary>
public sealed class WFCAirportAnimationCulling : WFBehaviour
{
    public WFGeneralGameManager.RoomInformations[] allowedRooms = [];
    public AnimatorComponent? animator;

    protected override void Started() => _ = new InRoom(this, name => Array.Exists(allowedRooms, row => row.RoomName == name), shows =>
    {
        if (animator.Live() is { } moved) moved.Enabled = shows;
    });
}
