/*
 * Plays one sound from two child objects and makes them throb, switched together by a tap through
 * Play.
 */
namespace Wrenfold.Custom;

/// <summary>Two loudspeakers, the first two below it, that throb while they play, each half as loud as a radio.</summary>
public sealed class WFCSchoolSpeakers : WFBehaviour
{
    const float Size = 1.3f, Time = 0.3f;

    public SoundClip? speakerSound;

    protected override void Started()
    {
        // Without a sound nothing is set up, not even the tap.
        if (speakerSound.Live() == null) return;
        SceneObject[] boxes = [Transform.Children[0].Object, Transform.Children[1].Object];
        var music = Array.ConvertAll(boxes, box => new OwnedSound(box.Transform, speakerSound, loop: true, volume: 0.5f));
        var power = new TapSwitch(this, Object.First<IInput>(), false, Play);
        // Settling calls Play directly and not through the switch, so Resume can still ask
        // power.On what to restore.
        SaveCare.Of(this).Settle(() => Play(false)).Resume(() => Play(power.On));

        void Play(bool on)
        {
            DoScale(on);
            foreach (var one in music) one.Set(on);
        }

        void DoScale(bool isOn)
        {
            Glide.Stop(this);
            // Each box grows to 1.3 in 0.3 seconds and shrinks again, 0.6 for a full beat. Off
            // sets the size to 1 at once.
            foreach (var box in boxes)
                if (isOn) Tweens.ScaleTo(box, new() { Owner = this, InPlane = new(Size), Time = Time, Ease = Ease.Linear, Loop = Loop.BackAndForth });
                else box.Transform.LocalScale = Vector3.One;
        }
    }
}
