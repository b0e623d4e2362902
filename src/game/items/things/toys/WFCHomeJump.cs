namespace Wrenfold.Custom.Home;

/// <summary>A trampoline. It throws up whatever lands on it, until a finger takes that away. When it is full, others fly off.</summary>
public sealed class WFCHomeJump : WFBehaviour
{
    const float Edge = 0.8f, Lean = 0.05f, AwayShare = 0.5f, SoundShare = 0.9f, Silent = 0.05f;
    const int Foremost = 32000;

    public event Action? OnAddObject;

    /// <summary>Its surface.</summary>
    public WFPlacementCollider? placement;

    /// <summary>Whoever is let go right before it was meant to jump.</summary>
    public WFSocket? front;

    /// <summary>How many jump at once.</summary>
    public int limit;
    public float power = 500, gravity = 2, linearDrag = 2;

    /// <summary>How long a jump sounds.</summary>
    public float duration = 1;
    public SoundClip? sound;
    public SpriteDisplay? spriteRenderer;
    public Sprite? defaultSprite, newSprite;
    public float spriteChangeDuration = 0.1f;

    /// <summary>Who jumps at the moment.</summary>
    [Unsaved] public List<WFDraggableObject> items = [];

    readonly OneRun sounding, sagging;
    OwnedSound? boing;
    float placementLength;

    public WFCHomeJump() => (sounding, sagging) = (new(this), new(this));

    protected override void Started()
    {
        boing = new(this, sound);
        ShowPicture(defaultSprite);
        if (placement.Live() is not { } surface) return;
        placementLength = surface.Collider.Bounds.Size.X;
        surface.OnCollision += HandleCollision;
        AtEnd(() => surface.OnCollision -= HandleCollision);
        Sockets.HearOver(this, front, drop: LiftOnto);
    }

    void LiftOnto(object sender, WFDraggableObject item, Vector2 position)
    {
        if (IsOver(item.WorldPositionX)) LiftOnto(item);
    }

    void LiftOnto(WFDraggableObject item)
    {
        const float above = 0.3f, rim = 0.1f;
        var mat = placement!.Collider.Bounds;
        var way = mat.Top + above - item.Physics.SupportBottom;
        if (way <= 0) return;
        item.WorldPosition = new(Math.Clamp(item.WorldPositionX, mat.Left + rim, mat.Right - rim), item.WorldPositionY + way);
        item.Fall();
    }

    protected override void Removed() => LetAllGo();

    /// <summary>Nobody jumps any more.</summary>
    internal void LetAllGo()
    {
        while (items.Count > 0) RemoveItem(items[^1]);
    }

    /// <summary>For one that can be carried: nobody hangs in the air overnight. They stand side by side, and jump on in the morning.</summary>
    internal void ComeToRest()
    {
        if (placement.Live() is not { Collider.Bounds: var mat } surface) return;
        // Who waited in the tray is back over the mat, and has not touched it yet.
        var jumpers = surface.Lying.Union(items)
            .Where(item => item.Live() is { IsMoving: false } && item.WorldPositionX > mat.Left && item.WorldPositionX < mat.Right)
            .OrderBy(static item => item.WorldPositionX).ToArray();
        for (var i = 0; i < jumpers.Length; i++)
        {
            var jumper = jumpers[i];
            jumper.Physics.Velocity = default;
            jumper.WorldPosition = new(surface.WorldPositionX + ((i + 0.5f) / jumpers.Length - 0.5f) * Edge * mat.Size.X, jumper.WorldPositionY + surface.WorldPositionY - jumper.Physics.SupportBottom);
        }
    }

    float DistancePlacementItem(float x) => MathF.Abs(x - placement!.WorldPositionX);

    bool IsOver(float x) => DistancePlacementItem(x) <= placementLength / 2;

    bool IsOnEdge(float x) => DistancePlacementItem(x) > placementLength / 2 * Edge;

    void HandleCollision(object sender, Contact collision)
    {
        if (collision.Object.First<WFDraggableObject>() is not { } item) return;
        // Thrown up beside the mat, it would be kept there by its end and jump in the air.
        if (!IsOver(item.WorldPositionX))
        {
            LiftOnto(item);
            return;
        }
        if (MathF.Abs(collision.Velocity.Y) > Silent) sounding.Start(PlayMySound());
        sagging.Start(ChangeMySprite());

        MakeLight(item);
        var outwards = item.WorldPositionX < placement!.WorldPositionX ? -1 : 1;
        var aside = IsOnEdge(item.WorldPositionX) ? -outwards : Chance.Value < 0.5f ? -1 : 1;
        var (right, up) = (item.Transform.Right * power, item.Transform.Up * power);
        var force = right * aside * Lean + up;
        if (!items.Contains(item) && !Join(item))
        {
            item.UpdateSorting(Foremost, SpriteLayer.S_DRAGGABLE);
            force += right * outwards * AwayShare;
        }
        item.Physics.AddForce(force, ForceMode.Push);
        Run(ComeDown(item));
    }

    /// <summary>Whoever flies off belongs to whatever lies below then. That begins when it touches the surface no more.</summary>
    static Steps ComeDown(WFDraggableObject item)
    {
        yield return Wait.Frame;
        if (item.Live() is { IsLoose: true, IsFalling: false }) item.Fall();
    }

    void MakeLight(WFDraggableObject item) => (item.Physics.Body.GravityScale, item.Physics.Body.Drag) = (gravity, linearDrag);

    bool Join(WFDraggableObject item)
    {
        // Who has jumped off makes room.
        for (var i = items.Count - 1; i >= 0; i--)
            if (items[i].Live() == null || !IsOver(items[i].WorldPositionX)) RemoveItem(items[i]);
        if (items.Count >= limit) return false;
        if (item.Object.First<Creature>() is { } somebody) somebody.OnBecameVisible += HandleBecameVisible;
        item.OnPointerDown += Draggable_OnPointerDown;
        items.Add(item);
        OnAddObject?.Invoke();
        return true;
    }

    void RemoveItem(WFDraggableObject item)
    {
        items.Remove(item);
        if (item.Live() == null) return;
        item.OnPointerDown -= Draggable_OnPointerDown;
        if (item.Object.First<Creature>() is { } somebody) somebody.OnBecameVisible -= HandleBecameVisible;
    }

    void Draggable_OnPointerDown(object sender, Vector2 position) => RemoveItem((WFDraggableObject)sender);

    /// <summary>Back from the tray, somebody who still stands over it jumps on.</summary>
    void HandleBecameVisible(object sender)
    {
        if (((Component)sender).Object.First<WFDraggableObject>() is not { } item) return;
        RemoveItem(item);
        if (!IsOver(item.WorldPositionX)) return;
        item.Physics.Kinematic = false;
        MakeLight(item);
    }

    Steps PlayMySound()
    {
        boing!.Play();
        yield return SoundShare * duration;
        boing.Stop();
    }

    Steps ChangeMySprite()
    {
        ShowPicture(newSprite);
        yield return spriteChangeDuration;
        ShowPicture(defaultSprite);
    }

    void ShowPicture(Sprite? picture)
    {
        if (spriteRenderer.Live() is { } mat && defaultSprite.Live() != null && newSprite.Live() != null) mat.Sprite = picture;
    }
}
