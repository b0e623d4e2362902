namespace Wrenfold.Extensions;

/// <summary>
/// Hands out things that wait below its pool, and takes them back when they leave play, wherever that was. Nothing is made
/// from a template: what it has is all there is.
/// </summary>
public abstract class WFSpawnerBase : WFBehaviour
{
    public event DelegateDraggable? OnDraggableSpawned;
    public event DelegateObject? OnDraggableAdded;
    public event Delegate? OnRanOutOfItems;
    public event Delegate? OnHaveItemsAgain;

    /// <summary>The things that wait are its children. Without one it is the first child.</summary>
    public Transform? poolTransform;

    /// <summary>The identities of all its things. Without any these are what waits in the beginning.</summary>
    public int[] templatesToSpawn = [];

    /// <summary>Any of them comes next, not the first one.</summary>
    public bool randomItem;

    /// <summary>The shortest and the longest pause after a thing came out.</summary>
    public float TimeBetweenSpawnsStart, TimeBetweenSpawnsEnd;

    /// <summary>The next one comes when the last one is back.</summary>
    public bool spawnAfterOldDestroyed;

    /// <summary>The identity of the last thing that came out; -1 for none.</summary>
    public int lastSpawned = -1;

    /// <summary>How a new thing is sorted, unless the spawner is part of a set of pictures.</summary>
    public SpriteLayer layer;
    public int sortOrder;

    /// <summary>What waits, while one of them is chosen.</summary>
    readonly List<SceneObject> waiting = [];
    int availItemsCount = -1;

    /// <summary>How many things can be handed out.</summary>
    public int AvailItemsCount
    {
        get
        {
            if (availItemsCount == -1) availItemsCount = FindWaiting();
            return availItemsCount;
        }
        protected set
        {
            if (value >= 1 && availItemsCount == 0) OnHaveItemsAgain?.Invoke(this);
            if (value == 0 && availItemsCount != 0) OnRanOutOfItems?.Invoke(this);
            availItemsCount = value;
        }
    }

    /// <summary>Before its things come to rest: they wait out of the room.</summary>
    protected override int Rank => 2;

    protected override void Created()
    {
        WFSharing.Instance.StartListenLoadObjectFromRestore(HandleCreatedObject);
        WFPoolManager.Instance?.StartListenToDestroy(HandleDestroyObject);
        SetupPooling();
    }

    protected override void Started()
    {
        if (templatesToSpawn.Length == 0) Log.Error("There are no items to pool from!", this);
        else if (lastSpawned == -1) lastSpawned = templatesToSpawn[0];
        TimeBetweenSpawnsStart = MathF.Min(TimeBetweenSpawnsStart, TimeBetweenSpawnsEnd);
        if (poolTransform.Live() is not { } pool) return;
        // All at once: one by one they would look as if they vanished from the room, and leave puffs.
        pool.Object.Active = false;
        foreach (var child in pool.Children) child.Object.Active = false;
    }

    protected override void Removed()
    {
        WFSharing.Instance.StopListenLoadObjectFromRestore(HandleCreatedObject);
        WFPoolManager.Instance?.StopListenToDestroy(HandleDestroyObject);
    }

    void SetupPooling()
    {
        if (poolTransform.Live() == null && Transform.Children.Count > 0) poolTransform = Transform.Children[0];
        if (poolTransform.Live() is not { } pool)
        {
            Log.Error("templatesTransform could not be auttomaticaly assigned", this);
            return;
        }
        // Its things are made and measured before they begin to wait. Those that waited last evening wait on.
        pool.Object.Active = true;
        var identities = new List<int>();
        foreach (var child in pool.Children)
        {
            if (WFUtilities.GetIdentifier(child) is not { } identifier) continue;
            identifier.EnsureRegistered();
            identities.Add(identifier.ID);
        }
        if (templatesToSpawn.Length == 0) templatesToSpawn = [.. identities];
    }

    /// <summary>Hands out one thing. False when there is none, or no place for it.</summary>
    /// <param name="position">Where the finger is, for a spawner that gives it the thing.</param>
    public abstract bool GenerateItem(Vector2 position);

    public bool GenerateNewItem() => GenerateItem(WorldPosition);

    public int GetAvailItems(List<SceneObject> found)
    {
        found.Clear();
        WFPoolManager.Instance?.GetObjectsFromList(found, templatesToSpawn);
        return found.Count;
    }

    public void ForceUpdateAvailItemsCount() => AvailItemsCount = GetAvailItems(waiting);

    /// <summary>What lies in the pool, else whatever of its things is out of play.</summary>
    int FindWaiting()
    {
        waiting.Clear();
        if (poolTransform.Live() is { } pool) WFPoolManager.Instance?.GetObjectsFromChild(waiting, templatesToSpawn, pool);
        return waiting.Count > 0 ? waiting.Count : GetAvailItems(waiting);
    }

    /// <summary>Brings one of the things that wait to a place; null when none waits.</summary>
    /// <param name="left">How many still wait.</param>
    protected WFDraggableObject? TakeOut(Transform target, out int left)
    {
        left = FindWaiting() - 1;
        if (left < 0 || !WFUtilities.Fill<WFDraggableObject>(Next(waiting), out var item)) return null;
        lastSpawned = (int)item;
        item.Active = true;
        // It may have been called back out of a shut locker, or from behind a brick.
        item.Sprites?.Active = true;
        WFUtilities.SetParent(item.Object, target.Object);
        item.CurrentPlacementParent = target.Object.First<WFPlacementCollider>();
        item.Physics.Kinematic = true;
        item.LocalPositionZ = 0;
        return item;
    }

    private protected virtual SceneObject Next(List<SceneObject> waiting) => waiting[randomItem ? Chance.Int(0, waiting.Count) : 0];

    /// <summary>Puts a thing into the socket at its place, if there is one and it fits. Where something else came first, it falls out.</summary>
    protected static void PutInto(WFSocket socket, WFDraggableObject item, bool playSound)
    {
        if (item.ContainsSocketTag(socket.socketTag) is not { } tag) Log.Info($"{socket.Transform} can not go in this socket because it dosen't have {socket.socketTag.name}", socket);
        else if (!socket.Receive(item, tag, playSound, null, false) && socket.IsFull && item.CurrentSocketParent != socket) item.BeginDrop();
    }

    /// <summary>The last step: tells everybody who shows or counts what is left.</summary>
    protected void Finish(WFDraggableObject item, int left)
    {
        AvailItemsCount = left;
        OnDraggableSpawned?.Invoke(this, item);
    }

    protected void SortAsContentSays(WFDraggableObject item)
    {
        if (Object.FirstAbove<WFSprites>() == null) item.UpdateSorting(sortOrder, layer);
    }

    /// <summary>Whether a thing stands in one of the places that are kept stocked.</summary>
    internal virtual bool Shows(WFDraggableObject thing) => false;

    internal bool Owns(int id) => Array.IndexOf(templatesToSpawn, id) >= 0;

    /// <summary>False when it was one of its own, which waits again now.</summary>
    bool HandleDestroyObject(WFBehaviour thing)
    {
        if (WFUtilities.GetIdentifier(thing) is not { } identifier)
        {
            Log.Info("Could not find identifier on ", thing);
            return true;
        }
        if (!Owns(identifier.ID)) return true;
        TakeBack(thing);
        return false;
    }

    /// <summary>One of its own left play in another place, and is home again.</summary>
    void HandleCreatedObject(WFShareItem item)
    {
        if (WFUtilities.GetIdentifier(item, out var identity) && Owns(identity.ID)) TakeBack(item);
    }

    void TakeBack(WFBehaviour thing)
    {
        if (poolTransform.Live() is not { } pool) return;
        var count = AvailItemsCount;
        thing.Active = false;
        // Whoever carried it off for a while finds something else in its place.
        if (WFUtilities.GetIdentifier(thing) is { ID: var id } && WFPoolManager.Instance?.GetObjectFromChild(id, pool) is { } other && other != thing.Object)
        {
            thing.Object.Remove();
            return;
        }
        WFUtilities.SetParent(thing.Object, pool.Object);
        AvailItemsCount = count + 1;
        OnDraggableAdded?.Invoke(this, thing);
    }
}
