namespace Wrenfold.Core;

/// <summary>
/// What belongs to a piece of furniture itself. Whoever sits on it since yesterday, and whatever lies there, has effects and places
/// of its own.
/// <code>foreach (var shelf in Object.AllOwn&lt;WFSocket&gt;()) …</code>
/// </summary>
static class OwnParts
{
    /// <summary>The first one, depth first. Only what has none takes one of a guest.</summary>
    public static T? FirstOwn<T>(this SceneObject whole, bool inactiveToo = false) where T : class => Find<T>(whole, inactiveToo) ?? whole.FirstBelow<T>(inactiveToo);

    public static List<T> AllOwn<T>(this SceneObject whole, bool inactiveToo = false) where T : Component
    {
        var carried = whole.FirstAbove<WFDraggableObject>();
        return whole.AllBelow<T>(inactiveToo).FindAll(part => part.Object.FirstAbove<WFDraggableObject>() == carried);
    }

    static T? Find<T>(SceneObject part, bool inactiveToo) where T : class
    {
        if (!part.Active && !inactiveToo) return null;
        if (part.First<T>() is { } here) return here;
        foreach (var child in part.Transform.Children)
            if (!child.Object.Has<WFDraggableObject>() && Find<T>(child.Object, inactiveToo) is { } found) return found;
        return null;
    }
}
