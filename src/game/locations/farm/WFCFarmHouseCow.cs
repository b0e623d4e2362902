/*
 * Answers taps with a moo and milks into a bucket held over the udder socket. While the hold
 * lasts, Milk raises the level call by call; its first call starts the sound and the spray, and
 * StopAC ends both when the bucket is full or leaves. isPlayingMilking keeps the start and the
 * stop to once per milking.
 */
namespace Wrenfold.Custom.FarmHouse;

/// <summary>Moos, and fills the bucket that a finger holds below her.</summary>
public sealed class WFCFarmHouseCow : WFBehaviour
{
    const float Pause = 3, Below = 0.2f;

    [Unsaved] public WFSocket? udderSocket;
    public WFDraggableObject? cow;
    public SoundClip? sound, sound2, milkingSound;
    [Unsaved] public bool isPlaying, isPlayingMilking;
    public WFEInstantiateParticleSystem? part1, part2, part3;

    readonly OneRun spraying;
    OwnedSound? milkingAC;
    float quietUntil;

    public WFCFarmHouseCow() => spraying = new(this);

    protected override void Started()
    {
        Taps.Hear(this, cow.Live() ?? Object.First<IInput>(), Moo);
        milkingAC = new(this, milkingSound, loop: true);
        if ((udderSocket = Object.FirstOwn<WFSocket>()) is not { } udder) return;
        Sockets.HearOver(this, udder, hold: Milk, exit: Leave);
    }

    void Moo()
    {
        // Taps within 3 seconds of the last moo are ignored, and don't lengthen the wait.
        if (Clock.Now < quietUntil) return;
        quietUntil = Clock.Now + Pause;
        WFSoundManager.Instance?.Play(Chance.Int(0, 2) == 0 ? sound : sound2, is3D: true, target: Transform);
    }

    void Milk(object sender, WFDraggableObject bucket, Vector2 position)
    {
        // Whatever has no milk level is no bucket, and is left where the finger holds it.
        if (MilkBucket.LevelOf(bucket) is not { } milk) return;
        bucket.WorldPosition = udderSocket!.WorldPosition - new Vector2(0, Below);
        var level = milk.LocalScale.Y;
        // Tested before the level rises, so the last step may end just above 1. From empty it
        // takes about 100 calls. A full bucket is still held in place, but starts nothing anew.
        if (level > 1)
        {
            StopAC(bucket);
            return;
        }
        milk.LocalScale = milk.LocalScale with { Y = level + 0.01f };
        if (isPlayingMilking) return;
        isPlayingMilking = true;
        milkingAC!.Play();
        spraying.Start(Spray(bucket));
    }

    /// <summary>
    /// Starts the three sprays 0.3 seconds apart, each with its own splash on the bucket.
    /// </summary>
    Steps Spray(WFDraggableObject bucket)
    {
        for (var i = 1; i <= 3; i++)
        {
            (i switch { 1 => part1, 2 => part2, _ => part3 }).Live()?.Play();
            MilkBucket.Splash(bucket, $"splashBucket{i}", true);
            yield return 0.3f;
        }
    }

    void Leave(object sender, WFDraggableObject thing, Vector2 position) => StopAC(thing);

    void StopAC(WFDraggableObject bucket)
    {
        if (!isPlayingMilking) return;
        isPlayingMilking = false;
        milkingAC!.Stop();
        // Stops the steps before the particles, or a spray still to come would start after all
        // were turned off.
        spraying.Stop();
        foreach (var part in (ReadOnlySpan<WFEInstantiateParticleSystem?>)[part1, part2, part3]) part.Live()?.Set(false);
        MilkBucket.Splash(bucket, "splashBucket", false);
    }
}
