/*
 * Looks through a scene's top objects for its SceneMetaBehaviour and passes questions about
 * attached objects and tags on to it. A scene without one answers as if nothing were attached.
 */
namespace SceneMeta;

/// <summary>Asks a scene for what is attached to it.</summary>
public static class SceneMetaBehaviourExtensions
{
    public static bool TryGetMetaBehaviour(this Scene scene, out SceneMetaBehaviour? behaviour)
    {
        // The first one found in the order of Tops wins; others are not looked at.
        foreach (var top in scene.Tops)
        {
            behaviour = top.Object.First<SceneMetaBehaviour>();
            if (behaviour != null) return true;
        }
        behaviour = null;
        return false;
    }

    /// <summary>
    /// Does not check for an existing one, so ask TryGetMetaBehaviour first if the scene should
    /// have only one.
    /// </summary>
    public static SceneMetaBehaviour CreateSceneMetaBehaviour(this Scene scene)
    {
        var home = new SceneObject(nameof(SceneMetaBehaviour));
        Scenes.Move(home, scene);
        return home.Add<SceneMetaBehaviour>();
    }

    public static IEnumerable<T> GetAttachedObjects<T>(this Scene scene)
    {
        // As an iterator this runs only when the result is enumerated, so the scene is searched
        // then, and anew each time.
        if (!scene.TryGetMetaBehaviour(out var behaviour)) yield break;
        foreach (var attached in behaviour!.GetAttachedObjects<T>()) yield return attached;
    }

    public static bool TryGetAttachedObject<T>(this Scene scene, out T? result) where T : class
    {
        if (scene.TryGetMetaBehaviour(out var behaviour)) return behaviour!.TryGetAttachedObject(out result);
        result = null;
        return false;
    }

    public static bool HaveTag(this Scene scene, string tag) => scene.TryGetMetaBehaviour(out var behaviour) && behaviour!.HaveTag(tag);
}
