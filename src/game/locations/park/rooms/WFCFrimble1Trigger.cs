namespace Wrenfold.Custom;

/// <summary>Tells when its object appears and when it goes.</summary>
public sealed class WFCFrimble1Trigger : WFBehaviour
{
    public delegate void Frimble1TriggerEvent();

    public event Frimble1TriggerEvent? onEnable, onDisable;

    protected override void SwitchedOn() => onEnable?.Invoke();

    protected override void SwitchedOff() => onDisable?.Invoke();
}
