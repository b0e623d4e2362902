namespace Wrenfold.Custom.Street;

/// <summary>The monitor turns it on and off, and each press on the keyboard brings another picture.</summary>
public sealed class WFCStreetPC : WFBehaviour
{
    static readonly Vector3 shake = new(0, 0, 5);

    public WFClickableObject? monitor, keyboard;

    /// <summary>What can be on the monitor.</summary>
    public List<SceneObject> screens = [];

    /// <summary>Its monitor only shakes, and it never goes off.</summary>
    public bool justShake;

    protected override void Started()
    {
        var pictures = new OneShown(screens) { Index = -1 };
        var (isOn, index) = (false, 0);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        Taps.Hear(this, monitor, () =>
        {
            Tweens.ShakeAngles(monitor!.Object, new() { To = shake, Time = 1, Owner = this });
            isOn = !isOn;
            if (!justShake) pictures.Index = isOn ? index : -1;
        });
        Taps.Hear(this, keyboard, () =>
        {
            if (justShake) Change();
            if (isOn) Change();
        });

        void Change() => pictures.Index = index = Chance.Int(0, screens.Count);
    }
}
