namespace Wrenfold.Custom;

/// <summary>Steps that nobody carries away while somebody is on them.</summary>
public sealed class WFCDaycareSteps : WFBehaviour
{
    public WFSocket? socket1, socket2;
    public WFDraggableObject? stepsDraggable;

    protected override void Started() => LockWhileTaken.Of(this, stepsDraggable, socket1, socket2);
}
