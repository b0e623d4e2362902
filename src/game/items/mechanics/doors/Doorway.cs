namespace Wrenfold.Custom;

/// <summary>Whoever stands in it comes along when the child goes into the room behind it.</summary>
public sealed class Doorway : WFBehaviour
{
    /// <summary>Where the first of them stands then, in the scene.</summary>
    public Vector2 inside;

    protected override void Started() => _ = new InRoom(this, shows =>
    {
        if (!shows) FollowIn();
    });

    void FollowIn()
    {
        if (WFCameraManager.Instance?.currentRoom is not { } room || room != WFGeneralGameManager.Instance?.RoomNear(inside.X) || Object.First<WFSocket>() is not { } place) return;
        foreach (var guest in place.DraggablesList.ToArray())
        {
            var comer = guest.Object.First<Creature>();
            // Whoever was out of view before waits in the tray, and comes back to the doorway.
            if (comer is { IsAway: true }) continue;
            place.Remove(guest);
            guest.WorldPosition = comer == null ? inside : StandingRoom.From(inside, comer);
            guest.BeginDrop();
        }
    }
}
