namespace Wrenfold.Custom.Airport;

/// <summary>Starts and stops all effects of a thing together.</summary>
public sealed class WFCAirportStartAllParticles : WFBehaviour
{
    [Unsaved] public WFEInstantiateParticleSystem[] insts = [];

    /// <summary>Whoever starts at the same time may ask for them already.</summary>
    protected override void Created() => insts = [.. Object.AllBelow<WFEInstantiateParticleSystem>()];

    public void PlayAllParticles() => Set(true);

    public void StopAllParticles() => Set(false);

    void Set(bool on)
    {
        foreach (var effect in insts) effect.Live()?.Set(on);
    }
}
