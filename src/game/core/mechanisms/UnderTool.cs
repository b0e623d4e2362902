namespace Wrenfold.Core;

/// <summary>
/// What a held tool works on.
/// <code>if (UnderTool.Find&lt;WFEFire>(Object, position) is { } fire) fire.Extinguish();</code>
/// </summary>
public static class UnderTool
{
    static readonly List<Hit> hits = [];

    /// <summary>The foremost thing of a kind at a place. The tool itself hides nothing, nor does what is of another kind.</summary>
    public static T? Find<T>(SceneObject tool, Vector2 place) where T : class => Find(tool, place, static touched => touched.First<T>());

    public static T? Find<T>(SceneObject tool, Vector2 place, Func<SceneObject, T?> find, LayerBits? layers = null) where T : class
    {
        Probe.Point(hits, place, layers ?? PhysicsLayer.InteractiveMask);
        var (foremost, owner) = ((T?)null, (SceneObject?)null);
        foreach (var hit in hits)
            if (hit.Collider!.Object is var touched && touched != tool && find(touched) is { } found && (owner == null || IsInFront(touched, owner))) (foremost, owner) = (found, touched);
        return foremost;
    }

    static bool IsInFront(SceneObject one, SceneObject other) => one.First<SortGroup>() is { } group && other.First<SortGroup>() is { } last && WFUtilities.IsAInFront(group, last);
}
