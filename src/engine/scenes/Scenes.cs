namespace Wrenfold.Engine;

/// <summary>Where scenes come from.</summary>
public interface ISceneSource
{
    /// <summary>The names of all scenes, in the order of their numbers.</summary>
    IReadOnlyList<string> SceneNames { get; }

    /// <summary>Makes the objects of a scene, all asleep: they wake together when this is done.</summary>
    void Fill(Scene scene);
}

/// <summary>The scenes that are loaded, and searches through them.</summary>
public static class Scenes
{
    static readonly List<Scene> loaded = [];
    static readonly Queue<SceneLoad> orders = [];

    /// <summary>Holds what survives a change of scene.</summary>
    public static Scene Surviving { get; private set; } = new("", -1);

    public static Scene Active { get; private set; } = Surviving;

    public static IReadOnlyList<Scene> Loaded => loaded;

    public static ISceneSource? Source { get; set; }

    /// <summary>A scene was ordered, or its end, and that has not come yet.</summary>
    public static bool AreChanging => orders.Count > 0;

    /// <summary>Raised when the objects of a scene have been created and before any of them starts.</summary>
    public static event Action<Scene>? Opened;

    /// <summary>Raised for each copy when it is in its place and before anything on it starts.</summary>
    public static event Action<SceneObject>? Copied;

    internal static void TellCopied(SceneObject copy) => Copied?.Invoke(copy);

    /// <summary>Orders a scene, in place of all others or beside them. Null when there is none of that name.</summary>
    public static SceneLoad? Load(string name, bool added = false)
    {
        var number = Source == null ? -1 : Array.IndexOf([.. Source.SceneNames], name);
        return number < 0 ? null : Order(new(name, number, added));
    }

    public static SceneLoad? Load(int number, bool added = false) =>
        Source != null && number >= 0 && number < Source.SceneNames.Count ? Order(new(Source.SceneNames[number], number, added)) : null;

    public static SceneLoad? Reload() => Load(Active.Name);

    public static SceneLoad? Unload(string name) => loaded.Exists(scene => scene.Name == name) ? Order(new(name, -1, true)) : null;

    /// <summary>Keeps an object, with all below it, when its scene ends. It stands at the top from then on.</summary>
    public static void KeepAlive(SceneObject thing) => Move(thing, Surviving);

    /// <summary>Takes an object, with all below it, over to the top of another scene.</summary>
    public static void Move(SceneObject thing, Scene scene)
    {
        thing.Transform.Put(null);
        thing.Scene?.Roots.Remove(thing.Transform);
        thing.EnterScene(scene);
        scene.Roots.Add(thing.Transform);
        thing.HierarchyChanged();
    }

    /// <summary>All in every loaded scene, those that survive last, in the order of the hierarchy.</summary>
    public static void All<T>(List<T> found, bool inactiveToo = false) where T : class
    {
        foreach (var scene in loaded) All(scene, found, inactiveToo);
        All(Surviving, found, inactiveToo);
    }

    public static List<T> All<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        All(found, inactiveToo);
        return found;
    }

    public static void All<T>(Scene scene, List<T> found, bool inactiveToo = false) where T : class
    {
        foreach (var top in scene.Roots) top.Object.AllBelow(inactiveToo, found);
    }

    public static T? First<T>(bool inactiveToo = false) where T : class
    {
        foreach (var scene in loaded)
            foreach (var top in scene.Roots)
                if (top.Object.FirstBelow<T>(inactiveToo) is { } found) return found;
        foreach (var top in Surviving.Roots)
            if (top.Object.FirstBelow<T>(inactiveToo) is { } found) return found;
        return null;
    }

    /// <summary>The first object that shows and has exactly this name.</summary>
    public static SceneObject? ByName(string name)
    {
        foreach (var scene in loaded)
            if (ByName(scene.Tops, name) is { } found) return found;
        return ByName(Surviving.Tops, name);
    }

    static SceneObject? ByName(ChildList among, string name)
    {
        foreach (var one in among)
        {
            if (!one.Object.IsShown) continue;
            if (one.Object.Name == name) return one.Object;
            if (ByName(one.Children, name) is { } found) return found;
        }
        return null;
    }

    static SceneLoad Order(SceneLoad order)
    {
        orders.Enqueue(order);
        return order;
    }

    /// <summary>Carries out what was ordered, one after the other, once the frame is over.</summary>
    internal static void RunOrders()
    {
        while (orders.TryPeek(out var order))
        {
            order.Progress = 0.9f;
            if (!order.MayShow) return;
            orders.Dequeue();
            try
            {
                if (order.Number < 0) End(order.Name);
                else Open(order);
            }
            catch (Exception error)
            {
                // Whoever waits for the scene must not wait for ever.
                Log.Exception(error);
            }
            order.Progress = 1;
            order.IsDone = true;
        }
    }

    static void Open(SceneLoad order)
    {
        if (!order.IsAdded) EndAll();
        var scene = new Scene(order.Name, order.Number);
        loaded.Add(scene);
        if (!order.IsAdded || loaded.Count == 1) Active = scene;
        Source!.Fill(scene);
        LifeCycle.ShowAll(scene.Roots);
        try
        {
            Opened?.Invoke(scene);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    static void EndAll()
    {
        while (loaded.Count > 0) End(loaded[^1]);
        TaggedRoutines.StopAll();
        Active = Surviving;
    }

    static void End(string name) => End(loaded.Find(scene => scene.Name == name));

    static void End(Scene? scene)
    {
        if (scene == null) return;
        LifeCycle.EndAll(scene.Roots);
        loaded.Remove(scene);
        if (Active == scene) Active = loaded.Count > 0 ? loaded[0] : Surviving;
    }

    internal static void Reset()
    {
        orders.Clear();
        EndAll();
        LifeCycle.EndAll(Surviving.Roots);
        Active = Surviving = new("", -1);
        Source = null;
    }
}

/// <summary>A scene on its way in, or out.</summary>
public sealed class SceneLoad(string name, int number, bool added)
{
    public string Name => name;
    internal int Number => number;
    internal bool IsAdded => added;

    /// <summary>Stops at 0.9 until the scene may show.</summary>
    public float Progress { get; internal set; }

    public bool MayShow { get; set; } = true;

    public bool IsDone { get; internal set; }
}
