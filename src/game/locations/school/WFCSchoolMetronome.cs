/*
 * Swings an arm and loops a ticking sound, both switched by Set. A tap calls Set with the opposite
 * of isOn; the arm then glides to one end, and only on arrival does StartLoopTween begin the swing
 * between both ends. SaveCare is given Rest to still everything, and a callback that starts again
 * if isOn is set.
 */
namespace Wrenfold.Custom;

/// <summary>Keeps the beat until it is tapped again.</summary>
public sealed class WFCSchoolMetronome : WFBehaviour
{
    const float FirstAngle = -34.992f, OtherAngle = 34.848f, FirstTime = 0.4f, BeatTime = 1.3f;

    public SceneObject? movingThing;
    public SoundClip? soundLoop;

    [Unsaved] public bool isOn;
    readonly WorkLock busy;
    OwnedSound? ticking;

    public WFCSchoolMetronome() => busy = new(this);

    protected override void Started()
    {
        ticking = new(this, soundLoop, loop: true);
        Taps.Hear(this, Object.First<IInput>(), () => Set(!isOn));
        SaveCare.Of(this).Settle(Rest).Resume(() =>
        {
            if (isOn) Set(true);
        });
    }

    void Set(bool on)
    {
        isOn = on;
        ticking!.Set(isOn);
        busy.For(FirstTime, Object.First<BoxCollider>());
        if (isOn) Glide.Angle(this, movingThing!, FirstAngle, FirstTime, Ease.Linear, StartLoopTween);
        else Glide.Angle(this, movingThing!, 0, FirstTime, Ease.Linear);
    }

    public void StartLoopTween() => Tweens.RotateTo(movingThing!, new() { Owner = this, Z = OtherAngle, Time = BeatTime, Ease = Ease.Linear, Loop = Loop.BackAndForth, Local = true });

    /// <summary>Upright and silent, as on every morning.</summary>
    void Rest()
    {
        // isOn keeps its value here, because the Resume callback reads it to decide whether to
        // start again.
        ticking!.Stop();
        Glide.Stop(this);
        movingThing!.Transform.LocalAngles = Vector3.Zero;
    }
}
