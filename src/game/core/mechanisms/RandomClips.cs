namespace Wrenfold.Core;

/// <summary>
/// One of several sounds, again and again with pauses of chance, or once. Without sounds it is silence.
/// <code>snoring = new(this, snores, 2, 5);
/// snoring.Start();</code>
/// </summary>
/// <param name="shortest">Seconds before each sound, at least and at most.</param>
/// <param name="heard">Sets up each of them: how far it is heard.</param>
/// <param name="isReady">Asked before each sound: without a yes it is left out.</param>
public sealed class RandomClips(WFBehaviour owner, IReadOnlyList<SoundClip> clips, float shortest = 0, float longest = 0, Action<WFAudioController>? heard = null, Func<bool>? isReady = null)
{
    readonly OneRun run = new(owner);

    /// <param name="another">What becomes of the sounds that are still to come from the last start.</param>
    public void Start(WhileRunning another = WhileRunning.Restart)
    {
        if (clips.Count > 0) run.Start(Sound(), another);
    }

    /// <summary>A sound that is heard already may end.</summary>
    public void Stop() => run.Stop();

    public void Once()
    {
        if (clips.Count == 0 || isReady?.Invoke() == false) return;
        if (WFSoundManager.Instance?.Play(clips[Chance.Int(0, clips.Count)], is3D: true, target: owner.Transform) is { } played) heard?.Invoke(played);
    }

    Steps Sound()
    {
        while (true)
        {
            // Content without pauses must not stop the clock.
            yield return MathF.Max(0.1f, Chance.Float(shortest, longest));
            Once();
        }
    }
}
