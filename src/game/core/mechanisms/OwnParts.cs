namespace Wrenfold.Core;

/// <summary>
/// What belongs to a piece of furniture itself. Whoever sits on it since yesterday, and whatever lies there, has effects and places
/// of its own.
/// <code>foreach (var shelf in Object.AllOwn&lt;WFSocket&gt;()) …</code>
/// </summary>
static class OwnParts
{
    /// <summary>The first one, depth first.</summary>
    public static T? FirstOwn<T>(this SceneObject part, bool inactiveToo = false) where T : class
    {
        if (!part.Active && !inactiveToo) return null;
        if (part.First<T>() is { } here) return here;
        foreach (var child in part.Transform.Children)
            if (!child.Object.Has<WFDraggableObject>() && child.Object.FirstOwn<T>(inactiveToo) is { } found) return found;
        return null;
    }

    public static List<T> AllOwn<T>(this SceneObject whole, bool inactiveToo = false) where T : Component
    {
        var carried = whole.FirstAbove<WFDraggableObject>();
        return whole.AllBelow<T>(inactiveToo).FindAll(part => part.Object.FirstAbove<WFDraggableObject>() == carried);
    }
}
