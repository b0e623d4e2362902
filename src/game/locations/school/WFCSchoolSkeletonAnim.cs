namespace Wrenfold.Custom;

/// <summary>A skeleton that sits still until it is tapped, and then dances in one of several ways.</summary>
public sealed class WFCSchoolSkeletonAnim : WFInteractive
{
    const float Pause = 0.5f;

    /// <summary>Its dances, each on an object of its own that is hidden at rest.</summary>
    public WFEObjectAnimation[] animations = [];
    public SoundClip[] sounds = [];

    readonly WorkLock busy;
    WFEObjectAnimation? dance;

    public WFCSchoolSkeletonAnim() => busy = new(this);

    protected override void Started()
    {
        foreach (var one in animations) FrameEnds.Hear(this, one, last: OnEndAnimReached, first: OnEndAnimReached);
        SaveCare.Of(this).Settle(SitStill);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (dance.Live() != null || animations.Length == 0) return;
        busy.Take(Object.First<BoxCollider>());
        dance = Chance.Pick(animations);
        SetStill(false);
        dance.Active = true;
        dance.PlayTheAnimation();
        if (sounds.Length > 0) WFSoundManager.Instance?.Play(Chance.Pick(sounds), is3D: true, target: Transform);
    }

    void OnEndAnimReached(object sender)
    {
        SitStill();
        busy.For(Pause, Object.First<BoxCollider>());
    }

    void SitStill()
    {
        busy.Release();
        if (dance.Live() is not { } last) return;
        dance = null;
        last.StandStill();
        last.Active = false;
        SetStill(true);
    }

    void SetStill(bool still) => Object.FirstBelow<SpriteDisplay>()!.Enabled = still;
}
