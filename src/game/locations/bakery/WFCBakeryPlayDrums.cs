/*
 * While the socket holds somebody, a repeating call picks a random index and plays that sound with
 * its effect above the matching drum. WhileHeld starts and stops the sequence. Each beat first
 * ends the effects of the one before.
 */
namespace Wrenfold.Custom.Bakery;

/// <summary>Drums that somebody plays as long as they sit there.</summary>
public sealed class WFCBakeryPlayDrums : WFBehaviour
{
    const float AboveDrum = 0.5f;

    /// <summary>A sound, a drum and its effect belong together.</summary>
    public SoundClip?[] audios = [];
    public SceneObject?[] drums = [];
    public WFEInstantiateParticleSystem?[] psInstances = [];
    public WFSocket? _charSocket;

    /// <summary>Seconds from one beat to the next.</summary>
    public float soundIntervalChange = 0.4f;

    protected override void Started() => WhileHeld.In(this, _charSocket, _ => StartSequence(), _ => StopSequence());

    public void StartSequence()
    {
        // A second start would otherwise leave two repeating calls running side by side.
        CancelCalls(nameof(PlaySoundAndPS));
        CallEvery(nameof(PlaySoundAndPS), 0, soundIntervalChange);
    }

    void PlaySoundAndPS()
    {
        StopEffects();
        if (_charSocket.Live()?.FirstPresent == null) return;
        // One index serves all three arrays, so psInstances and drums need at least as many
        // entries as audios.
        var i = Chance.Int(0, audios.Length);
        WFSoundManager.Instance?.Play(audios[i], is3D: true, target: Transform);
        if (psInstances[i].Live() is not { } effect || drums[i].Live() is not { } drum) return;
        effect.WorldPosition = drum.Transform.Position.Flat() + new Vector2(0, AboveDrum);
        effect.Play();
    }

    public void StopSequence()
    {
        StopEffects();
        CancelCalls(nameof(PlaySoundAndPS));
    }

    void StopEffects()
    {
        foreach (var effect in psInstances) effect.Live()?.Set(false);
    }
}
