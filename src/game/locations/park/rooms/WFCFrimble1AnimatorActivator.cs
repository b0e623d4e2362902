namespace Wrenfold.Custom;

/// <summary>Lets several animators go on, or stops them where they are.</summary>
public sealed class WFCFrimble1AnimatorActivator : WFBehaviour
{
    public AnimatorComponent[] animators = [];

    public void EnableAnimators() => Set(true);

    public void DisableAnimators() => Set(false);

    void Set(bool on)
    {
        foreach (var animator in animators)
            if (animator.Live() != null) animator.Enabled = on;
    }
}
