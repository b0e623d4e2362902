/*
 * Each tool has a flag that blocks a new start, and a delayed call that clears it when the stroke
 * has run its length. The same stopping methods serve as that delayed call and as an early end
 * when the finger lifts.
 */
namespace Wrenfold.Custom.Police;

/// <summary>How scrubbing and wiping sound, for all washable surfaces below it. A stroke is not begun anew while it is heard.</summary>
public sealed class WFCPoliceBubblesSound : WFBehaviour
{
    const float SpongeTime = 2.173f, SqueegeeTime = 3.419f;

    public SoundClip? spongeSound, squeegeSound;
    [Unsaved] public bool isPlayingSponge, isPlayingSqueegee;

    OwnedSound? sponge, squeegee;

    protected override void Started() => (sponge, squeegee) = (new(this, spongeSound), new(this, squeegeSound));

    public void PlaySpongeSound()
    {
        if (isPlayingSponge) return;
        isPlayingSponge = true;
        sponge?.Play();
        CallLater(nameof(SpongeSoundStopped), SpongeTime);
    }

    public void PlaySqueegeeSound()
    {
        if (isPlayingSqueegee) return;
        isPlayingSqueegee = true;
        squeegee?.Play();
        CallLater(nameof(SqueegeeSoundStopped), SqueegeeTime);
    }

    public void SpongeSoundStopped()
    {
        // Without this, a stroke stopped at 1 s and begun anew at 1.5 s would be cut off at 2.173
        // s by the first one's call.
        CancelCalls(nameof(SpongeSoundStopped));
        isPlayingSponge = false;
        sponge?.Stop();
    }

    public void SqueegeeSoundStopped()
    {
        CancelCalls(nameof(SqueegeeSoundStopped));
        isPlayingSqueegee = false;
        squeegee?.Stop();
    }
}
