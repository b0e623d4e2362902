using Wrenfold.Custom.Preschool;

namespace Wrenfold.Custom;

/// <summary>A radio beside some beds: while a song is heard, nobody there sleeps. Where its dial is silent, they nod off again.</summary>
public sealed class WFCPreschoolClickRadio : WFBehaviour
{
    /// <summary>The songs; an empty one is silence.</summary>
    public SoundClip?[] audios = [];

    /// <summary>The song that is heard, also on the next day.</summary>
    public int currentSound;
    public bool loop = true, playOnStart = true;
    public float volume = 1, minDistance = 1, maxDistance = 500;
    public SoundFalloff volumeRoloff;

    /// <summary>What flies out of it while it plays.</summary>
    public WFEInstantiateParticleSystem? ps;
    public RComponent[] bedSockets = [];

    readonly OneRun waking;
    Stations? sounds;

    public WFCPreschoolClickRadio() => waking = new(this);

    bool IsHeard => sounds?.IsSilent(currentSound) == false;

    /// <summary>Whether one of them keeps whoever lies in a bed awake.</summary>
    internal static bool IsHeardIn(WFSocket? bed) =>
        Scenes.All<WFCPreschoolClickRadio>().Exists(radio => radio.IsHeard && Array.Exists(radio.bedSockets, one => one.GetTarget<WFSocket>() == bed));

    protected override void Started()
    {
        sounds = new(this, audios, loop, minDistance, maxDistance, volumeRoloff);
        currentSound = new Ring(audios.Length).Keep(currentSound);
        Taps.Hear(this, Object.First<WFClickableObject>(), HandlePointerDown);
        foreach (var bed in bedSockets) RefWait.When(this, () => Watch(bed), bed);
        // Whoever lay there in the evening has just been put to sleep again.
        SaveCare.Of(this).Refresh(_ => Tune(), delay: 2 * WFCPreschoolBedFixer.FallsAsleepAfter);
    }

    protected override void SwitchedOn() => ps.Live()?.Set(IsHeard);

    void Watch(RComponent reference)
    {
        var bed = reference.GetTarget<WFSocket>();
        Sockets.Hear(this, bed, HandleRecieve);
        // Whoever was out of view sleeps at first.
        var view = new TrayWatch(isBack =>
        {
            if (isBack && IsHeard) Sleeper.In(bed)?.Wake();
        });
        WhileHeld.In(this, bed, guest => view.Follow(guest.Object.First<Creature>()), _ => view.Follow(null));
        AtEnd(() => view.Follow(null));
    }

    void HandlePointerDown()
    {
        currentSound = new Ring(audios.Length).Next(currentSound);
        Tune();
    }

    void Tune()
    {
        sounds!.Hear(currentSound, volume);
        ps.Live()?.Set(IsHeard);
        foreach (var bed in bedSockets)
            if (Sleeper.In(bed.GetTarget<WFSocket>()) is { } sleeper) TurnOver(sleeper);
    }

    void TurnOver(WFECharacterController sleeper)
    {
        if (IsHeard) sleeper.Wake();
        else sleeper.Lull();
    }

    public void HandleRecieve(object sender, WFDraggableObject draggable)
    {
        if (IsHeard && draggable.Object.First<WFECharacterController>() is { } sleeper) waking.Start(WakeAgain(sleeper), WhileRunning.Beside);
    }

    /// <summary>Whoever is laid down closes their eyes for a moment.</summary>
    Steps WakeAgain(WFECharacterController sleeper)
    {
        yield return 2 * WFCPreschoolBedFixer.FallsAsleepAfter;
        if (IsHeard && sleeper.Live() is { charState: CharState.Sleeping }) sleeper.Wake();
    }
}
