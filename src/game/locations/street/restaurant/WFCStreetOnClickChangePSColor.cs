namespace Wrenfold.Custom.Street;

/// <summary>Its effect has the colour that was touched.</summary>
public sealed class WFCStreetOnClickChangePSColor : WFBehaviour
{
    /// <summary>Until the colour is known.</summary>
    const float Delay = 0.1f;

    /// <summary>A slow device draws later, and without a window nothing is drawn.</summary>
    const int Patience = 20;

    protected override void Started() => Taps.Hear(this, Object.First<WFClickableObject>(), () => Run(Play()));

    Steps Play()
    {
        yield return Delay;
        if (Object.First<WFEInstantiateParticleSystem>()?.particleSys.Live() is not { } effect || !Fill<WFCStreetGetColor>(out var touched)) yield break;
        for (var frame = 0; touched.IsWaiting && frame < Patience; frame++) yield return Wait.Frame;
        if (effect.Live() == null) yield break;
        effect.StartColor = touched.resultColor;
        effect.Play();
    }
}
