namespace Wrenfold.Custom.Bakery;

/// <summary>Always offers one thing of a hidden store. Taken away, the next one comes; what leaves play waits there again.</summary>
public sealed class WFCCakesDecoratorSocket : WFSpawnerBase
{
    /// <summary>Above what waits.</summary>
    public SceneObject? pool;

    readonly OneRun waiting;
    WFSocket? _cakesSocket;

    public WFCCakesDecoratorSocket() => waiting = new(this);

    protected override void Created()
    {
        poolTransform = pool.Live()?.Transform;
        // A cake that was eaten yesterday hears of its slices today. Then it waits again.
        if (poolTransform.Live() is { } waiting)
            foreach (var thing in waiting.Children) thing.Object.Active = true;
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        if (!Fill(out _cakesSocket)) return;
        Sockets.Hear(this, _cakesSocket, leave: SpawnNext);
        OnDraggableAdded += SpawnBack;
        // The last one may have been in somebody's hand when the game was closed.
        if (!GenerateNewItem()) waiting.Start(SpawnWhenGone(null));
    }

    void SpawnNext(object sender, WFDraggableObject taken) => waiting.Start(SpawnWhenGone(taken));

    /// <summary>What was only lifted comes back to its place. When all are out, one that lies about returns; work of a child stays.</summary>
    Steps SpawnWhenGone(WFDraggableObject? taken)
    {
        do yield return Wait.Frame;
        while (taken.Live() is { IsMoving: true });
        if (_cakesSocket.Live() is not { Count: 0 }) yield break;
        if (AvailItemsCount > 0) SpawnCakeDecorator();
        else WFPoolManager.Instance!.InPlay(templatesToSpawn).FirstOrDefault(other => other != taken && OldestBack.IsPlain(other))?.DestroyMe();
    }

    void SpawnBack(object sender, WFBehaviour thing) => SpawnCakeDecorator();

    void SpawnCakeDecorator() => GenerateNewItem();

    private protected override SceneObject Next(List<SceneObject> waiting) => CakeSlices.NextWhole(waiting) ?? base.Next(waiting);

    public override bool GenerateItem(Vector2 position)
    {
        if (_cakesSocket.Live() is not { Count: 0 } place || TakeOut(Transform, out var left) is not { } item) return false;
        PutInto(place, item, playSound: false);
        SortAsContentSays(item);
        Finish(item, left);
        return true;
    }
}
