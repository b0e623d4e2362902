/*
 * A slice that lands in the toaster's socket calls StartAnimation, which takes hold of the slices
 * inside and plans PlayAnimation. The clip played there calls ChangeStates, which toasts them and
 * lets them go. A slice that leaves too early calls CancelAnimation instead.
 */
namespace Wrenfold.Extensions;

/// <summary>Holds its slices until they are done, and lets them pop up together.</summary>
public sealed class WFEToaster : WFBehaviour
{
    const float ToastTime = 5;

    public SoundClip? toasterOn, toasterOff;

    /// <summary>How they pop. Its clip calls <see cref="ChangeStates"/>.</summary>
    public string animName = "";

    readonly Hold inside = new();
    AnimatorComponent? am;

    protected override void Started()
    {
        am = Object.First<AnimatorComponent>();
        SaveCare.Of(this).Settle(Finish);
    }

    protected override void Removed() => inside.Release();

    public void StartAnimation()
    {
        // Each new slice starts the wait again for all: one put in 3 seconds after the first makes
        // both pop 8 seconds after the first.
        CancelCalls(nameof(PlayAnimation));
        inside.Release();
        foreach (var slice in Object.AllBelow<WFEToast>())
            if (slice.Object.First<WFPhysics>()?.DraggableCollider is { } touched) inside.Take(touched);
        CallLater(nameof(PlayAnimation), ToastTime);
    }

    public void CancelAnimation()
    {
        CancelCalls(nameof(PlayAnimation));
        inside.Release();
    }

    public void PlayAnimation()
    {
        am.Live()?.Play(animName, 0);
        WFSoundManager.Instance?.Play(toasterOn, is3D: true, target: Transform);
    }

    public void ChangeStates()
    {
        foreach (var slice in Object.AllBelow<WFEToast>()) slice.ChangeSprites();
        inside.Release();
    }

    /// <summary>Nobody waits for toast overnight.</summary>
    void Finish()
    {
        CancelCalls(nameof(PlayAnimation));
        // The hold is on from StartAnimation until ChangeStates or a cancel, so it tells whether
        // slices still wait, even when the clip has begun.
        if (inside.IsOn) ChangeStates();
    }

    public void PlayOffSound() { }
}
