namespace Wrenfold.Custom.Street;

/// <summary>Pulses until it is pressed.</summary>
public sealed class WFCStreetEndButtonAnimate : WFBehaviour
{
    /// <summary>How much it shrinks in a second.</summary>
    public float speed = 0.4f;

    public void Animate() => Tweens.ScaleTo(Object, new() { InPlane = new(0.7f), Speed = speed, Ease = Ease.OutElastic, Loop = Loop.BackAndForth, Owner = this });

    public void StopAnimating()
    {
        Glide.Stop(this);
        Scale = Vector2.One;
    }
}
