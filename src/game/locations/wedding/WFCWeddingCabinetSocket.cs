namespace Wrenfold.Custom.Wedding;

/// <summary>What lies behind the door of a cabinet can be taken only while that is open.</summary>
public sealed class WFCWeddingCabinetSocket : WFBehaviour
{
    public RComponent door = new();

    protected override void Started() => RefWait.When(this, () => new StateGate(this).WhenOpen(Object.First<WFSocket>()).Follow(door.GetTarget<WFEClickObjectAnimation>()), door);
}
