namespace Wrenfold.Custom;

/// <summary>What lies on a tin keeps fingers from it.</summary>
public sealed class WFCGarageWaxSocket : WFBehaviour
{
    public BoxCollider? bc2d;

    readonly WorkLock covered;

    public WFCGarageWaxSocket() => covered = new(this);

    protected override void Started() => WhileHeld.In(this, Object.First<WFSocket>(), _ => covered.Take(bc2d), _ => covered.Release());
}
