/*
 * Blows air while the dryer is over the bear and thins out the drops there. Entering starts the
 * air and Dry, leaving stops both. The count reached so far stays in the drops' particle system,
 * so a later visit goes on from it.
 */
namespace Wrenfold.Custom;

/// <summary>Blows towards the bear and dries it.</summary>
public sealed class WFCHairDryerController : WFInteractive
{
    const float Pace = 0.05f;

    /// <summary>The air, and the drops on the bear.</summary>
    public WFEInstantiateParticleSystem? dryerParticleSystem, vetParticleSystem;
    public SceneObject? bear;
    readonly OneRun drying;

    public WFCHairDryerController() => drying = new(this);

    protected override void OnPointerHold(object sender, Vector2 position) => Scale = new(WorldPositionX > bear!.Transform.Position.X ? -1 : 1, 1);

    protected override void OnOverHoverEnter(object sender, WFHovering hover)
    {
        dryerParticleSystem!.Set(true);
        if (vetParticleSystem.Live() != null) drying.Start(Dry());
    }

    protected override void OnOverHoverExit(object sender, WFHovering hover)
    {
        dryerParticleSystem!.Set(false);
        drying.Stop();
        Scale = Vector2.One;
    }

    public Steps Dry()
    {
        var drops = vetParticleSystem!.particleSys!;
        // One drop goes every 0.05 seconds, so 120 drops need about 6 seconds over the bear.
        while (drops.Most >= 1)
        {
            drops.Most--;
            yield return Pace;
        }
        yield return Wait.Frame;
    }
}
