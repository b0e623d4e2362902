/*
 * Resolves saved numbers to live objects and components. Each reference enters itself in a static
 * list when constructed, and an Assign call walks that list with a table of identities and sets
 * the targets; until then a new reference yields null. The lists hold weak references, so being
 * listed does not keep a reference alive.
 */
namespace Wrenfold;

/// <summary>A reference that finds its object by identity, so that it holds across rooms and saves.</summary>
[Record]
public sealed class RObject
{
    static readonly List<WeakReference<RObject>> all = [];

    public int ID;
    SceneObject? target;

    public RObject() => all.Add(new(this));

    public SceneObject? Object => target.Live();

    public static void AssignAllObjects(Dictionary<int, WFIdentifier> identities)
    {
        // Drops the entries whose references have been collected, as nothing else shortens the
        // list.
        all.RemoveAll(static entry => !entry.TryGetTarget(out _));
        // A number that the table lacks leaves the earlier target in place.
        foreach (var entry in all)
            if (entry.TryGetTarget(out var reference) && identities.TryGetValue(reference.ID, out var identity)) reference.target = identity.Object;
    }
}

/// <summary>The same for a component, by the name of its class.</summary>
[Record]
public sealed class RComponent
{
    static readonly List<WeakReference<RComponent>> all = [];

    public int ID;
    public string type = "";
    Component? target;

    public RComponent() => all.Add(new(this));

    public Component? Component => target.Live();

    public static void AssignAllComponents(Dictionary<int, WFIdentifier> identities)
    {
        all.RemoveAll(static entry => !entry.TryGetTarget(out _));
        foreach (var entry in all)
        {
            if (!entry.TryGetTarget(out var reference) || !identities.TryGetValue(reference.ID, out var identity)) continue;
            // The number finds only the object; the class name then picks the component on it. An
            // unknown name leaves the target unchanged.
            if (ClassTable.TryFind(reference.type, out var info)) reference.target = identity.Object.First(info.Type);
        }
    }
}
