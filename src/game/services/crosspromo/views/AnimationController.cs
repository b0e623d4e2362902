namespace CrossPromo;

/// <summary>Does one of several little things now and then.</summary>
public sealed class AnimationController : Behaviour
{
    public string[] idleAnimations = [];

    /// <summary>In seconds; at random it is longer or shorter by so much, the same all the time.</summary>
    public float animationInterval = 2, randomIntervalValue;
    public bool useSoftIntervalRandomiser;

    AnimatorComponent? anim;

    protected override void Started()
    {
        anim = Object.First<AnimatorComponent>();
        var interval = animationInterval + (useSoftIntervalRandomiser ? Chance.Float(-randomIntervalValue, randomIntervalValue) : 0);
        if (anim.Live() == null) Log.Error("No Animator Found!");
        else if (idleAnimations.Length > 0) CallEvery(nameof(ChooseRandomAnimation), interval, interval);
    }

    public void ChooseRandomAnimation() => ChooseSpecificAnimation(Chance.Pick(idleAnimations));

    public void ChooseSpecificAnimation(string trigger) => anim!.Trigger(trigger);
}
