namespace Wrenfold.Custom.Street;

/// <summary>
/// A rug over a trapdoor. What lies on either drops when that moves away under it, and the rug cannot be laid over an open door.
/// </summary>
public sealed class WFCStreetBedroomRugColliderHandler : WFBehaviour
{
    public RObject aboveRugCollider = new(), belowRugCollider = new(), hiddenDoorCollider = new();
    public WFEClickObjectAnimation? hiddenDoor;

    /// <summary>The rug is rolled back.</summary>
    public bool open;
    public bool hiddenDoorOpened;

    readonly Hold underDoor = new();
    WFClickableObject? clickable;

    protected override void Started() => RefWait.When(this, Join, aboveRugCollider, belowRugCollider, hiddenDoorCollider);

    void Join()
    {
        if (hiddenDoor.Live() is not { } door || !Fill(out clickable) || !Fill<WFEClickObjectAnimation>(out var rug)) return;
        // What moved when the game was closed is where its picture is.
        open = rug.index != 0;
        hiddenDoorOpened = door.index != 0;
        Show();
        Taps.Hear(this, clickable, () => Run(Roll()));
        Taps.Hear(this, door.Object.First<WFClickableObject>(), () => Run(Lift()));
        AtEnd(underDoor.Release);
    }

    void Show()
    {
        aboveRugCollider.Target!.Active = !open;
        belowRugCollider.Target!.Active = open;
        hiddenDoorCollider.Target!.Active = !hiddenDoorOpened;
        underDoor.Release();
        if (hiddenDoorOpened) underDoor.Take(clickable!);
    }

    Steps Roll()
    {
        Log.Info($"Clicked Rug (open: {open}):");
        if (open) DropFrom(hiddenDoorCollider);
        DropFrom(open ? belowRugCollider : aboveRugCollider);
        yield return Wait.Frame;
        open = !open;
        Show();
    }

    Steps Lift()
    {
        if (!hiddenDoorOpened) DropFrom(hiddenDoorCollider);
        yield return Wait.Frame;
        hiddenDoorOpened = !hiddenDoorOpened;
        Show();
    }

    static void DropFrom(RObject surface)
    {
        if (surface.Target is not { } board) return;
        var lying = new List<WFDraggableObject>();
        foreach (var child in board.Transform.Children) child.Object.All(lying);
        foreach (var thing in lying)
        {
            Log.Info($"Child: {thing}");
            thing.BeginDrop();
        }
    }
}
