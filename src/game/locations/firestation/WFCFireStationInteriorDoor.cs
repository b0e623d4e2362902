namespace Wrenfold.Custom.FireStation;

/// <summary>The big gate as seen from the garage. A lever on the wall raises and lowers it, and its other side with it.</summary>
public sealed class WFCFireStationInteriorDoor : WFBehaviour
{
    const float Time = 1, Height = 5.5f;

    /// <summary>What rises, and the way through, which is there only while the gate is up.</summary>
    public RObject garageDoor = new(), rNavigator = new();
    public WFClickableObject? lever;
    public RComponent DoorExterior = new();

    /// <summary>All the way up.</summary>
    public bool isUp;

    TwoPlaces? door;

    public WFCFireStationGarageDoorExterior? doorExterior => DoorExterior.GetTarget<WFCFireStationGarageDoorExterior>();

    protected override void Started()
    {
        Taps.Hear(this, lever, PointerDown);
        RefWait.When(this, Join, garageDoor, rNavigator);
    }

    void Join()
    {
        door = new TwoPlaces(this, isUp, Time, turned: up =>
        {
            if (!up) ShowWay(false);
        }, reached: up => ShowWay(isUp = up)).Slide(garageDoor.Target?.Transform, Vector2.Zero, new Vector2(0, Height)).Locks(lever.Live()?.EventCollider);
        ShowWay(isUp);
        SetLever(isUp);
    }

    void ShowWay(bool isOpen)
    {
        if (rNavigator.Target is { } way) way.Active = isOpen;
    }

    /// <summary>As a pull at the lever, on both sides of the gate.</summary>
    public void PointerDown()
    {
        if (door is not { IsMoving: false }) return;
        if (isUp)
        {
            MoveDown();
            doorExterior?.MoveDown();
        }
        else
        {
            MoveUp();
            doorExterior?.MoveUp();
        }
    }

    public void MoveUp() => door?.Open();

    public void MoveDown() => door?.Shut();

    /// <summary>Shows the lever as it belongs to the gate.</summary>
    public void SetLever(bool isUp) => lever.Live()?.Object.First<WFEClickObjectAnimation>().Put(open: isUp);
}
