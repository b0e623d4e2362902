/*
 * Tweens the object's scale between scalefrom and scaleto, in either direction, and raises
 * onScaled when a run is through. isPlaying is set for the length of a run and lets
 * StopAnimationScale return early when none is under way.
 */
namespace Wrenfold.Custom;

/// <summary>Grows into view, or shrinks out of it.</summary>
public sealed class WFCFrimble1SpawnAnimation : WFBehaviour
{
    const string scaleAnimationName = "scale";

    public event Delegate? onScaled;

    public Vector3 scalefrom, scaleto;
    public float time;
    public Ease easetype = Ease.Linear;
    bool isPlaying;

    public void PlayAnimationScale() => PlayAnimationScale(scalefrom, scaleto, time, easetype);

    public void PlayAnimationScaleReverse() => PlayAnimationScale(scaleto, scalefrom, time, easetype);

    public void PlayAnimationScale(Vector3 from, Vector3 to, float duration, Ease easing)
    {
        isPlaying = true;
        Transform.LocalScale = from;
        Tweens.ScaleTo(Object, new() { Name = scaleAnimationName, To = to, Time = duration, Ease = easing, Owner = this, Then = TriggerOnScaled });
    }

    public void StopAnimationScale()
    {
        if (!isPlaying) return;
        isPlaying = false;
        Tweens.Stop(Object, scaleAnimationName);
    }

    public void TriggerOnScaled()
    {
        // Cleared before the event, so a listener may start the next run without losing its flag.
        isPlaying = false;
        onScaled?.Invoke(this);
    }
}
