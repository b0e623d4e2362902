namespace Wrenfold.Core;

/// <summary>What a held tool works on.</summary>
public static class UnderTool
{
    static readonly List<Hit> hits = [];

    /// <summary>The nearest thing of a kind at a place, whatever else lies there. The tool itself hides nothing.</summary>
    public static T? Find<T>(SceneObject tool, Vector2 place) where T : class => Find(tool, place, static touched => touched.First<T>());

    public static T? Find<T>(SceneObject tool, Vector2 place, Func<SceneObject, T?> find) where T : class
    {
        Probe.Point(hits, place, PhysicsLayer.InteractiveMask);
        foreach (var hit in hits)
            if (hit.Collider!.Object is var touched && touched != tool && find(touched) is { } found) return found;
        return null;
    }
}
