namespace Wrenfold.Custom.BeautyContest;

/// <summary>A dispenser that can be worked only while a cup stands in it.</summary>
public sealed class WFCBeautyContestWaterFiller : WFBehaviour
{
    /// <summary>Its button.</summary>
    public BoxCollider? rJuiceMachine;
    public WFSocket? rCupSocket;

    protected override void Started() => new StateGate(this).WhenOpen(rJuiceMachine).Follow(rCupSocket);
}
