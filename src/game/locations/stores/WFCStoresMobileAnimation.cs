/*
 * A TapSwitch starts and stops the music and the bobbing together. AnimateMobiles picks a random
 * pose, pulls strings and figures there, lets them back and repeats until stopped. Pull reads a
 * pose as two numbers: X scales the strings, Y is the local height of the figures.
 */
namespace Wrenfold.Custom;

/// <summary>Figures on strings that bob, each time as far as they like, while a music box plays.</summary>
public sealed class WFCStoresMobileAnimation : WFBehaviour
{
    const float RestHeight = -0.31f, StopTime = 0.3f, BackTime = 0.4f, Pause = 0.5f;

    /// <summary>How long the strings are, and how high the figures hang on them.</summary>
    public Vector2[] positions = [];
    public SceneObject[] strings = [], mobiles = [];
    public SoundClip? loop;

    readonly OneRun bobbing;

    public WFCStoresMobileAnimation() => bobbing = new(this);

    protected override void Started()
    {
        var music = new OwnedSound(this, loop, loop: true);
        var power = new TapSwitch(this, Object.First<WFClickableObject>(), false, on =>
        {
            music.Set(on);
            if (on) bobbing.Start(AnimateMobiles());
            else bobbing.Stop();
            // Comes after the stop, so that no further step of the bobbing pulls against the way
            // to rest.
            if (!on) Pull(new(1, RestHeight), WFSharing.beforeSave ? 0 : StopTime);
        });
        SaveCare.Of(this).Settle(() => power.Set(false));
    }

    Steps AnimateMobiles()
    {
        // Without positions there is no pose to pick, so the run ends at once.
        while (positions.Length > 0)
        {
            var time = Chance.Float(0.6f, 1);
            Pull(Chance.Pick(positions), time);
            yield return time;
            Pull(new(1, RestHeight), BackTime);
            // The way back takes 0.4 of these 0.5 seconds, which leaves 0.1 at rest.
            yield return Pause;
        }
    }

    void Pull(Vector2 pose, float time)
    {
        foreach (var cord in strings) Tweens.ScaleTo(cord, new() { Y = pose.X, Time = time, Ease = Ease.Linear, Owner = this });
        foreach (var figure in mobiles) Tweens.MoveTo(figure, new() { Y = pose.Y, Time = time, Ease = Ease.Linear, Local = true, Owner = this });
    }
}
