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
        Taps.Hear(this, clickable, Roll);
        Taps.Hear(this, door.Object.First<WFClickableObject>(), Lift);
        AtEnd(underDoor.Release);
    }

    /// <summary>What comes is there first, so that things drop onto that.</summary>
    void Show()
    {
        Put(open ? belowRugCollider : aboveRugCollider, true);
        Put(open ? aboveRugCollider : belowRugCollider, false);
        Put(hiddenDoorCollider, !hiddenDoorOpened);
        underDoor.Release();
        if (hiddenDoorOpened) underDoor.Take(clickable!);
    }

    void Roll()
    {
        Log.Info($"Clicked Rug (open: {open}):");
        open = !open;
        Show();
    }

    void Lift()
    {
        hiddenDoorOpened = !hiddenDoorOpened;
        Show();
    }

    /// <summary>Whatever lies on a surface that goes belongs to another one by then, or it would go with it.</summary>
    static void Put(RObject surface, bool isThere)
    {
        var board = surface.Target!;
        if (board.First<WFPlacementCollider>() is { } ground)
        {
            if (isThere) ground.EnableCollider();
            else ground.DisableCollider();
        }
        board.Active = isThere;
    }
}
