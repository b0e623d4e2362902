namespace Wrenfold.Custom.Airport;

/// <summary>A bird in the sky. Bumped into, it is cross, and who did it is surprised, but neither for long.</summary>
public sealed class WFCAirportBirdTriggerer : WFBehaviour
{
    const int Surprised = 1, Happy = 2;
    const float Stunned = 1, Upset = 2;

    public WFCAirportBirdSpawner? spawnerScript;

    /// <summary>Its two looks, each with its frames.</summary>
    public SceneObject? normalBird, angryBird;

    /// <summary>Feathers.</summary>
    public WFEInstantiateParticleSystem? inst;

    /// <summary>Where it flies after that.</summary>
    public Transform? moveToPos;
    public SoundClip? birdFlappingSound, birdCollisionSound;

    /// <summary>It is the second of the two that fly.</summary>
    [Unsaved] public bool secondBird;

    readonly OneRun upset;
    OwnedSound? flapping, collision;

    public WFCAirportBirdTriggerer() => upset = new(this);

    internal bool IsCalm => !upset.IsRunning;

    protected override void Created()
    {
        (flapping, collision) = (new(this, birdFlappingSound, loop: true, volume: 0.4f), new(this, birdCollisionSound));
        ResetAnimation();
    }

    public void StartFlapping() => flapping?.Play();

    public void StopFlapping() => flapping?.Stop();

    public void CollidedWithCharacter(WFECharacterController person) => upset.Start(BumpInto(person));

    Steps BumpInto(WFECharacterController person)
    {
        collision?.Play();
        var face = person.Object.FirstBelow<WFEEmotions>();
        face?.Express(Surprised);
        Glide.Stop(spawnerScript!, Object);
        Show(isAngry: true);
        inst.Live()?.Play();
        try
        {
            yield return Stunned;
            spawnerScript.Live()?.StartStartSpawnSecondTime(Object, moveToPos, secondBird);
            yield return Upset;
        }
        finally
        {
            face.Live()?.UpdateFace(Happy);
        }
    }

    /// <summary>Calm again.</summary>
    public void ResetAnimation()
    {
        upset.Stop();
        secondBird = false;
        inst.Live()?.Set(false);
        Show(isAngry: false);
    }

    void Show(bool isAngry) => OneShown.Either(!isAngry, normalBird, angryBird);
}
