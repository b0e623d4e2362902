namespace Wrenfold.Extensions;

/// <summary>An animal that a child carries, feeds and washes.</summary>
public sealed class WFEPetController : WFInteractive
{
    [Record]
    public sealed class PetSocketData
    {
        public WFSocket? hat, outfit;
    }

    public PetSocketData socketData = new();

    /// <summary>The stains on its coat.</summary>
    public SceneObject? dirtPatterns;

    SceneObject? foam;
    OwnedSound? foamSound;

    public bool hasShampooPS => foam.Live() != null;

    /// <summary>Covers it in foam, for as long as the effect lasts at most.</summary>
    public void addShampoo(SceneObject bubbles, SoundClip? bubbleSound, float resetAfter)
    {
        foam = bubbles.Copy(Object);
        foam.NeverSaved = true;
        foam.Transform.LocalPosition = Vector3.Zero;
        foamSound ??= new(this, bubbleSound, loop: true);
        foamSound.Play();
        CallLater(nameof(RemoveFoam), Math.Min(resetAfter, foam.FirstBelow<ParticleEffect>()?.Duration ?? resetAfter));
    }

    void RemoveFoam()
    {
        foam.Live()?.Remove();
        foamSound?.Stop();
    }

    public void ResetDirtPatterns()
    {
        if (dirtPatterns.Live() is { } dirt) dirt.Active = false;
        dirtPatterns = null;
    }
}
