namespace Wrenfold.Custom.Bakery;

/// <summary>A little wheel whose gondolas hang upright. A tap turns it on and off.</summary>
public sealed class WFCBakeryCupcakeWheel : WFInteractive
{
    const float RoundTime = 8;

    public List<SceneObject?> supports = [];
    public SoundClip? sound;
    public SceneObject? wheel;
    public bool isOn;

    OwnedSound? _audio;

    protected override void Started()
    {
        _audio = new(this, sound, loop: true);
        // One that turned last evening turns on, and is silent until somebody touches it.
        if (isOn) Turn();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        isOn = !isOn;
        _audio!.Set(isOn);
        if (isOn) Turn();
        else if (wheel.Live() is { } turning) Glide.Stop(this, turning);
    }

    void Turn()
    {
        if (wheel.Live() is { } turning) Tweens.RotateBy(turning, new() { Z = -1, Time = RoundTime, Ease = Ease.Linear, Loop = Loop.Again, Owner = this });
    }

    protected override void Frame()
    {
        if (!isOn || wheel.Live() is not { } turning) return;
        var upright = new Vector3(0, 0, -turning.Transform.LocalAngles.Z);
        foreach (var support in supports)
            if (support.Live() is { } gondola) gondola.Transform.LocalAngles = upright;
    }
}
