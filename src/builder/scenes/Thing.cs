using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>An object with all that templates and overrides gave it.</summary>
sealed class Thing(Node source, string atlas)
{
    /// <summary>Where it was written last, for mistakes.</summary>
    public Node Source = source;

    /// <summary>The atlas for its pictures: that of its room, or the location's.</summary>
    public readonly string Atlas = atlas;

    public string Name = "";
    public Thing? Parent;
    public readonly List<Thing> Children = [];
    public readonly List<ComponentNode> Parts = [];

    /// <summary>The child before which all that builds on the template puts its own; without one they come last.</summary>
    public Thing? Next;

    /// <summary>"at", "layer" and the like.</summary>
    public readonly Dictionary<string, Node> Own = [];

    /// <summary>Its place in the order of the built file.</summary>
    public int Number;

    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>How many siblings before it have the same name.</summary>
    public int Same;

    /// <summary>The path of this object alone, even where several are called the same.</summary>
    public string Key => (Parent == null ? "" : Parent.Key + "/") + Name + (Same == 0 ? "" : $"#{Same + 1}");

    /// <summary>The first component that such a field can hold, counted with the transform at 0; -1 when there is none.</summary>
    public int IndexOf(Type type)
    {
        // A transform of another kind takes the place of the plain one.
        var transform = Parts.Find(part => part.Info.Type.IsAssignableTo(typeof(Transform)));
        if ((transform?.Info.Type ?? typeof(Transform)).IsAssignableTo(type)) return 0;
        var index = 0;
        foreach (var part in Parts)
        {
            if (part == transform) continue;
            index++;
            if (part.Info.Type.IsAssignableTo(type)) return index;
        }
        return -1;
    }

    /// <summary>The child of that path, such as "door/knob".</summary>
    public Thing? Child(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at.Children.Find(child => child.Name == name);
            if (at == null) return null;
        }
        return at;
    }

    /// <summary>How this object names the other that such a field can hold and whose name is most like a wrong one: its path from what both hang in. A component beside the field belongs to the object itself.</summary>
    public string? PathTo(List<Thing> tops, Type type, string wrong)
    {
        if (Parts.Exists(part => part.Info.Name == wrong)) return ".";
        var all = tops.SelectMany(top => top.All).Where(one => type.IsAssignableFrom(typeof(SceneObject)) || one.IndexOf(type) >= 0).ToList();
        var end = Nearest.To(Last(wrong), all.Select(one => one.Name));
        // The nearest is meant.
        var meant = AndAbove.SelectMany(above => above.All).Intersect(all).Concat(all).FirstOrDefault(one => one.Name == end);
        if (meant == null) return null;
        var around = AndAbove.FirstOrDefault(above => above != meant && meant.IsIn(above));
        return around == null ? meant.Path : meant.Path[(around.Path.Length + 1)..];

        static string Last(string path) => path[(path.LastIndexOf('/') + 1)..];
    }

    public bool IsIn(Thing other) => AndAbove.Contains(other);

    public IEnumerable<Thing> AndAbove
    {
        get
        {
            for (var one = this; one != null; one = one.Parent) yield return one;
        }
    }

    public IEnumerable<Thing> All => Children.SelectMany(child => child.All).Prepend(this);
}

/// <summary>A component with the values that content gives it.</summary>
sealed class ComponentNode(ClassInfo info, Node source)
{
    public readonly ClassInfo Info = info;
    public readonly Node Source = source;
    public readonly Dictionary<Member, Node> Values = [];

    public Node? this[string field] => Info.Find(field) is { } member ? Values.GetValueOrDefault(member) : null;
}
