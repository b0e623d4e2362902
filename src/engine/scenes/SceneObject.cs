using System.Text;

namespace Wrenfold.Engine;

/// <summary>A thing in a scene, or in a template: a name, a place and what its components can do.</summary>
public sealed class SceneObject : EngineObject
{
    const int NeverSavedFlags = 0x34;

    internal readonly List<Component> Parts = new(2);

    /// <summary>What at least one of its parts hears of, or did before it was removed.</summary>
    internal StepKinds Hears;
    internal int TriggerLayers;

    /// <summary>Those of its parts that hear of contacts or triggers. One that was removed is off, and hears no more.</summary>
    internal List<Behaviour>? Listeners;

    /// <summary>Whether one of its parts is or was drawn, or orders those that are.</summary>
    internal bool HasLayered;

    bool active = true;
    string name;

    /// <summary>Makes an object that is there at once, under a parent or at the top of the active scene.</summary>
    public SceneObject(string name, SceneObject? parent = null) : this(name, parent == null ? Scenes.Active : parent.Scene)
    {
        if (parent != null) Transform.Put(parent.Transform, Keep.Local);
        else LifeCycle.Refresh(this);
    }

    /// <summary>
    /// Makes one that belongs to no scene yet, so that a whole tree can be built before anything in it wakes.
    /// <see cref="Place"/> brings its top into the scene.
    /// </summary>
    public static SceneObject Asleep(string name) => new(name, scene: null);

    /// <summary>Makes one that sleeps until it is placed: of a template, or of a tree that is still being built.</summary>
    internal SceneObject(string name, Scene? scene)
    {
        this.name = name;
        Scene = scene;
        Transform = new() { Object = this };
        Parts.Add(Transform);
        scene?.Roots.Add(Transform);
    }

    public override string Name
    {
        get => name;
        set => name = value;
    }

    /// <summary>None for a template and all in it.</summary>
    public Scene? Scene { get; private set; }

    public Transform Transform { get; private set; }

    /// <summary>What orders the pictures of this object and those below it, if anything does.</summary>
    public SortGroup? SortGroup => HasLayered ? First<SortGroup>() : null;

    /// <summary>0 to 31; see <see cref="Layers"/> for their names.</summary>
    public int Layer
    {
        get;
        set
        {
            field = value;
            foreach (var part in Parts)
                if (part is Collider collider) ColliderRow.Put(collider);
        }
    }

    public string Tag { get; set; } = "Untagged";

    public bool IsStatic { get; set; }

    /// <summary>Bits that the save keeps; all three of 52 together mean that neither this nor anything below it is saved.</summary>
    public int SaveFlags { get; set; }

    public bool NeverSaved
    {
        get => (SaveFlags & NeverSavedFlags) == NeverSavedFlags;
        set => SaveFlags = value ? SaveFlags | NeverSavedFlags : SaveFlags & ~NeverSavedFlags;
    }

    /// <summary>Its own switch. Whether it shows depends on all above it too: <see cref="IsShown"/>.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            LifeCycle.Refresh(this);
        }
    }

    /// <summary>Sets the switch of an object that is not shown yet, without waking it.</summary>
    internal void SetActiveAsleep(bool value) => active = value;

    /// <summary>Active, in a scene, under active parents only.</summary>
    public bool IsShown { get; internal set; }

    public bool IsTemplate => Scene == null;

    /// <summary>The template that it is the top of.</summary>
    public Template? Template { get; internal set; }

    public SceneObject? Parent => Transform.Parent?.Object;

    /// <summary>Raised by whatever changes the order or the make-up of this tree, for those that sort by it.</summary>
    internal static event Action<SceneObject>? Rearranged;

    public int PartCount => Parts.Count;

    public Component Part(int index) => Parts[index];

    public int IndexOf(Component part) => Parts.IndexOf(part);

    public T Add<T>() where T : Component => (T)Add(ClassTable.Of<T>());

    /// <summary>Adds a component, and first those that it requires. On an object that shows, it is created inside this call.</summary>
    public Component Add(ClassInfo info)
    {
        var count = Parts.Count;
        var part = AddAsleep(info);
        if (IsShown) LifeCycle.WakeAdded(this, count);
        return part;
    }

    Component AddAsleep(ClassInfo info)
    {
        foreach (var required in info.Requires)
            if (First(required) == null) AddAsleep(ClassTable.Of(required));
        return AddExactly(info);
    }

    /// <summary>Adds this component alone, where all the others of the tree are added one by one.</summary>
    public Component AddExactly(ClassInfo info)
    {
        if (info.Make() is not Component part) throw new ArgumentException($"{info.Name} cannot be added to {Path}.");
        part.Object = this;
        part.Hears = info.Steps & (StepKinds.Contacts | StepKinds.Triggers);
        if ((part.Hears & StepKinds.Triggers) != 0) part.TriggerLayers = ((Behaviour)part).TriggerLayersHeard;
        (Hears, TriggerLayers) = (Hears | part.Hears, TriggerLayers | part.TriggerLayers);
        if (part.Hears != 0) (Listeners ??= new(1)).Add((Behaviour)part);
        HasLayered |= part is Layered;
        if (part is Transform transform) Replace(transform);
        else Parts.Add(part);
        return part;
    }

    /// <summary>The first component of a class, a class above it or an interface; a true null when there is none.</summary>
    public T? First<T>() where T : class
    {
        foreach (var part in Parts)
            if (part is T found) return found;
        return null;
    }

    public Component? First(Type type)
    {
        foreach (var part in Parts)
            if (type.IsInstanceOfType(part)) return part;
        return null;
    }

    public bool Has<T>() where T : class => First<T>() != null;

    public T FirstOrAdd<T>() where T : Component => First<T>() ?? Add<T>();

    public List<T> All<T>() where T : class
    {
        var found = new List<T>();
        All(found);
        return found;
    }

    /// <summary>Adds all of a class on this object to a list.</summary>
    public void All<T>(List<T> found) where T : class
    {
        foreach (var part in Parts)
            if (part is T one) found.Add(one);
    }

    /// <summary>The first on this object or below it, depth first. Hidden objects are passed over unless asked for.</summary>
    public T? FirstBelow<T>(bool inactiveToo = false) where T : class
    {
        if (!inactiveToo && !active) return null;
        if (First<T>() is { } here) return here;
        foreach (var child in Transform.Children)
            if (child.Object.FirstBelow<T>(inactiveToo) is { } found) return found;
        return null;
    }

    public List<T> AllBelow<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        AllBelow(inactiveToo, found);
        return found;
    }

    /// <summary>Adds all on this object and below it to a list, depth first. Hidden objects are passed over unless asked for.</summary>
    public void AllBelow<T>(bool inactiveToo, List<T> found) where T : class
    {
        if (!inactiveToo && !active) return;
        All(found);
        foreach (var child in Transform.Children) child.Object.AllBelow(inactiveToo, found);
    }

    /// <summary>The nearest on this object or above it, hidden or not.</summary>
    public T? FirstAbove<T>() where T : class
    {
        for (var at = Transform; at != null; at = at.Parent)
            if (at.Object.First<T>() is { } found) return found;
        return null;
    }

    /// <summary>Calls a method on every component here that has it.</summary>
    public void Call(string method, params ReadOnlySpan<object?> arguments) => NamedCalls.CallAll(this, method, arguments);

    /// <summary>A copy with all below it, at the same place under the same parent.</summary>
    public SceneObject Copy() => Copying.Copy(this, Parent);

    /// <summary>A copy with its own local placement under another parent, or at the top of the scene.</summary>
    public SceneObject Copy(SceneObject? parent) => Copying.Copy(this, parent);

    /// <summary>A copy at a place of the world.</summary>
    public SceneObject Copy(Vector3 place, Vector3 angles = default, SceneObject? parent = null) => Copying.Copy(this, parent, place, angles);

    /// <summary>Lets all below it, which must still sleep, refer to others wherever it referred to those that gave way to them.</summary>
    public void Redirect(Dictionary<EngineObject, EngineObject> successors) => Copying.Redirect(this, successors);

    /// <summary>The names from the top of the scene down to this one, for messages.</summary>
    public string Path
    {
        get
        {
            var path = new StringBuilder(name);
            for (var above = Parent; above != null; above = above.Parent) path.Insert(0, above.name + "/");
            return path.ToString();
        }
    }

    /// <summary>Brings a tree that was built asleep into the scene, at the place of the world where it stands.</summary>
    public void Place(Transform? under)
    {
        if (under != null) Transform.Put(under);
        else
        {
            EnterScene(Scenes.Active);
            Scenes.Active.Roots.Add(Transform);
            LifeCycle.Refresh(this);
        }
    }

    internal void EnterScene(Scene? scene)
    {
        if (Scene == scene) return;
        Scene = scene;
        foreach (var child in Transform.Children) child.Object.EnterScene(scene);
    }

    internal void HierarchyChanged() => Rearranged?.Invoke(this);

    private protected override void TakeAway() => LifeCycle.RemoveObject(this);

    /// <summary>Another kind of transform takes the place of the plain one, before the object has moved anywhere.</summary>
    void Replace(Transform transform)
    {
        var old = Transform;
        if (old.Children.Count > 0) throw new InvalidOperationException($"{Path} got its {transform.GetType().Name} after its children.");
        transform.TakePlaceOf(old);
        Transform = transform;
        Parts[0] = transform;
        old.IsRemoved = true;
    }
}
