namespace Wrenfold.Custom;

/// <summary>A menu in pictures, whose pages are its children. Whatever a child points at is served at the truck, if there is room.</summary>
public sealed class WFCStoresFoodTruckSpawners : WFBehaviour
{
    static readonly Vector3 away = new(0, 9999, 0);

    /// <summary>The pictures. Each has its supply below it.</summary>
    public List<WFClickableObject> clickables = [];
    public WFClickableObject? leftArrow, rightArrow;

    /// <summary>Where things are served, the best place first.</summary>
    public Transform[] spawnTargets = [];

    /// <summary>The place that was found last; their number if none was free.</summary>
    public int lastSpawnIndex;

    /// <summary>The page that shows.</summary>
    public int index;

    protected override void Started()
    {
        foreach (var picture in clickables) Taps.Hear(this, picture, () => Order(picture));
        Taps.Hear(this, leftArrow, () => ShowPage(new Ring(Transform.Children.Count).Previous(index)));
        Taps.Hear(this, rightArrow, () => ShowPage(new Ring(Transform.Children.Count).Next(index)));
        ShowPage(index);
    }

    public void ShowPage(int pageIndex)
    {
        index = pageIndex;
        for (var page = 0; page < Transform.Children.Count; page++) Transform.Children[page].LocalPosition = page == pageIndex ? Vector3.Zero : away;
    }

    public Transform? GetSpawnTarget()
    {
        lastSpawnIndex = Array.FindIndex(spawnTargets, static place => place.Live() != null && IsFree(place));
        if (lastSpawnIndex >= 0) return spawnTargets[lastSpawnIndex];
        lastSpawnIndex = spawnTargets.Length;
        return null;
    }

    /// <summary>Nothing is served behind a closed hatch.</summary>
    static bool IsFree(Transform place) => place.Object.First<WFSocket>() is { } socket
        ? socket.Works && socket.Count < socket.maxAcceptedItems
        : place.Children.Count == 0;

    void Order(WFClickableObject picture)
    {
        if (picture.Object.FirstBelow<WFClickSpawner>() is not { } kitchen || GetSpawnTarget() is not { } place || !kitchen.GenerateNewItem()) return;
        place.Object.First<WFSocket>()?.Receive(kitchen.SpawnedDraggable!);
    }
}
