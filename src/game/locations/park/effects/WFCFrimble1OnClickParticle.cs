/*
 * Listens to the camera's pointer events and, at each touch, sorts the living particles into those
 * kept and those hit. A hit one is left out of the list given back to the effect, and a copy of
 * the effect's death burst plays in its place. Listening is switched by a routine that may wait
 * first, and isEnabled tells whether the handler is on.
 */
namespace Wrenfold.Custom;

/// <summary>The particles of an effect can be burst with a finger.</summary>
public sealed class WFCFrimble1OnClickParticle : WFBehaviour
{
    [Unsaved] public ParticleEffect? ps;
    [Unsaved] public Particle[] particles = [];

    /// <summary>How many of them are left after a touch.</summary>
    [Unsaved] public int particlesCount;
    [Unsaved] public bool isEnabled;

    protected override void Started() => ps = Object.FirstBelow<ParticleEffect>();

    protected override void Removed()
    {
        if (isEnabled && WFCameraManager.Instance is { } cameras) cameras.onPointerDown -= HandlePointerDown;
    }

    public void EnableListener(float delay)
    {
        // Drops a change still waiting, so the latest call wins.
        StopAll();
        if (!isEnabled) Run(SetListener(delay));
    }

    public void DisableListener(float delay)
    {
        StopAll();
        if (isEnabled) Run(SetListener(delay));
    }

    public void ModifyListener(float delay)
    {
        StopAll();
        Run(SetListener(delay));
    }

    Steps SetListener(float delay)
    {
        if (delay > 0) yield return delay;
        if (WFCameraManager.Instance is not { } cameras) yield break;
        // This flips the state, so the callers that want a certain one check isEnabled first.
        if (isEnabled) cameras.onPointerDown -= HandlePointerDown;
        else cameras.onPointerDown += HandlePointerDown;
        isEnabled = !isEnabled;
    }

    void HandlePointerDown(Vector2 position)
    {
        if (ps.Live() is not { } effect) return;
        // Room for twice the present number, so 40 particles make 80 slots and the array seldom
        // grows.
        if (particles.Length < effect.Count) particles = new Particle[effect.Count * 2];
        particlesCount = 0;
        // Survivors are packed at the front. A size of 2 gives a radius of 1: a touch at distance
        // 1 hits, one at 1.1 does not.
        foreach (var particle in effect.Living)
            if (Vector2.Distance(particle.Place, position) > effect.SizeOf(particle) / 2) particles[particlesCount++] = particle;
            else if (effect.AtDeath.Live() is { } burst) Pop(burst, particle);
        effect.Keep(particles.AsSpan(0, particlesCount));
    }

    /// <summary>What it bursts into has its colour.</summary>
    void Pop(ParticleEffect burst, in Particle particle)
    {
        var copy = burst.Object.Copy(particle.Place.At(0), parent: Object);
        copy.NeverSaved = true;
        copy.First<WFIdentifier>()?.Remove();
        var effect = copy.First<ParticleEffect>()!;
        // Set before the copy is active and plays, so its first particles have the colour too.
        effect.StartColor = particle.Color;
        copy.Active = true;
        effect.Play();
        copy.First<WFCFrimble1DestroyParticle>()?.DestroyMe(effect.Duration);
    }
}
