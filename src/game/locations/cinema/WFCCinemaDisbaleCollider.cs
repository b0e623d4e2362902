namespace Wrenfold.Custom.Cinema;

/// <summary>A tap puts something else out of reach, and the next one brings it back.</summary>
public sealed class WFCCinemaDisbaleCollider : WFBehaviour
{
    const float Pause = 1;

    public bool isOpen = true;
    public BoxCollider? bCollider;

    protected override void Started()
    {
        var button = Object.First<WFClickableObject>();
        var cooldown = new WorkLock(this);
        _ = new TapSwitch(this, button, isOpen, open =>
        {
            isOpen = open;
            if (bCollider.Live() is { } other) other.Enabled = open;
        }, _ => cooldown.For(Pause, button));
    }
}
