/*
 * Finds components in scenes or below an object, and offers list helpers for shuffling and for
 * runs of equal entries. The component searches include inactive objects, and those without a
 * scene argument differ in reach: the plain FindAllComponentsOfType covers all scenes,
 * FindComponent and the GetAll methods only the active one. The binary searches need a list
 * already sorted by the same comparer.
 */
namespace Wrenfold.Core;

public static partial class WFUtilities
{
    static readonly Random rng = new();

    public static List<T> FindAllComponentsOfType<T>() where T : class => FindAllComponentsOfType<T>(fromAllScenes: true);

    /// <summary>All of a class, hidden or not, in the active scene or in every loaded one.</summary>
    public static List<T> FindAllComponentsOfType<T>(bool fromAllScenes) where T : class =>
        fromAllScenes ? Scenes.All<T>(inactiveToo: true) : FindAllComponentsOfType<T>(Scenes.Active);

    public static List<T> FindAllComponentsOfType<T>(Scene scene) where T : class
    {
        var found = new List<T>();
        Scenes.All(scene, found, inactiveToo: true);
        return found;
    }

    public static T[] FindAllComponentsOfTypeRecursive<T>(SceneObject parent, Predicate<T>? predicate = null) where T : class
    {
        var found = parent.AllBelow<T>(inactiveToo: true);
        // The predicate names what stays, hence the negation.
        if (predicate != null) found.RemoveAll(one => !predicate(one));
        return [.. found];
    }

    public static T? FindComponent<T>() where T : class => FindComponentOfType<T>(Scenes.Active);

    /// <summary>
    /// Collects every match before testing, whereas the overload without a predicate stops at the
    /// first hit.
    /// </summary>
    public static T? FindComponent<T>(Predicate<T> predicate) where T : class => FindAllComponentsOfType<T>(Scenes.Active).Find(predicate);

    public static T? FindComponentOfType<T>(Scene scene) where T : class
    {
        foreach (var top in scene.Tops)
            if (top.Object.FirstBelow<T>(inactiveToo: true) is { } found) return found;
        return null;
    }

    /// <summary>
    /// The list is complete before the first call, so whatever the callback adds to the scene is
    /// not visited.
    /// </summary>
    public static void LoopTrough<T>(Scene scene, Action<T> callback) where T : class => FindAllComponentsOfType<T>(scene).ForEach(callback);

    public static List<Transform> GetAllSceneObjects() => FindAllComponentsOfType<Transform>(Scenes.Active);

    public static List<Component> GetAllComponents() => FindAllComponentsOfType<Component>(Scenes.Active);

    /// <summary>Shuffles in place; the same seed gives the same order every time.</summary>
    public static void Shuffle<T>(IList<T> list, int? seed = null)
    {
        var random = seed is { } value ? new Random(value) : rng;
        for (var left = list.Count; left > 1;)
        {
            // Next gets the old count and left then becomes the last open index: with three
            // entries, at is 0 to 2 and swaps with index 2, then 0 to 1 with index 1.
            var at = random.Next(left--);
            (list[at], list[left]) = (list[left], list[at]);
        }
    }

    /// <summary>All entries of a sorted list that compare equal to the element: the one found, those before it, those after it.</summary>
    public static List<T> BinarySearchRange<T>(List<T> list, T element, IComparer<T> comparer)
    {
        var found = new List<T>();
        var at = list.BinarySearch(element, comparer);
        if (at < 0) return found;
        found.Add(list[at]);
        // The result is not in list order: if equals fill 2 to 5 and the search lands on 3, it is
        // 3, 2, 4, 5.
        for (var i = at - 1; i >= 0 && comparer.Compare(list[i], element) == 0; i--) found.Add(list[i]);
        for (var i = at + 1; i < list.Count && comparer.Compare(list[i], element) == 0; i++) found.Add(list[i]);
        return found;
    }

    public static void BinarySearchRemove<T>(List<T> list, T element, IComparer<T> comparer, Predicate<T>? shouldRemove = null, bool breakAtFirst = false)
    {
        var at = list.BinarySearch(element, comparer);
        if (at < 0) return;
        while (at > 0 && comparer.Compare(list[at - 1], element) == 0) at--;
        // Starts at the first of the equal entries, since the search may land on any of them.
        while (at < list.Count && comparer.Compare(list[at], element) == 0)
        {
            if (shouldRemove != null && !shouldRemove(list[at]))
            {
                at++;
                continue;
            }
            // The next entry slides into this index, so at only advances past entries that are
            // kept.
            list.RemoveAt(at);
            if (breakAtFirst) return;
        }
    }
}
