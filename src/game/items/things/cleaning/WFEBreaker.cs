namespace Wrenfold.Extensions;

/// <summary>
/// Breaks when it is let go high enough over the floor. Its pieces lie there for a moment, or until they are swept up; then
/// it is whole again, and back in its place.
/// </summary>
public sealed class WFEBreaker : WFInteractive
{
    public enum BreakStatus : byte { None = 0, WillBreak = 1, Broken = 2 }

    const float FadeSpeed = 6;

    /// <summary>All that lie in pieces.</summary>
    static readonly List<WFEBreaker> broken = [];

    public event Delegate? OnBreak;

    /// <summary>The pieces. What has none never breaks.</summary>
    public Transform? breakObj;

    /// <summary>What was in it, spilled.</summary>
    public SpriteDisplay? liquidSprite;
    public SoundClip? breakSound;

    /// <summary>Soup is lost with its plate.</summary>
    public bool spawnEmpty = true;

    /// <summary>What lies in it is lost, or falls out. Otherwise it only breaks when it is empty.</summary>
    public bool destroySocketContent, discardSocketContent;

    /// <summary>How high over the floor it has to be let go.</summary>
    public float breakPoint = 5;

    /// <summary>How long the pieces lie there.</summary>
    public float destroyTime = 2;
    public Color breakColor;

    readonly WorkLock outOfReach;
    WFEStackable? stackable;
    WFDraggableObject? draggableObject;

    public WFEBreaker() => outOfReach = new(this);

    [Unsaved] public BreakStatus Status { get; set; }

    string FadeTag => "breakObj" + GetHashCode();

    /// <summary>Takes away the pieces that lie at a place.</summary>
    public static void SweepUp(Vector2 place)
    {
        foreach (var one in broken)
        {
            if (!Array.Exists(one.Pieces, piece => piece.Bounds.Contains(place))) continue;
            one.draggableObject!.DestroyMe();
            return;
        }
    }

    SpriteDisplay[] Pieces => breakObj.Live()?.Object.AllBelow<SpriteDisplay>(inactiveToo: true).ToArray() ?? [];

    protected override void SwitchedOn()
    {
        if (breakColor == Color.Clear) breakColor = Color.White;
        PaintPieces(1);
    }

    void PaintPieces(float alpha)
    {
        foreach (var piece in Pieces)
            piece.Color = (piece == liquidSprite ? piece.Color : breakColor).Faded(alpha);
    }

    protected override void Started()
    {
        if (!FillInteractiveObject(out draggableObject)) return;
        Things.Hear(this, draggableObject, gone: HandleDestroy);
        stackable = Object.First<WFEStackable>();
        if (breakObj.Live() is { } pieces) pieces.Object.Active = false;
        SaveCare.Of(this).Settle(ClearAway);
        if (Status == BreakStatus.Broken) DestroyItem();
    }

    protected override void Removed()
    {
        base.Removed();
        broken.Remove(this);
        TaggedRoutines.Stop(FadeTag);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        // Caught in the air.
        if (Status == BreakStatus.WillBreak) Status = BreakStatus.None;
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (draggableObject.Live() is not { } thing || Status == BreakStatus.Broken) return;
        var falls = thing.CurrentSocketParent == null && thing.Physics.PlacementHit(0) is { } surface
            && surface.Object.Layer == PhysicsLayer.L_FLOOR() && WorldPositionY - surface.WorldPositionY >= breakPoint;
        Status = falls ? BreakStatus.WillBreak : BreakStatus.None;
        if (falls) thing.dropSoundVolume = 0;
    }

    protected override void ContactBegan(Contact contact) => Land(contact.Other);

    /// <summary>What falls before another thing comes to rest on the floor without a blow.</summary>
    protected override void OnGroundPlaced(object sender, Collider collider) => Land(collider);

    void Land(Collider ground)
    {
        if (Status == BreakStatus.WillBreak && ground.Object.Layer == PhysicsLayer.L_FLOOR()) Break();
    }

    public void Break()
    {
        if (breakObj.Live() is not { } pieces || draggableObject.Live() is not { } thing || Status == BreakStatus.Broken) return;
        if (!LetGoOfContent())
        {
            Status = BreakStatus.None;
            thing.dropSoundVolume = 1;
            return;
        }
        if (stackable.Live() is { } pile) BreakStackable(pile);
        Status = BreakStatus.Broken;
        broken.Add(this);
        outOfReach.Take(thing.Physics.Body);
        WFSoundManager.Instance?.Play(breakSound);
        Spill();
        if (spawnEmpty) Object.FirstBelow<WFEPlate>()?.soupInstance.Live()?.Remove();
        if (thing.Sprites is { } look) look.Active = false;
        PaintPieces(1);
        pieces.Object.Active = true;
        OnBreak?.Invoke(this);
        CallLater(nameof(DestroyItem), destroyTime);
    }

    /// <summary>False when something stays in it.</summary>
    bool LetGoOfContent()
    {
        if (destroySocketContent)
        {
            foreach (var held in Object.AllBelow<WFDraggableObject>())
                if (held != draggableObject) held.DestroyMe();
        }
        else if (discardSocketContent)
        {
            foreach (var socket in Object.AllBelow<WFSocket>()) socket.DiscardAll();
        }
        else return Object.FirstOwn<WFSocket>() is not { Count: > 0 };
        return true;
    }

    /// <summary>What lay on it breaks around it.</summary>
    void BreakStackable(WFEStackable pile)
    {
        pile.canStack = false;
        foreach (var member in pile.stack.ToArray())
        {
            pile.UnStack(member);
            if (member.Object.First<WFEBreaker>() is not { } other) continue;
            other.WorldPosition = WorldPosition + new Vector2(Chance.Float(-0.3f, 0.3f), Chance.Float(-0.2f, -0.1f));
            other.Break();
        }
    }

    void Spill()
    {
        if (liquidSprite.Live() is not { } puddle) return;
        var drink = Object.First<WFELiquidItem>();
        puddle.Object.Active = Object.First<WFEFoodItem>() is { currentState: > 0 } != (drink is { IsEmpty: false });
        if (drink == null) return;
        puddle.Color = drink.color;
        puddle.Transform.LocalScale = new(drink.scale, 1, 1);
    }

    /// <summary>The pieces fade away.</summary>
    public void DestroyItem() => TaggedRoutines.Run(FadeTag, YDestroyItem());

    public Steps YDestroyItem()
    {
        for (var left = 1f; left > 0;)
        {
            left = Math.Max(0, left - FadeSpeed * Clock.FrameTime);
            PaintPieces(left);
            yield return Wait.Frame;
        }
        draggableObject!.DestroyMe();
    }

    void HandleDestroy(object sender) => Unbreak();

    public void Unbreak()
    {
        CancelCalls(nameof(DestroyItem));
        TaggedRoutines.Stop(FadeTag);
        broken.Remove(this);
        outOfReach.Release();
        Status = BreakStatus.None;
        if (stackable.Live() is { } pile) pile.canStack = true;
        if (draggableObject.Live() is not { } thing) return;
        thing.dropSoundVolume = 1;
        if (thing.Sprites is { } look) look.Active = true;
        if (breakObj.Live() is { } pieces) pieces.Object.Active = false;
    }

    /// <summary>No save finds it in pieces.</summary>
    void ClearAway()
    {
        if (Status == BreakStatus.Broken) draggableObject!.DestroyMe();
    }
}
