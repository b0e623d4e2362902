namespace Wrenfold.Custom;

/// <summary>The slices of a cake wait in a spawner among its pictures. Five of them make it whole.</summary>
public static class CakeSlices
{
    public const int Whole = 5;

    /// <summary>Its own, and not that of a cake that stands on it. None for what is no cake.</summary>
    public static WFClickSpawner? Of(SceneObject cake)
    {
        if (cake.Transform.Children is not [var pictures, ..]) return null;
        foreach (var part in pictures.Children)
            if (part.Object.First<WFClickSpawner>() is { } slices) return slices;
        return null;
    }

    public static bool IsWhole(WFClickSpawner slices) => slices.itemsLeft == Whole;

    public static bool AreHome(WFClickSpawner? slices) => slices?.poolTransform.Live()?.Children.Count == Whole;

    /// <summary>The cake that a spawner hands out next: one that was eaten would call its slices out of the guests' hands.</summary>
    public static SceneObject? NextWhole(List<SceneObject> waiting) => waiting.Find(static cake => AreHome(Of(cake)));

    /// <summary>Brings back all that lie about, and the cake is whole again. Some may be in another place: then it is not.</summary>
    public static bool CallHome(WFClickSpawner slices)
    {
        foreach (var slice in WFPoolManager.Instance!.InPlay(slices.templatesToSpawn).ToArray()) slice.DestroyMe();
        if (!AreHome(slices)) return false;
        slices.itemsLeft = Whole;
        slices.ForceUpdateAvailItemsCount();
        slices.Object.First<WFESpawnerContentDisplay>()?.Refresh();
        return true;
    }

    /// <summary>A cake whose slices are in another place waits for them out of sight.</summary>
    /// <param name="parked">All that wait with its keeper already.</param>
    public static WFDraggableObject[] Park(WFDraggableObject cake, WFSocket place, WFBehaviour keeper, WFDraggableObject[] parked)
    {
        place.Remove(cake);
        WFUtilities.SetParent(cake.Object, keeper.Object);
        cake.Active = false;
        return [.. parked, cake];
    }

    /// <summary>Those that are whole by now go back to where they come from. Answers who still waits.</summary>
    public static WFDraggableObject[] SendWholeHome(WFDraggableObject[] parked)
    {
        var known = Array.FindAll(parked, static cake => cake.Live() != null);
        var whole = Array.FindAll(known, static cake => AreHome(Of(cake.Object)));
        foreach (var cake in whole)
        {
            cake.Active = true;
            cake.DestroyMe();
        }
        return [.. known.Except(whole)];
    }
}
