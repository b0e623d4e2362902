namespace Wrenfold.Custom;

/// <summary>A fan. A tap switches it on and off; its blades stop where they are.</summary>
public sealed class WFCDaycareFann : WFBehaviour
{
    const float Speed = 300;

    /// <summary>Its blades.</summary>
    public SceneObject? go;

    /// <summary>Its breeze.</summary>
    public SoundClip? sound;
    [Stored] bool isOn;

    protected override void Started()
    {
        var turning = new OneRun(this);
        var breeze = new OwnedSound(this, sound, loop: true, volume: 0.4f);
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isOn, on =>
        {
            isOn = on;
            breeze.Set(on);
            if (on) turning.Start(Rotate());
            else turning.Stop();
        });
        SaveCare.Of(this).Settle(() =>
        {
            if (isOn && go.Live() is { Transform: var blades }) blades.LocalAngles = default;
        });
    }

    Steps Rotate()
    {
        while (go.Live() is { Transform: var blades })
        {
            blades.LocalAngles += new Vector3(0, 0, Speed * Clock.FrameTime);
            yield return Wait.Frame;
        }
    }
}
