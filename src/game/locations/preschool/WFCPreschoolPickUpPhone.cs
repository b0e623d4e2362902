/*
 * Plays a sound as the handset leaves the socket and cuts it as the handset returns; both handlers
 * call HangUp first, so that a new call does not overlap the last.
 */
namespace Wrenfold.Custom;

/// <summary>The cradle of a telephone. Whoever lifts the handset hears somebody.</summary>
public sealed class WFCPreschoolPickUpPhone : WFBehaviour
{
    static readonly Vector2 inCradle = new(0, 0.16f);

    public SoundClip? soundOnPickUp;
    WFAudioController? ac;

    protected override void Started() => Sockets.Hear(this, Object.First<WFSocket>(), HandleReceivedObject, HandleRemovedObject);

    void HandleReceivedObject(object sender, WFDraggableObject handset)
    {
        HangUp();
        // Moves every direct child, not just the handset, to the same spot in the cradle's own
        // measures.
        foreach (var below in Transform.Children) below.LocalPosition = inCradle.At(0);
    }

    void HandleRemovedObject(object sender, WFDraggableObject handset)
    {
        HangUp();
        ac = WFSoundManager.Instance?.Play(soundOnPickUp);
    }

    void HangUp()
    {
        ac.Live()?.Stop();
        ac = null;
    }
}
