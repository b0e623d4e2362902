/*
 * Starts all its triggers together, and lets callers switch the jump triggers on or off by index.
 */
namespace Wrenfold.Custom;

/// <summary>Joins animations to what changes their next step.</summary>
public sealed class WFCFrimble1AnimsAdapter : WFBehaviour
{
    public StateTrigger[] stateTriggers = [];
    public JumpTrigger[] jumpTriggers = [];
    Trigger[] triggers = [];

    protected override void Started()
    {
        triggers = [.. stateTriggers, .. jumpTriggers];
        foreach (var trigger in triggers) trigger.Start();
    }

    public void SetTriggerStateOn(int index) => SetTriggerState(index, true);

    public void SetTriggerStateOff(int index) => SetTriggerState(index, false);

    void SetTriggerState(int index, bool on)
    {
        // The index counts within the jump triggers alone, not the joined array. With two state
        // triggers and three jump triggers, 0 is the first jump trigger and 3 is ignored.
        if (index >= 0 && index < jumpTriggers.Length) jumpTriggers[index].triggerState.SetTriggerState(on);
    }
}
