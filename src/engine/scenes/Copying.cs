using System.Collections;

namespace Wrenfold.Engine;

/// <summary>
/// Copies a tree with everything that content can set. References inside the tree point into the copy, all others
/// stay as they are. Subscriptions and running things are not copied.
/// </summary>
static class Copying
{
    static readonly Stack<Dictionary<EngineObject, EngineObject>> spareMaps = [];

    internal static SceneObject Copy(SceneObject source, SceneObject? parent) => Finish(Make(source), parent);

    internal static SceneObject Copy(SceneObject source, SceneObject? parent, Vector3 place, Vector3 angles)
    {
        var copy = Make(source);
        Place(copy, parent);
        copy.Transform.Position = place;
        copy.Transform.Angles = angles;
        Scenes.TellCopied(copy);
        LifeCycle.Refresh(copy);
        return copy;
    }

    static SceneObject Finish(SceneObject copy, SceneObject? parent)
    {
        Place(copy, parent);
        Scenes.TellCopied(copy);
        LifeCycle.Refresh(copy);
        return copy;
    }

    static void Place(SceneObject copy, SceneObject? parent)
    {
        // Still switched off in its own eyes, so that nothing is created before its place is set.
        var active = copy.Active;
        copy.Active = false;
        if (parent != null) copy.Transform.Put(parent.Transform, Keep.Local);
        else
        {
            copy.EnterScene(Scenes.Active);
            Scenes.Active.Roots.Add(copy.Transform);
        }
        copy.SetActiveAsleep(active);
    }

    /// <summary>The copy, asleep and in no scene yet.</summary>
    static SceneObject Make(SceneObject source)
    {
        var map = spareMaps.TryPop(out var spare) ? spare : [];
        var copy = MakeTree(source, map);
        copy.Name += "(Clone)";
        foreach (var (from, to) in map)
            if (from is Component) CopyMembers(from, to, map);
        map.Clear();
        spareMaps.Push(map);
        return copy;
    }

    static SceneObject MakeTree(SceneObject source, Dictionary<EngineObject, EngineObject> map)
    {
        var copy = new SceneObject(source.Name, scene: null)
        {
            Layer = source.Layer,
            Tag = source.Tag,
            IsStatic = source.IsStatic,
            SaveFlags = source.SaveFlags,
        };
        copy.SetActiveAsleep(source.Active);
        map[source] = copy;
        for (var i = 0; i < source.PartCount; i++)
        {
            var part = source.Part(i);
            map[part] = part.GetType() == typeof(Transform) ? copy.Transform : copy.AddExactly(ClassTable.Of(part.GetType()));
        }
        foreach (var child in source.Transform.Children) MakeTree(child.Object, map).Transform.Put(copy.Transform, Keep.Local);
        return copy;
    }

    static void CopyMembers(object from, object to, Dictionary<EngineObject, EngineObject> map)
    {
        foreach (var member in ClassTable.Of(from.GetType()).Members)
        {
            if ((member.Use & MemberUse.Content) == 0) continue;
            if (IsPlain(member.Type)) member.CopyValue(from, to);
            else member.Set(to, CopyValue(member.Get(from), map));
        }
    }

    /// <summary>Lets a tree that still sleeps refer to others, wherever it referred to those that gave way to them.</summary>
    internal static void Redirect(SceneObject tree, Dictionary<EngineObject, EngineObject> successors)
    {
        for (var i = 0; i < tree.PartCount; i++) RedirectMembers(tree.Part(i), successors);
        foreach (var child in tree.Transform.Children) Redirect(child.Object, successors);
    }

    static void RedirectMembers(object owner, Dictionary<EngineObject, EngineObject> successors)
    {
        foreach (var member in ClassTable.Of(owner.GetType()).Members)
            if ((member.Use & MemberUse.Content) != 0 && !IsPlain(member.Type) && member.Get(owner) is var value && Mentions(value, successors)) member.Set(owner, CopyValue(value, successors));
    }

    static bool Mentions(object? value, Dictionary<EngineObject, EngineObject> some) => value switch
    {
        null or string => false,
        EngineObject thing => some.ContainsKey(thing),
        Array array when IsPlain(array.GetType().GetElementType()!) => false,
        IList list => list.Cast<object?>().Any(one => Mentions(one, some)),
        _ => ClassTable.Find(value.GetType()) is { CanMake: true } info && MemberMentions(value, info, some),
    };

    static bool MemberMentions(object owner, ClassInfo info, Dictionary<EngineObject, EngineObject> some)
    {
        foreach (var member in info.Members)
            if ((member.Use & MemberUse.Content) != 0 && !IsPlain(member.Type) && Mentions(member.Get(owner), some)) return true;
        return false;
    }

    static object? CopyValue(object? value, Dictionary<EngineObject, EngineObject> map)
    {
        switch (value)
        {
            case null:
                return null;
            case EngineObject thing:
                return map.GetValueOrDefault(thing, thing);
            case Array array:
                var copy = (Array)array.Clone();
                if (!IsPlain(array.GetType().GetElementType()!))
                    for (var i = 0; i < copy.Length; i++) copy.SetValue(CopyValue(copy.GetValue(i), map), i);
                return copy;
            case IList list:
                var made = (IList)Activator.CreateInstance(list.GetType())!;
                foreach (var one in list) made.Add(CopyValue(one, map));
                return made;
        }
        // A record of ours is copied field by field; whatever else stands in a field is shared.
        if (ClassTable.Find(value.GetType()) is not { CanMake: true } info) return value;
        var record = info.Make()!;
        CopyMembers(value, record, map);
        return record;
    }

    static bool IsPlain(Type type) => type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(Vector2) || type == typeof(Vector3);
}
