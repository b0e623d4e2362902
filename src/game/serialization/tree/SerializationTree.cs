namespace Wrenfold;

/// <summary>
/// Writes trees of scene objects, and all that they refer to, as one row of records. Each object has one record, under
/// the number that it has while the game runs.
/// </summary>
public sealed class SerializationTree(SerializationDatas datas, ObjectRefProvider references)
{
    readonly record struct ToSerialize(EngineObject Thing, bool IsRoot, SerializeData Data);

    readonly Queue<ToSerialize> waiting = [];
    readonly HashSet<int> known = [];

    public void WriteObjects(SerializerOutput output, IAssetDatabase assets, params ReadOnlySpan<SceneObject> roots)
    {
        output.Write7BitEncodedInt(roots.Length);
        foreach (var root in roots) output.WriteInt(root.InstanceNumber);
        var records = output.BeginSizeTrack();
        references.Writing = this;
        try
        {
            foreach (var root in roots) AddRoots(root);
            while (waiting.TryDequeue(out var next))
            {
                output.WriteInt(next.Thing.InstanceNumber);
                output.WriteInt(next.Data.TypeId);
                var size = output.BeginSizeTrack();
                next.Data.Serializer.Write(next.Thing, next.IsRoot, output, assets);
                output.WriteSizeTrack(size);
            }
            output.WriteSizeTrack(records);
        }
        finally
        {
            references.Writing = null;
            waiting.Clear();
            known.Clear();
        }
    }

    /// <summary>Notes an object that something refers to; false when it is not saved.</summary>
    internal bool Refer(EngineObject thing)
    {
        if (known.Contains(thing.InstanceNumber)) return true;
        if (IsLeftOut(thing)) return false;
        Add(thing, isRoot: false);
        return true;
    }

    /// <summary>The object, its children and then its components: so owners are always written before what they own.</summary>
    void AddRoots(SceneObject thing)
    {
        if (thing.NeverSaved || thing.IsLeaving) return;
        Add(thing, isRoot: true);
        Add(thing.Transform, isRoot: true);
        foreach (var child in thing.Transform.Children) AddRoots(child.Object);
        for (var i = 1; i < thing.PartCount; i++)
            if (!thing.Part(i).IsLeaving) Add(thing.Part(i), isRoot: true);
    }

    void Add(EngineObject thing, bool isRoot)
    {
        if (!known.Add(thing.InstanceNumber)) return;
        if (datas.GetSerializeData(thing.GetType()) is { } data) waiting.Enqueue(new(thing, isRoot, data));
        else Log.Error($"Cannot serialize {thing}", thing);
    }

    /// <summary>Whether it, or a tree that it stands in, is never saved or about to go.</summary>
    static bool IsLeftOut(EngineObject thing)
    {
        if (thing.IsLeaving) return true;
        for (var at = thing as SceneObject ?? (thing as Component)?.Object; at != null; at = at.Parent)
            if (at.NeverSaved) return true;
        return false;
    }
}
