/*
 * A press on the lever plays the creak and starts a routine that shows the lever down, makes the
 * bear dirty and, after a wait, shows the lever up again.
 */
namespace Wrenfold.Core;

/// <summary>Brings the mud back.</summary>
public sealed class DirtLever : Behaviour
{
    public SceneObject? leverUpPosition, leverDwonPosition;
    public BearController? bearController;
    public WFClickableObject? clickable;
    public SoundClip? sound;
    OwnedSound? creak;

    protected override void Started()
    {
        creak = new(this, sound, positional: false);
        Touches.Hear(this, clickable, down: Clickable_OnPointerDown);
    }

    void Clickable_OnPointerDown(object sender, Vector2 position)
    {
        creak?.Play();
        Run(PullLever());
    }

    public Steps PullLever()
    {
        Show(down: true);
        bearController!.MakeBearDirty();
        yield return 1f;
        Show(down: false);
    }

    void Show(bool down)
    {
        // Off while the lever is down, so that another press can't start a second routine before
        // this one ends.
        clickable!.Enabled = !down;
        leverUpPosition!.Active = !down;
        leverDwonPosition!.Active = down;
    }
}
