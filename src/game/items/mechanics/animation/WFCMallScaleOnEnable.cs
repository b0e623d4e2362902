/*
 * Switching on or off tweens the target from one scale to the other, and the settle callback puts
 * it at the end that fits the current state.
 */
namespace Wrenfold.Custom;

/// <summary>Something that springs up as soon as this is on, and shrinks when it goes off.</summary>
public sealed class WFCMallScaleOnEnable : WFBehaviour
{
    public SceneObject? target;
    public Vector3 scaleFrom, scaleTo;
    public float time;

    protected override void Started() => SaveCare.Of(this).Settle(Finish);

    protected override void SwitchedOn() => Grow(scaleFrom, scaleTo);

    protected override void SwitchedOff() => Grow(scaleTo, scaleFrom);

    void Grow(Vector3 from, Vector3 to)
    {
        if (target.Live() is not { } scaled) return;
        // A switch in mid-tween jumps to this start scale first.
        scaled.Transform.LocalScale = from;
        Tweens.ScaleTo(scaled, new() { To = to, Time = time });
    }

    void Finish()
    {
        if (target.Live() is not { } scaled) return;
        // Stopped before the scale is set, or a running tween could overwrite it.
        Tweens.Stop(scaled);
        scaled.Transform.LocalScale = IsOn ? scaleTo : scaleFrom;
    }
}
