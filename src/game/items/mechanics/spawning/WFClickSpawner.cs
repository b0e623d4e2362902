namespace Wrenfold.Extensions;

/// <summary>Each press brings out one more thing, as a rule right into the hand: fruit from a bowl, tickets from a machine.</summary>
public class WFClickSpawner : WFSpawnerBase
{
    /// <summary>The finger that pressed holds the new thing.</summary>
    public bool generateInPointer;

    /// <summary>Where things come out: here, if nothing is said.</summary>
    public Transform? spawnTarget;

    /// <summary>How many may still come out; -1 for any number.</summary>
    public short itemsLeft = -1;
    public bool canSpawn = true;

    float oldTime;
    Vector2 wantedAt;
    WFClickableObject? clickableObject;

    /// <summary>Takes its own things back.</summary>
    WFSocket? placeBackSocket;

    public WFClickSpawner() => TimeBetweenSpawnsEnd = 1;

    public WFDraggableObject? SpawnedDraggable { get; private set; }

    /// <summary>Chooses among what waits, by the place of the press.</summary>
    internal Func<List<SceneObject>, Vector2, SceneObject?>? Choice { get; set; }

    protected override void Created()
    {
        if (spawnTarget.Live() == null) spawnTarget = Transform;
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        if (Fill(out clickableObject))
        {
            Touches.Hear(this, clickableObject, down: Press);
            // It is taken like any thing: a quick pull brings it along, and does not pan.
            if (generateInPointer) clickableObject.actAsBackground = false;
        }
        if (!Fill(out placeBackSocket)) return;
        // It is never full, and shares its area with the button.
        placeBackSocket.ignoreWhenFull = false;
        placeBackSocket.draggableIgnoreInterogations += IsStranger;
        Sockets.Hear(this, placeBackSocket, PutBack);
    }

    void Press(object sender, Vector2 position)
    {
        if (Clock.Now < oldTime) return;
        if (spawnAfterOldDestroyed && WFPoolManager.Instance?.GetObject(lastSpawned) == null) return;
        if (GenerateItem(position)) oldTime = Clock.Now + Chance.Float(TimeBetweenSpawnsStart, TimeBetweenSpawnsEnd);
    }

    public override bool GenerateItem(Vector2 position) => Generate(position, generateInPointer);

    public bool GenerateNewItemOffseted(float offsetX, float offsetY) => GenerateItem(WorldPosition + new Vector2(offsetX, offsetY));

    /// <summary>It falls from where it comes out.</summary>
    public bool GenerateNewItemOffsetedAndDrop(float offsetX, float offsetY)
    {
        if (!Generate(WorldPosition + new Vector2(offsetX, offsetY), intoHand: false)) return false;
        SpawnedDraggable!.BeginDrop();
        return true;
    }

    bool Generate(Vector2 position, bool intoHand)
    {
        wantedAt = position;
        if (!canSpawn || itemsLeft == 0 || spawnTarget.Live() is not { } target || TakeOut(target, out var left) is not { } item) return false;
        SpawnedDraggable = item;
        item.isFresh = true;
        item.LocalPosition = Vector2.Zero;
        if (target != Transform && target.Object.First<WFSocket>() is { } socket) PutInto(socket, item, playSound: true);
        SortAsContentSays(item);
        if (intoHand) GiveToFinger(item, position);
        if (itemsLeft > 0) itemsLeft--;
        Finish(item, left);
        return true;
    }

    private protected override SceneObject Next(List<SceneObject> waiting) => Choice?.Invoke(waiting, wantedAt) ?? base.Next(waiting);

    void GiveToFinger(WFDraggableObject item, Vector2 position)
    {
        item.IgnoreThisTap();
        item.source = Object.First<Collider>();
        WFCameraManager.Instance?.SetDraggable(clickableObject, item, position);
        // A slice that is let go right there comes before its pizza.
        if (Object.FirstAbove<WFDraggableObject>() != null) item.IgnoreSamePositionCheck();
        // The finger may have lifted already.
        if (!item.IsMoving && !item.HaveASocketParent()) item.BeginDrop();
    }

    /// <summary>Allows some more. What has no limit keeps none.</summary>
    public void Refill(int bonus)
    {
        if (itemsLeft != -1) itemsLeft = Math.Max((short)-1, (short)(itemsLeft + bonus));
    }

    bool IsStranger(WFDraggableObject draggable, Vector2 position) => !WFUtilities.GetIdentifier(draggable, out var identifier) || !Owns(identifier.ID);

    static void PutBack(object sender, WFDraggableObject draggable) => draggable.DestroyMe();
}
