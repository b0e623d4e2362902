namespace Wrenfold.Custom.Bakery;

/// <summary>What lies behind a door that is drawn in frames takes things only while that is wide open.</summary>
public sealed class WFCBakeryDisableSocketObjectAnim : WFBehaviour
{
    public RObject door = new();
    public List<BoxCollider> socketsBxcl = [];

    protected override void Started() =>
        RefWait.When(this, () => new StateGate(this).WhenOpen([.. socketsBxcl]).Follow(door.Target?.First<WFEClickObjectAnimation>()), door);
}
