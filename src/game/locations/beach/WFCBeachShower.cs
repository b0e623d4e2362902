namespace Wrenfold.Custom.Beach;

/// <summary>
/// A press on its head lets the water run for a while. It rinses whoever stands below: foam, and with that make-up, stickers
/// and dirt.
/// </summary>
public sealed class WFCBeachShower : WFBehaviour
{
    /// <summary>How often it looks who is there.</summary>
    public float removeDuration = 1;
    public SoundClip? waterSound;

    /// <summary>The head: its button and the water.</summary>
    public RObject showerGo = new();

    readonly OneRun washing;
    WFEInstantiateParticleSystem? ps;

    public WFCBeachShower() => washing = new(this);

    bool Runs => ps.Live()?.particleSys.Live() is { IsPlaying: true };

    protected override void Started() => RefWait.When(this, Join, showerGo);

    void Join()
    {
        var head = showerGo.Target!;
        ps = head.FirstOwn<WFEInstantiateParticleSystem>();
        Taps.Hear(this, head.FirstBelow<WFClickableObject>(), Open);
        WhileHeld.In(this, Object.First<WFSocket>(), guest => washing.Start(Wash(guest.Object)), _ => washing.Stop());
    }

    void Open()
    {
        if (Runs) return;
        ps.Live()?.Play();
        WFSoundManager.Instance?.Play(waterSound, is3D: true, target: Transform);
    }

    Steps Wash(SceneObject guest)
    {
        while (true)
        {
            yield return removeDuration;
            ShowerWater.Sparkle(guest);
            if (!Runs) continue;
            if (guest.FirstBelow<WFECharacterController>() is { hasShampooPS: true } character)
            {
                character.removeShampooPS();
                ShowerWater.WashFace(character);
            }
            if (guest.FirstBelow<WFEPetController>() is { dirtPatterns: null or { Active: true } } pet) ShowerWater.Wash(pet);
        }
    }
}
