namespace Wrenfold.Custom;

/// <summary>The button of a juice machine can be pressed only while a cup stands here.</summary>
public sealed class WFCPreschoolJuiceMachineStopper : WFBehaviour
{
    public RComponent rJuiceMachine = new();

    protected override void Started() =>
        RefWait.When(this, () => new StateGate(this).WhenOpen(rJuiceMachine.GetTarget<BoxCollider>()).Follow(Object.First<WFSocket>()), rJuiceMachine);
}
