namespace Wrenfold.Custom.Street;

/// <summary>A press lets it wobble on its nail.</summary>
public sealed class WFCStreetPosterShaker : WFBehaviour
{
    /// <summary>Degrees.</summary>
    public float shakeAmount = 10;

    protected override void Started()
    {
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        Taps.Hear(this, Object.First<WFClickableObject>(), () => Tweens.ShakeAngles(Object, new() { To = new(0, 0, shakeAmount), Time = 1, Owner = this }));
    }
}
