using System.Runtime.CompilerServices;

namespace Wrenfold.Core;

/// <summary>
/// Builds the trees that <see cref="SerializationTree"/> wrote. Nothing in them wakes before all of it is there, so a load
/// that fails leaves nothing behind.
/// </summary>
public sealed class DeserializationTree(SerializationDatas datas, ObjectRefProvider references)
{
    struct ObjectDeserializeData(long position, int size, SerializeData? data)
    {
        public readonly long Position = position;
        public readonly int Size = size;
        public readonly SerializeData? Data = data;
        public EngineObject? Made;
        public bool WasDeserialized;
    }

    /// <summary>Bytes of a record, more or less.</summary>
    const int UsualSize = 80;

    /// <summary>Where among the records that of an object stands.</summary>
    readonly Dictionary<int, int> places = [];
    ObjectDeserializeData[] records = [];
    int count;
    IAssetDatabase assets;

    /// <summary>The top objects in the order in which they were written; none stands for one that was not saved.</summary>
    public SceneObject?[] LoadObjects(SerializerInput input, IAssetDatabase assetDatabase, Transform? parent = null)
    {
        assets = assetDatabase;
        references.Reading = this;
        var unresolved = references.Unresolved.Count;
        try
        {
            var numbers = new int[input.ReadCount()];
            var roots = new SceneObject?[numbers.Length];
            for (var i = 0; i < numbers.Length; i++) numbers[i] = input.ReadInt();
            if (!input.BeginReadSize(out var end)) return roots;
            // All of it at once, since the records refer to each other to and fro.
            input.EnsureNext((int)input.Remaining);
            ReadHeaders(input);
            for (var i = 0; i < numbers.Length; i++)
                if (ReadObject(numbers[i], input) is SceneObject { Parent: null } root && IsOwn(root)) roots[i] = root;
            BuildComponents(input);
            input.EndObject(end);
            Place(roots, parent);
            unresolved = references.Unresolved.Count;
            return roots;
        }
        finally
        {
            references.Reading = null;
            references.Unresolved.RemoveRange(unresolved, references.Unresolved.Count - unresolved);
            places.Clear();
            Array.Clear(records, 0, count);
            count = 0;
        }
    }

    /// <summary>Keeps no room for what may be read later.</summary>
    public void GiveBack()
    {
        places.TrimExcess();
        records = [];
    }

    /// <summary>Whether this read has built it. All others that records lead to are the tops of templates.</summary>
    internal static bool IsOwn(SceneObject thing) => thing.Template == null;

    /// <summary>The object of a record, built now if nothing has asked for it yet.</summary>
    internal EngineObject? ReadObject(int number, SerializerInput input) => places.TryGetValue(number, out var place) ? GetObject(ref records[place], input) : null;

    /// <summary>Whether the record is that of a picture, a sound or the like, and not of something in a scene.</summary>
    internal bool IsOfContent(int number) => places.TryGetValue(number, out var place) && records[place].Data is { IsComponent: false } data && data.Info.Type != typeof(SceneObject);

    void ReadHeaders(SerializerInput input)
    {
        var expected = (int)(input.Remaining / UsualSize);
        places.EnsureCapacity(expected);
        if (records.Length < expected) records = new ObjectDeserializeData[expected];
        while (input.Remaining > 0)
        {
            var (number, type, size) = (input.ReadInt(), input.ReadInt(), input.ReadInt());
            var record = new ObjectDeserializeData(input.StreamPosition, size, datas.TryGetDeserializeData(type));
            if (record.Data == null) Log.Error($"Deserializer for {type} not found, skipping object!");
            if (count == records.Length) Array.Resize(ref records, Math.Max(16, 2 * count));
            places[number] = count;
            records[count++] = record;
            input.Skip(size);
        }
    }

    EngineObject? GetObject(ref ObjectDeserializeData record, SerializerInput input)
    {
        if (record.WasDeserialized || record.Data == null) return record.Made;
        // Damaged records may lead from one to the next without end.
        RuntimeHelpers.EnsureSufficientExecutionStack();
        record.WasDeserialized = true;
        var back = input.GoTo(record.Position, record.Size);
        record.Data.Serializer.Read(input, assets, ref record.Made);
        input.EndObject(back);
        return record.Made;
    }

    void BuildComponents(SerializerInput input)
    {
        for (var i = 0; i < count; i++)
            if (records[i].Data is { IsComponent: true }) GetObject(ref records[i], input);
        // A class may require others since the save was written.
        foreach (ref var record in records.AsSpan(0, count))
        {
            if (record is not { Data.Info.Requires: { Length: > 0 } required, Made: Component part } || !IsOwn(part.Object)) continue;
            foreach (var type in required)
                if (part.Object.First(type) == null) part.Object.Add(ClassTable.Of(type));
        }
    }

    static void Place(SceneObject?[] roots, Transform? parent)
    {
        foreach (var root in roots)
        {
            if (root is not { Parent: null, Scene: null }) continue;
            root.Active = false;
            root.Place(parent);
        }
        foreach (var root in roots)
            if (root.Live() is { } there) there.Active = true;
    }
}
