namespace Wrenfold.Core;

/// <summary>
/// What stands for what in trees that still sleep: whoever referred to something that gave way refers to its successor, and an
/// old thing takes what it lacks from a new one of its kind.
/// </summary>
/// <param name="gaps">What was missing in the save.</param>
sealed class Succession(SaveGaps gaps)
{
    readonly Dictionary<EngineObject, EngineObject> successors = [];

    public SceneObject? Of(SceneObject? former) => former != null && successors.TryGetValue(former, out var successor) ? (SceneObject)successor : null;

    /// <summary>Whatever referred to one of them, or to something in it, refers to the other from now on.</summary>
    public void Add(SceneObject from, SceneObject to, bool below = true)
    {
        successors[from] = to;
        for (var i = 0; i < from.PartCount; i++)
            if (Counterpart(from, i, to) is { } part) successors[from.Part(i)] = part;
        if (!below) return;
        var others = Keyed(PartsOf(to), static part => part.Name);
        foreach (var (key, part) in Keyed(PartsOf(from), static part => part.Name))
            if (others.TryGetValue(key, out var other)) Add(part, other);
    }

    /// <summary>Whatever follows something in an old piece of furniture learns what that knew.</summary>
    public void Inherit(SceneObject former)
    {
        foreach (var old in former.AllBelow<IHeir>(inactiveToo: true))
            if (successors.TryGetValue((Component)old, out var successor)) ((IHeir)successor).Inherit((Component)old);
    }

    /// <summary>What lies right below and is not loose.</summary>
    public static List<SceneObject> PartsOf(SceneObject thing)
    {
        var parts = new List<SceneObject>();
        foreach (var child in thing.Transform.Children)
            if (!child.Object.Has<WFDraggableObject>()) parts.Add(child.Object);
        return parts;
    }

    /// <summary>By their names, and the second of one name by that and its number.</summary>
    public static Dictionary<string, T> Keyed<T>(List<T> all, Func<T, string> nameOf)
    {
        var keyed = new Dictionary<string, T>();
        foreach (var one in all)
            for (var (key, number) = (nameOf(one), 2); !keyed.TryAdd(key, one); number++) key = $"{nameOf(one)}#{number}";
        return keyed;
    }

    /// <summary>The second clickable of one is meant by the second of the other.</summary>
    static Component? Counterpart(SceneObject from, int index, SceneObject to)
    {
        var type = from.Part(index).GetType();
        var number = 0;
        for (var i = 0; i < index; i++)
            if (from.Part(i).GetType() == type) number++;
        for (var i = 0; i < to.PartCount; i++)
            if (to.Part(i).GetType() == type && number-- == 0) return to.Part(i);
        return null;
    }

    /// <summary>What a thing of an older kind lacks it takes from the new one: abilities, parts, and the pictures that were renamed.</summary>
    public void Complete(SceneObject old, SceneObject now)
    {
        var count = old.PartCount;
        for (var i = 0; i < now.PartCount; i++)
        {
            var from = now.Part(i);
            if (successors.TryGetValue(from, out var known))
            {
                gaps.Fill(known, from);
                continue;
            }
            var former = FormerOf(from, old);
            var added = old.AddExactly(ClassTable.Of(from.GetType()));
            successors[from] = added;
            Copy(from, added, from.GetType());
            if (former == null) continue;
            Copy(former, added, former.GetType().IsAssignableFrom(from.GetType()) ? former.GetType() : from.GetType());
            successors[former] = added;
            former.RemoveNow();
        }
        // What can be eaten by now also fits a mouth.
        if (old.PartCount > count && old.First<WFDraggableObject>() is { } thing && now.First<WFDraggableObject>() is { } model)
            (thing.socketTags, thing.hoverTags) = (model.socketTags, model.hoverTags);
        // Backwards, since those that are new move over.
        for (var i = now.Transform.Children.Count - 1; i >= 0; i--)
        {
            var child = now.Transform.Children[i];
            if (successors.TryGetValue(child.Object, out var part)) Complete((SceneObject)part, child.Object);
            else if (!child.Object.Has<WFDraggableObject>()) child.Put(old.Transform, Keep.Local);
        }
    }

    /// <summary>A plain thing that has become a special one was saved with the class above.</summary>
    static Component? FormerOf(Component now, SceneObject old)
    {
        for (var i = 0; i < old.PartCount; i++)
            if (old.Part(i).GetType() is var type && (type.IsAssignableFrom(now.GetType()) || now.GetType().IsAssignableFrom(type)) && now.Object.First(type)?.GetType() != type) return old.Part(i);
        return null;
    }

    static void Copy(Component from, Component to, Type type)
    {
        foreach (var member in ClassTable.Of(type).Members)
            if ((member.Use & MemberUse.Saved) != 0) member.Set(to, member.Get(from));
    }

    /// <summary>Sets all references of a tree right. Things that nobody completed take what they lack from the template of their name.</summary>
    public void Complete(SceneObject tree)
    {
        if (!gaps.AreFilled)
            foreach (var thing in tree.AllBelow<WFDraggableObject>(inactiveToo: true))
                if (HasGaps(thing.Object) && Resources.TemplateFor(thing.Name) is { } template)
                {
                    var model = template.Copy(tree.Transform.Root.Object);
                    Add(model, thing.Object);
                    Complete(thing.Object, model);
                    model.RemoveNow();
                }
        if (successors.Count > 0) tree.Redirect(successors);
    }

    bool HasGaps(SceneObject one)
    {
        for (var i = 0; i < one.PartCount; i++)
            if (gaps.Has(one.Part(i))) return true;
        foreach (var child in one.Transform.Children)
            if (!child.Object.Has<WFDraggableObject>() && HasGaps(child.Object)) return true;
        return false;
    }
}
