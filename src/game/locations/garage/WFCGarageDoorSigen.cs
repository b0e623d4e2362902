namespace Wrenfold.Custom;

/// <summary>What hangs on a door can be touched only while that is shut.</summary>
public sealed class WFCGarageDoorSigen : WFBehaviour
{
    public BoxCollider? bc2d;

    protected override void Started() => new StateGate(this).WhenShut(bc2d).Follow(Object.First<WFEClickObjectAnimation>());
}
