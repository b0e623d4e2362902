/*
 * Keeps a static list of the existing callers, through which StateMachineVarTransfer sends its
 * event to their machines.
 */
namespace Wrenfold.Core;

/// <summary>Stands where a machine can answer others.</summary>
public sealed class StateMachineVarTransferCaller : Behaviour
{
    public static readonly List<StateMachineVarTransferCaller> instances = [];

    ContentMachine[] stateMachines = [];

    protected override void Created()
    {
        // Collected once, so machines added to the object later are not called.
        stateMachines = [.. Object.All<ContentMachine>()];
        instances.Add(this);
    }

    protected override void Removed() => instances.Remove(this);

    public void CallEvent(string eventName)
    {
        foreach (var machine in stateMachines) machine.Live()?.Send(eventName);
    }
}
