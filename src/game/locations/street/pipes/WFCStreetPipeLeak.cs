namespace Wrenfold.Custom.Street;

/// <summary>A pipe that drips. A won game in the cellar mends it for a while.</summary>
public sealed class WFCStreetPipeLeak : WFBehaviour
{
    public float waitTime = 150;

    /// <summary>The puddle below.</summary>
    public SceneObject? puddle;
    BackLater? leak;

    protected override void Started() => leak = new(this, waitTime, false, isDry =>
    {
        Object.First<WFEInstantiateParticleSystem>()?.Set(!isDry);
        puddle.Live()?.Active = !isDry;
    });

    public void StopParticles()
    {
        leak?.Return();
        leak?.Go();
    }
}
