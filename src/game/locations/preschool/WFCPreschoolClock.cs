/*
 * Plays the cuckoo sound once for a tap, then runs the frames forwards and back as often as
 * timesToLoop says.
 */
namespace Wrenfold.Custom;

/// <summary>A cuckoo clock. A tap brings the bird out.</summary>
public sealed class WFCPreschoolClock : TappedFrames
{
    public int timesToLoop = 1;
    public SoundClip? cuckooSound;

    protected override Steps Answer()
    {
        WFSoundManager.Instance?.Play(cuckooSound);
        for (var i = 0; i < timesToLoop; i++)
        {
            yield return Wait.Inner(Forwards());
            yield return Wait.Inner(Backwards(to: 1));
            // The way back is asked to go only to frame 1, so the resting picture is set here and
            // gets a frame to be seen.
            spr!.Sprite = frames[0];
            yield return Wait.Frame;
        }
    }
}
