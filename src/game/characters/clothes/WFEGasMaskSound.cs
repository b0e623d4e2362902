/*
 * Loops a breathing sound once the thing is received in a character's mask socket, until
 * BreathingTime runs out or it leaves a socket.
 */
namespace Wrenfold.Extensions;

/// <summary>Breathing, for a while after a mask was put on.</summary>
public sealed class WFEGasMaskSound : WFInteractive
{
    const float BreathingTime = 3;

    public SoundClip? breathingSound;
    OwnedSound? sound;

    protected override void Started() => sound = new(this, breathingSound, loop: true);

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharMask) || Wearer.Of(socket).Character == null) return;
        sound?.Play();
        CallLater(nameof(DisableSound), BreathingTime);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        // A stop still pending would otherwise cut short the breathing of a mask soon put on
        // again.
        CancelCalls();
        DisableSound();
    }

    void DisableSound() => sound?.Stop();
}
