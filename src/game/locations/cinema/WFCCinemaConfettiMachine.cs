namespace Wrenfold.Custom.Cinema;

/// <summary>Fires when a film ends, or when somebody cannot wait.</summary>
public sealed class WFCCinemaConfettiMachine : TapReaction
{
    const float FireTime = 2;

    public SoundClip? confettiSound;

    /// <summary>The muzzle.</summary>
    public Transform? hereToInstantiateThePS;
    public SceneObject? particleTemplate;
    public Vector3 startRotation;

    readonly WorkLock fires;
    ParticleEffect? particleSys;

    public WFCCinemaConfettiMachine() => fires = new(this);

    protected override void Started()
    {
        if (particleTemplate.Live() is not { } template || hereToInstantiateThePS.Live() is not { } muzzle) return;
        var effect = template.Copy(muzzle.Object);
        effect.NeverSaved = true;
        (effect.Transform.LocalPosition, effect.Transform.LocalAngles) = (Vector3.Zero, startRotation);
        particleSys = effect.First<ParticleEffect>();
    }

    protected override void Tapped(Vector2 position) => StartConfetti();

    public void StartConfetti()
    {
        if (fires.Busy) return;
        // Locked, it would let the next tap through to the curtain behind it.
        fires.For(FireTime);
        particleSys.Live()?.Play();
        WFSoundManager.Instance?.Play(confettiSound, is3D: true, target: Transform);
        Object.First<ClipPlayer>()?.Play();
    }
}
