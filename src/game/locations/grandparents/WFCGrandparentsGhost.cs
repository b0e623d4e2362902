/*
 * A touch shakes the object and, unless cooldown is set, swaps its idle animation for "Default",
 * sends out ghostAnim and starts the looped laugh. Two separate timed calls then end this:
 * SetActiveFalse puts the flying figure and the laugh away after disableTime, and EnableAnimator
 * lets touches count again after cooldownSec. Rest runs both at once, at the start and as the
 * SaveCare settle step.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>A ghost that peeps out of its hiding place. Touched, it flies a round and laughs, and needs a rest then.</summary>
public sealed class WFCGrandparentsGhost : WFInteractive
{
    static readonly Vector3 wriggle = new(0.15f, 0.15f, 0);

    public string animName = "";
    public SceneObject? ghostAnim;
    public float disableTime;
    public SoundClip? ghostLaugh;
    [Unsaved] public bool cooldown;
    public int cooldownSec;

    OwnedSound? ghostLaughAc;

    protected override void Started()
    {
        // Made before Rest, whose SetActiveFalse stops this sound without a null check.
        ghostLaughAc = new(this, ghostLaugh, loop: true);
        SaveCare.Of(this).Settle(Rest);
        Rest();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        // It wriggles also while it rests.
        Tweens.ShakeScale(Object, new() { To = wriggle, Time = 0.5f, Owner = this });
        if (cooldown) return;
        // If disableTime is longer than cooldownSec, the last SetActiveFalse is still pending here
        // and would cut the new flight short.
        CancelCalls();
        Object.First<AnimatorComponent>()?.Play("Default");
        cooldown = true;
        CallLater(nameof(EnableAnimator), cooldownSec);
        if (ghostAnim.Live() is { } flying)
        {
            flying.Active = true;
            flying.First<AnimatorComponent>()?.Play(animName, 0);
        }
        ghostLaughAc!.Play();
        CallLater(nameof(SetActiveFalse), disableTime);
    }

    public void SetActiveFalse()
    {
        ghostAnim.Live()?.Active = false;
        ghostLaughAc!.Stop();
    }

    public void EnableAnimator()
    {
        cooldown = false;
        Object.First<AnimatorComponent>()?.Play("ghostHead");
    }

    void Rest()
    {
        Glide.Finish(this);
        CancelCalls();
        SetActiveFalse();
        EnableAnimator();
    }
}
