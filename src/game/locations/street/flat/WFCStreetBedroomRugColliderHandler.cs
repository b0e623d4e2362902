namespace Wrenfold.Custom.Street;

/// <summary>
/// A rug over a trapdoor. What lies on either drops when that moves away under it. The rug cannot be laid over an open door, nor does the door open under the rug.
/// </summary>
public sealed class WFCStreetBedroomRugColliderHandler : WFBehaviour
{
    public RObject aboveRugCollider = new(), belowRugCollider = new(), hiddenDoorCollider = new();
    public WFEClickObjectAnimation? hiddenDoor;

    /// <summary>The rug is rolled back.</summary>
    public bool open;
    public bool hiddenDoorOpened;

    readonly Hold stuck = new();
    WFClickableObject? clickable, doorClickable;
    WFEClickObjectAnimation? rug;

    protected override void Started() => RefWait.When(this, Join, aboveRugCollider, belowRugCollider, hiddenDoorCollider);

    void Join()
    {
        if (hiddenDoor.Live() is not { } door || !Fill(out clickable) || !Fill(out rug)) return;
        doorClickable = door.Object.First<WFClickableObject>();
        Show();
        Taps.Hear(this, clickable, () =>
        {
            Log.Info($"Clicked Rug (open: {open}):");
            Run(ShowNext());
        });
        Taps.Hear(this, doorClickable, () => Run(ShowNext()));
        AtEnd(stuck.Release);
    }

    /// <summary>By then the picture has heard the tap as well, or has let it pass because it still moved.</summary>
    Steps ShowNext()
    {
        yield return Wait.Frame;
        Show();
    }

    /// <summary>What comes is there first, so that things drop onto that.</summary>
    void Show()
    {
        (open, hiddenDoorOpened) = (rug.IsOpen(), hiddenDoor.IsOpen());
        Put(open ? belowRugCollider : aboveRugCollider, true);
        Put(open ? aboveRugCollider : belowRugCollider, false);
        Put(hiddenDoorCollider, !hiddenDoorOpened);
        stuck.Release();
        if ((hiddenDoorOpened ? clickable : open ? null : doorClickable).Live() is { } covered) stuck.Take(covered);
    }

    /// <summary>Whatever lies on a surface that goes belongs to another one by then, or it would go with it.</summary>
    static void Put(RObject surface, bool isThere)
    {
        var board = surface.Target!;
        if (board.First<WFPlacementCollider>() is { } ground) ground.SetUsable(isThere);
        board.Active = isThere;
    }
}
