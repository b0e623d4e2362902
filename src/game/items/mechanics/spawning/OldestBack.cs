namespace Wrenfold.Extensions;

/// <summary>
/// Keeps a spawner from running dry: when the last thing has come out, the one that nobody has touched for longest goes back.
/// <code>_ = new OldestBack(this, spawner, spawnedList);</code>
/// </summary>
public sealed class OldestBack
{
    readonly WFSpawnerBase spawner;
    readonly List<int> numbers;

    /// <summary>What is out, the one touched last at the end.</summary>
    readonly List<WFDraggableObject> items = [];

    /// <param name="numbers">A saved list of the owner: with it the order is known the next day.</param>
    public OldestBack(WFBehaviour owner, WFSpawnerBase spawner, List<int> numbers)
    {
        (this.spawner, this.numbers) = (spawner, numbers);
        spawner.OnDraggableSpawned += Come;
        owner.AtEnd(() =>
        {
            spawner.OnDraggableSpawned -= Come;
            foreach (var item in items) Leave(item);
        });
        SaveCare.Of(owner).Refresh(FindYesterdays);
    }

    public IReadOnlyList<WFDraggableObject> Items => items;

    public void Add(WFDraggableObject item)
    {
        if (item.Live() == null || items.Contains(item)) return;
        items.Add(item);
        Note();
        item.OnDestroyEvent += Forget;
        item.OnPointerDown += Touch;
        item.OnPointerUp += Touch;
    }

    public void Remove(WFDraggableObject item)
    {
        Leave(item);
        items.Remove(item);
        Note();
    }

    void Leave(WFDraggableObject item)
    {
        item.OnDestroyEvent -= Forget;
        item.OnPointerDown -= Touch;
        item.OnPointerUp -= Touch;
    }

    /// <summary>What came out on earlier days goes back first.</summary>
    void FindYesterdays(bool isNew)
    {
        var order = numbers.ToArray();
        foreach (var thing in WFPoolManager.Instance!.InPlay(spawner.templatesToSpawn).OrderBy(thing => Array.IndexOf(order, (int)thing)).ToArray()) Add(thing);
        KeepOneWaiting();
    }

    void Come(object sender, WFDraggableObject item)
    {
        Add(item);
        KeepOneWaiting();
    }

    void Touch(object sender, Vector2 position)
    {
        if (sender is not WFDraggableObject item || !items.Remove(item)) return;
        items.Add(item);
        Note();
        KeepOneWaiting();
    }

    /// <summary>
    /// What came or was touched last stays out. So does what stands in the spawner's own places, or they would be emptied and filled
    /// for ever; as long as there is something in them, friends keep what they hold.
    /// </summary>
    void KeepOneWaiting()
    {
        if (items.Count < 2 || spawner.AvailItemsCount > 0) return;
        var others = items.GetRange(0, items.Count - 1);
        var isStocked = others.RemoveAll(spawner.Shows) > 0 || spawner.Shows(items[^1]);
        if ((isStocked ? Unheld(others) : Spare(others)) is not { } oldest) return;
        Remove(oldest);
        oldest.DestroyMe();
    }

    /// <summary>The first that nobody will miss. Out of a friend's hand, or with a child's work on it, it goes only when there is no other, out of a child's hand never.</summary>
    public static WFDraggableObject? Spare(List<WFDraggableObject> items) =>
        Unheld(items) ?? items.Find(static one => one.Live() is { IsMoving: false });

    /// <summary>
    /// What just lies about goes before what has its place somewhere, such as the cake on a party's table, and one of a pile
    /// before the lowest, which takes all others along.
    /// </summary>
    static WFDraggableObject? Unheld(List<WFDraggableObject> items) =>
        items.Find(static one => IsPlain(one) && !one.HaveASocketParent()) ?? items.Find(IsPlain) ?? items.Find(static one => IsFree(one) && CarriesNothing(one)) ?? items.Find(IsFree);

    static bool IsFree(WFDraggableObject one) => one.Live() is { IsMoving: false } && one.Object.FirstAbove<Creature>() == null;

    static bool CarriesNothing(WFDraggableObject one) => one.Object.AllBelow<WFDraggableObject>().Count <= 1;

    /// <summary>It lies about by itself: nobody holds it, it is part of nothing nor piled with others, and nothing was put on it.</summary>
    public static bool IsPlain(WFDraggableObject one) =>
        one.Live() is { IsMoving: false, CurrentSocketParent: not { Count: > 1 } } && one.Object.Parent?.FirstAbove<WFDraggableObject>() == null && CarriesNothing(one);

    void Forget(object sender) => Remove((WFDraggableObject)sender);

    void Note()
    {
        numbers.Clear();
        foreach (var item in items) numbers.Add((int)item);
    }
}
