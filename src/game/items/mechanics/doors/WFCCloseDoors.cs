namespace Wrenfold.Custom;

/// <summary>Once a door has closed, the doors behind it close too.</summary>
public sealed class WFCCloseDoors : WFBehaviour
{
    public RComponent door = new();
    public RComponent[] doors = [];
    [Unsaved] public WFEDoor? currDoor;
    [Unsaved] public WFEDoor[]? curDoors;

    protected override void Started()
    {
        RefWait.When(this, Join, [door, .. doors]);
        SaveCare.Of(this).Settle(CloseAtOnce);
    }

    void Join()
    {
        if (!door.GetTarget(out currDoor)) return;
        var watched = currDoor!;
        watched.onClosing += CloseLater;
        AtEnd(() => watched.onClosing -= CloseLater);
        curDoors = [.. doors.Select(static behind => behind.GetTarget<WFEDoor>()).OfType<WFEDoor>()];
    }

    void CloseLater(object sender)
    {
        if (curDoors != null) CallLater(nameof(CloseDoors), currDoor!.CloseTime);
    }

    /// <summary>Nobody finds them open behind a closed door the next day.</summary>
    void CloseAtOnce()
    {
        if (!HasCalls(nameof(CloseDoors))) return;
        CancelCalls(nameof(CloseDoors));
        CloseDoors();
    }

    public void CloseDoors()
    {
        foreach (var behind in curDoors!)
            if (behind.Live() is { open: true }) behind.Close(true);
    }
}
