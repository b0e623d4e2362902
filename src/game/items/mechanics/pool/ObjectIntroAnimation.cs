namespace Wrenfold.Extensions;

/// <summary>What went back to its first place stays away for a while, and then grows there, ever faster.</summary>
sealed class ObjectIntroAnimation
{
    const float startOffsetTime = 30;
    static readonly Vector2 tiny = new(1e-4f);

    /// <summary>Nobody can pick up what cannot be seen, nor put anything into it.</summary>
    readonly Hold hold = new();

    /// <summary>Pictures beside those that grow, such as the key of a duck and the notes of a radio.</summary>
    readonly List<Display> hidden = [];

    /// <summary>Music that plays on, such as that of a radio.</summary>
    readonly List<SoundSource> muted = [];
    float instanceCreationTime, speed;
    bool isBack;

    internal ObjectIntroAnimation(WFDraggableObject draggable)
    {
        Draggable = draggable;
        HoldTouch();
        Begin();
    }

    void HoldTouch()
    {
        var body = Draggable.Physics.SupportCollider;
        foreach (var touched in Draggable.Object.AllBelow<Collider>())
            if (touched != body) hold.Take(touched);
    }

    internal WFDraggableObject Draggable { get; }

    internal void Begin()
    {
        (instanceCreationTime, speed, isBack) = (Clock.Now, 0, false);
        if (Draggable.Sprites is not { } sprites) return;
        sprites.Scale = tiny;
        sprites.Active = false;
        foreach (var picture in Draggable.Object.AllBelow<Display>())
        {
            // The crumbs of the last bite still fall.
            if (!picture.Enabled || picture.Object.First<ParticleEffect>() is { Loops: false }) continue;
            picture.Enabled = false;
            hidden.Add(picture);
        }
        foreach (var sound in Draggable.Object.AllBelow<SoundSource>())
        {
            if (!sound.Loop || sound.IsMuted) continue;
            sound.IsMuted = true;
            muted.Add(sound);
        }
    }

    /// <summary>True when it is over.</summary>
    internal bool UpdateAnimation()
    {
        if (Draggable.Live() == null || Draggable.Sprites is not { } sprites)
        {
            hold.Release();
            return true;
        }
        if (Clock.Now < instanceCreationTime + startOffsetTime)
        {
            sprites.Scale = tiny;
            return false;
        }
        if (!isBack && Draggable.IsHomeHeld) return false;
        TakePlace();
        speed += Clock.FrameTime * 0.5f;
        sprites.Scale = Maths.StepTo(sprites.Scale, Draggable.RestScale, speed);
        if (sprites.Scale != Draggable.RestScale) return false;
        Complete();
        return true;
    }

    /// <summary>Until then others may lie there.</summary>
    void TakePlace()
    {
        if (isBack) return;
        isBack = true;
        hold.Release();
        // From here on its place decides whether it is seen: a lid may lie on that.
        if (Draggable.Sprites is { } sprites) sprites.Active = true;
        Draggable.ResetToInitialPosition(true);
        if (Draggable.Object.First<WFEStackable>()?.JoinPileBelow() != true) Draggable.LieBesideWhatCame();
        HoldTouch();
    }

    internal void Complete()
    {
        if (Draggable.Live() != null) TakePlace();
        hold.Release();
        foreach (var picture in hidden)
            if (picture.Live() != null) picture.Enabled = true;
        hidden.Clear();
        foreach (var sound in muted)
            if (sound.Live() != null) sound.IsMuted = false;
        muted.Clear();
        if (Draggable.Live() is not { Sprites: { } sprites } thing) return;
        sprites.Scale = thing.RestScale;
        if (thing.recalcCollider) thing.Physics.UpdateDragCollider(true, true);
    }
}
