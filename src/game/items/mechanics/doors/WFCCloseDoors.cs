using Wrenfold.Extensions;

namespace Wrenfold.Custom;

/// <summary>Once a door has closed, the doors behind it close too.</summary>
public sealed class WFCCloseDoors : WFBehaviour
{
    public RComponent door = new();
    public RComponent[] doors = [];
    [Unsaved] public WFEDoor? currDoor;
    [Unsaved] public WFEDoor[]? curDoors;

    protected override void Started() => Run(Listen());

    Steps Listen()
    {
        while (!door.IsAssigned() || !Array.TrueForAll(doors, static behind => behind.IsAssigned())) yield return Wait.Frame;
        if (!door.GetTarget(out currDoor)) yield break;
        currDoor!.onClosing += CloseLater;
        curDoors = [.. doors.Select(static behind => behind.GetTarget<WFEDoor>()).OfType<WFEDoor>()];
    }

    protected override void Removed()
    {
        if (currDoor.Live() is { } watched) watched.onClosing -= CloseLater;
    }

    void CloseLater(object sender)
    {
        if (curDoors != null) CallLater(nameof(CloseDoors), currDoor!.CloseTime);
    }

    public void CloseDoors()
    {
        foreach (var behind in curDoors!)
            if (behind.Live() is { open: true }) behind.Close(true);
    }
}
