namespace Wrenfold.Custom;

/// <summary>A snail that wakes up when it is tapped, and crawls to its other place.</summary>
public sealed class WFCSnail : WFBehaviour
{
    const float Speed = 0.25f;

    /// <summary>How far to the right its other place lies.</summary>
    public float moveAmount = 1;
    public SoundClip? tapSound, crawlingSound;

    /// <summary>It is at the other one, or on the way there.</summary>
    [Stored] bool isAway;

    WFClickableObject? clickable;
    AnimatorComponent? animator;
    OwnedSound? crawling;
    float home;

    protected override void Started()
    {
        Fill(out animator);
        crawling = new(this, crawlingSound, loop: true);
        home = LocalPositionX - (isAway ? moveAmount : 0);
        if (FillFromCildren(out clickable)) Touches.Hear(this, clickable, up: Wake);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void Wake(object sender, Vector2 position)
    {
        isAway = !isAway;
        WFSoundManager.Instance?.Play(tapSound, is3D: true, target: Transform);
        crawling?.Set(true);
        Scale = new(isAway ? -1 : 1, 1);
        animator.Live()?.Play("snail_wake_up");
        Tweens.MoveTo(Object, new() { X = home + (isAway ? moveAmount : 0), Speed = Speed, Ease = Ease.Linear, Local = true, Owner = this, Then = StopAnimation });
    }

    public void StopAnimation()
    {
        crawling?.Stop();
        animator.Live()?.Play("snail_sleep");
    }
}
