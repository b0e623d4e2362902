namespace Wrenfold.Extensions;

/// <summary>A region behind a door: nothing gets into it while the door is closed.</summary>
public sealed class WFEOnDoorOpens : WFBehaviour
{
    public RComponent door = new();
    [Unsaved] public WFEDoor? currDoor;

    protected override void Started() => Run(Listen());

    Steps Listen()
    {
        // What stands there comes to rest first.
        do yield return Wait.Frame;
        while (!door.IsAssigned());
        if (!door.GetTarget(out currDoor)) yield break;
        currDoor!.onOpening += LetIn;
        currDoor.onClosing += KeepOut;
        SetRegion(currDoor.open);
    }

    protected override void Removed()
    {
        if (currDoor.Live() is not { } watched) return;
        watched.onOpening -= LetIn;
        watched.onClosing -= KeepOut;
    }

    void LetIn(object sender) => SetRegion(true);

    void KeepOut(object sender) => SetRegion(false);

    void SetRegion(bool isOpen)
    {
        if (Fill<BoxCollider>(out var region)) region.Enabled = isOpen;
    }
}
