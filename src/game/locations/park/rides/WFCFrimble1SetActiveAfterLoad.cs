namespace Wrenfold.Custom;

/// <summary>Shows itself, or hides, at each new beginning.</summary>
public sealed class WFCFrimble1SetActiveAfterLoad : WFBehaviour
{
    public bool value = true;

    protected override void Started()
    {
        // Saved hidden, it would never wake up to show itself.
        SaveCare.Of(this).Settle(Switch);
        WFSharing.onAfterLoad += Switch;
        AtEnd(() => WFSharing.onAfterLoad -= Switch);
    }

    void Switch() => Object.Active = value;
}
