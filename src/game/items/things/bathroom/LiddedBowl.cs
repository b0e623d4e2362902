namespace Wrenfold.Custom;

/// <summary>A brushed bowl that a tap shuts and opens again.</summary>
public abstract class LiddedBowl(int behind) : BrushedBowl(behind)
{
    public WFClickableObject? click;

    /// <summary>It is shut.</summary>
    public bool isOn;

    protected override bool IsShut => isOn;

    protected override void Started()
    {
        base.Started();
        Taps.Hear(this, click, () => isOn = !isOn);
    }
}
