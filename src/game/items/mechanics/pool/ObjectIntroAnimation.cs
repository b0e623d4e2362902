namespace Wrenfold.Extensions;

/// <summary>What went back to its first place stays away for a while, and then grows there, ever faster.</summary>
sealed class ObjectIntroAnimation
{
    const float startOffsetTime = 30;
    static readonly Vector2 Tiny = new(1e-4f);

    /// <summary>Nobody can pick up what cannot be seen, nor put anything into it.</summary>
    readonly Hold hold = new();

    /// <summary>Pictures beside those that grow, such as the key of a duck.</summary>
    readonly List<SpriteDisplay> hidden = [];
    float instanceCreationTime, speed;

    internal ObjectIntroAnimation(WFDraggableObject draggable)
    {
        Draggable = draggable;
        var body = draggable.Physics.SupportCollider;
        foreach (var touched in draggable.Object.AllBelow<Collider>())
            if (touched != body) hold.Take(touched);
        Begin();
    }

    internal WFDraggableObject Draggable { get; }

    internal void Begin()
    {
        (instanceCreationTime, speed) = (Clock.Now, 0);
        if (Draggable.Sprites is not { } sprites) return;
        sprites.Scale = Tiny;
        sprites.Active = false;
        foreach (var picture in Draggable.Object.AllBelow<SpriteDisplay>())
        {
            if (!picture.Enabled) continue;
            picture.Enabled = false;
            hidden.Add(picture);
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
            sprites.Scale = Tiny;
            return false;
        }
        sprites.Active = true;
        speed += Clock.FrameTime * 0.5f;
        sprites.Scale = Maths.StepTo(sprites.Scale, Vector2.One, speed);
        if (sprites.Scale != Vector2.One) return false;
        Complete();
        return true;
    }

    internal void Complete()
    {
        hold.Release();
        foreach (var picture in hidden)
            if (picture.Live() != null) picture.Enabled = true;
        hidden.Clear();
        if (Draggable.Live() is not { Sprites: { } sprites } thing) return;
        sprites.Active = true;
        sprites.Scale = Vector2.One;
        if (thing.recalcCollider) thing.Physics.UpdateDragCollider(true, true);
    }
}
