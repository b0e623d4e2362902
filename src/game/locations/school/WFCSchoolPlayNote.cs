/*
 * Plays a sound on a tap and darkens the sprite from red, a step each frame.
 */
namespace Wrenfold.Custom;

/// <summary>A note that sounds and glows red after a tap, and fades to black.</summary>
public sealed class WFCSchoolPlayNote : WFBehaviour
{
    const float Step = 0.01f;

    public SoundClip? sound;

    protected override void Started()
    {
        var audioContr = new OwnedSound(this, sound);
        var note = Object.First<SpriteDisplay>()!;
        _ = new TapShow(this, Object.First<IInput>(), () =>
        {
            audioContr.Play();
            return ChangeColorBack(note);
        }, () => note.Color = Color.Black);
    }

    Steps ChangeColorBack(SpriteDisplay note)
    {
        // Takes about 100 frames, so its length depends on the frame rate. The loop never writes
        // pure black; the callback given to TapShow does.
        for (var red = 1f; red > 0; red -= Step)
        {
            note.Color = new(red, 0, 0);
            yield return Wait.Frame;
        }
    }
}
