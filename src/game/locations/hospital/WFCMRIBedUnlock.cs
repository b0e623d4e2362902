namespace Wrenfold.Custom.Hospital;

/// <summary>Whoever lies in a running scanner stays there while one looks. From another room they can be called at any time.</summary>
public sealed class WFCMRIBedUnlock : WFBehaviour
{
    /// <summary>Its machine knows "isOn".</summary>
    public RObject stateMachine = new();
    public string roomname = "";

    readonly WorkLock scanning;
    WFDraggableObject? locked;
    ContentMachine? running;
    InRoom? room;
    WFSocket? socket;

    public WFCMRIBedUnlock() => scanning = new(this);

    protected override void Started()
    {
        Fill(out socket);
        roomname = Object.FirstAbove<WFRoom>()?.RoomTag?.RoomName ?? "";
        room = new(this, name => name == roomname, _ => HandleChange());
        RefWait.When(this, () => running = stateMachine.Target?.First<ContentMachine>(), stateMachine);
    }

    protected override void Frame()
    {
        if (room is { Shows: true }) HandleChange();
    }

    void HandleChange()
    {
        var patient = room is { Shows: true } && running.Live()?.Find<SwitchVariable>("isOn") is { Value: true } ? socket.Live()?.FirstChild.Live() : null;
        if (patient == locked) return;
        scanning.Release();
        if (patient != null) scanning.Take(patient);
        locked = patient;
    }
}
