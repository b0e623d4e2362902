using System.Collections;

namespace Wrenfold.Core;

/// <summary>
/// Writes trees of scene objects, and all that they refer to, as one row of records. Each object has one record, under
/// the number that it has while the game runs.
/// </summary>
public sealed class SerializationTree(SerializationDatas datas, ObjectRefProvider references)
{
    /// <summary>In the order of their records: first all that stands in the trees, then what these refer to.</summary>
    readonly List<EngineObject> things = [];

    /// <summary>A bit for the number of each of them.</summary>
    readonly BitArray known = new(0);

    public void WriteObjects(SerializerOutput output, IAssetDatabase assets, params ReadOnlySpan<SceneObject> roots)
    {
        output.Write7BitEncodedInt(roots.Length);
        foreach (var root in roots) output.WriteInt(root.InstanceNumber);
        var records = output.BeginSizeTrack();
        references.Writing = this;
        try
        {
            foreach (var root in roots) AddRoots(root);
            var own = things.Count;
            for (var i = 0; i < things.Count; i++)
            {
                if (datas.GetSerializeData(things[i].GetType()) is not { } data)
                {
                    Log.Error($"Cannot serialize {things[i]}", things[i]);
                    continue;
                }
                output.WriteInt(things[i].InstanceNumber);
                output.WriteInt(data.TypeId);
                var size = output.BeginSizeTrack();
                data.Serializer.Write(things[i], i < own, output, assets);
                output.WriteSizeTrack(size);
            }
            output.WriteSizeTrack(records);
        }
        finally
        {
            references.Writing = null;
            things.Clear();
            known.SetAll(false);
        }
    }

    /// <summary>Notes an object that something refers to; false when it is not saved.</summary>
    internal bool Refer(EngineObject thing)
    {
        if (IsKnown(thing)) return true;
        if (IsLeftOut(thing)) return false;
        Add(thing);
        return true;
    }

    /// <summary>The object, its children and then its components: so owners are always written before what they own.</summary>
    void AddRoots(SceneObject thing)
    {
        if (thing.NeverSaved || thing.IsLeaving) return;
        Add(thing);
        Add(thing.Transform);
        foreach (var child in thing.Transform.Children) AddRoots(child.Object);
        for (var i = 1; i < thing.PartCount; i++)
            if (!thing.Part(i).IsLeaving) Add(thing.Part(i));
    }

    bool IsKnown(EngineObject thing) => thing.InstanceNumber < known.Length && known[thing.InstanceNumber];

    void Add(EngineObject thing)
    {
        if (IsKnown(thing)) return;
        if (thing.InstanceNumber >= known.Length) known.Length = 2 * thing.InstanceNumber;
        known[thing.InstanceNumber] = true;
        things.Add(thing);
    }

    /// <summary>Whether it, or a tree of the scene that it stands in, is never saved or about to go.</summary>
    static bool IsLeftOut(EngineObject thing)
    {
        if (thing.IsLeaving) return true;
        for (var at = thing as SceneObject ?? (thing as Component)?.Object; at != null; at = at.Parent)
            if (at.NeverSaved && !at.IsTemplate) return true;
        return false;
    }
}
