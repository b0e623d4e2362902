namespace Wrenfold.Custom.Police;

/// <summary>Whoever wants to get into the patrol car needs an open door, and slides through to the far seat first.</summary>
public sealed class WFCPoliceCarDoors : WFBehaviour
{
    const string BackDoor = "Police_backDoor";

    /// <summary>The seats beyond the back door and the front door.</summary>
    public BoxCollider? sitLeft, sitRight;

    /// <summary>Its children are the seats: the front ones and then those in the back, each time the far one first.</summary>
    public SceneObject? sitSockets;

    /// <summary>What a finger opens: the back door and the front door.</summary>
    public PolygonCollider? clickableLeft, clickableRight;

    protected override void Started()
    {
        foreach (var door in Object.AllBelow<WFEClickObjectAnimation>(inactiveToo: true))
        {
            var isBack = door.Name == BackDoor;
            if (Seat(isBack ? 2 : 0) is not { } far || Seat(isBack ? 3 : 1) is not { } near) continue;
            new StateGate(this).WhenShut(isBack ? clickableLeft : clickableRight).WhenOpen(isBack ? sitLeft : sitRight, near.Object.First<BoxCollider>()).Follow(door);
            SocketFilter.Refuse(this, near, _ => far.Count == 0);
            SocketFilter.Refuse(this, far, _ => near.Count > 0);
        }
    }

    WFSocket? Seat(int at) => sitSockets.Live()?.Transform.Children is { } seats && at < seats.Count ? seats[at].Object.First<WFSocket>() : null;
}
