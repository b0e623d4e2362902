namespace Wrenfold.Core;

/// <summary>Sends an event to every machine in its room, as a remote control does to whatever television stands there.</summary>
public sealed class TellRoom : MachineAction
{
    [SentEvent] public string Event = "";

    protected override void Entered()
    {
        if (Object.FirstAbove<WFRoom>() is { } room)
            foreach (var machine in room.Object.AllBelow<ContentMachine>()) machine.Send(Event);
        Finish();
    }
}
