namespace Wrenfold.Custom;

/// <summary>The animator of a figure that physics moves now and then.</summary>
[Record]
public sealed class Animations
{
    public AnimatorComponent? animator;
    public string stopStateName = "Stop", idleStateName = "Idle";

    public void PlayAnimation(string state) => animator.Live()?.Play(state);

    public void StopAnimator() => PlayAnimation(stopStateName);

    public void PlayAnimation_Idle() => PlayAnimation(idleStateName);
}
