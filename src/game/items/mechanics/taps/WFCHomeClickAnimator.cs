namespace Wrenfold.Custom;

/// <summary>Each tap leads to the next state of its animator. The first is how it looks before anybody has tapped.</summary>
public sealed class WFCHomeClickAnimator : TapReaction
{
    public List<string> state = [];
    public int index;

    readonly WorkLock untouchable;
    AnimatorComponent? animator;

    public WFCHomeClickAnimator() => untouchable = new(this);

    protected override void Started()
    {
        Fill(out animator);
        Resume();
    }

    /// <summary>An animator that was out of view begins anew.</summary>
    protected override void SwitchedOn() => Resume();

    void Resume()
    {
        if (index > 0 && index < state.Count) animator.Live()?.Play(state[index]);
    }

    protected override void Tapped(Vector2 position)
    {
        if (animator.Live() == null || state.Count == 0) return;
        index = index + 1 < state.Count ? index + 1 : 0;
        animator!.Play(state[index]);
    }

    /// <summary>For the events of clips: nobody can touch it from one of them to the next.</summary>
    public void SetCollider()
    {
        if (untouchable.Busy) untouchable.Release();
        else untouchable.Take([.. Object.AllBelow<Collider>()]);
    }
}
