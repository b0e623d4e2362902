/*
 * Switches the lights and pictures below it when an indicator passes through its trigger. An
 * indicator that enters while rising turns them on, with particles and sound, and one that enters
 * or leaves while falling turns them off. The direction comes from isMovingUp, which the indicator
 * must set before it gets here.
 */
namespace Wrenfold.Custom;

/// <summary>One light of a strength tester.</summary>
public sealed class WFCFrimble1HammerGameLight : Behaviour
{
    readonly List<SceneLight> lightComponents = [];
    readonly List<SpriteDisplay> spriterendererComponents = [];
    ParticleEffect? particleSys;
    SoundSource? sound;

    protected override void Started()
    {
        Object.AllBelow(inactiveToo: true, lightComponents);
        Object.AllBelow(inactiveToo: true, spriterendererComponents);
        particleSys = Object.FirstBelow<ParticleEffect>(inactiveToo: true);
        sound = Object.FirstBelow<SoundSource>(inactiveToo: true);
        // Works on the lists, so it has to come after they are filled.
        SetLightsEnabled(false);
    }

    void SetLightsEnabled(bool on)
    {
        foreach (var light in lightComponents) light.Enabled = on;
        foreach (var picture in spriterendererComponents) picture.Enabled = on;
    }

    public void SetLightsEnabled()
    {
        // Each light flips from its own state, so a mixed group stays mixed.
        foreach (var light in lightComponents) light.Enabled = !light.Enabled;
        foreach (var picture in spriterendererComponents) picture.Enabled = !picture.Enabled;
    }

    public static bool IsIndicator(Collider collider) => collider.Object.Has<WFCFrimble1HammerGameIndicator>();

    protected override void TriggerBegan(Collider other)
    {
        if (other.Object.First<WFCFrimble1HammerGameIndicator>() is not { } indicator) return;
        SetLightsEnabled(indicator.isMovingUp);
        if (!indicator.isMovingUp) return;
        particleSys.Live()?.Play();
        sound.Live()?.Play();
    }

    protected override void TriggerEnded(Collider other)
    {
        // An indicator that leaves while rising changes nothing, so the lights it has passed stay
        // on behind it.
        if (other.Live()?.Object.First<WFCFrimble1HammerGameIndicator>() is { isMovingUp: false }) SetLightsEnabled(false);
    }
}
