/*
 * Plays the squeak at each press on clickable. The sound is made before the listener is added, so
 * the first press finds it ready.
 */
namespace Wrenfold.Core;

/// <summary>Squeaks.</summary>
public sealed class RubberDuckyBehaviour : Behaviour
{
    public WFClickableObject? clickable;
    public SoundClip? sound;
    OwnedSound? squeak;

    protected override void Started()
    {
        squeak = new(this, sound, positional: false);
        Touches.Hear(this, clickable, down: Clickable_OnPointerDown);
    }

    void Clickable_OnPointerDown(object sender, Vector2 position) => squeak?.Play();
}
