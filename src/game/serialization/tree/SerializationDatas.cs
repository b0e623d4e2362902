namespace Wrenfold.Core;

/// <summary>How objects of one class stand in a tree: the lasting number of the class, and what writes its records.</summary>
public sealed record SerializeData(int TypeId, ClassInfo Info, ObjectSerializer Serializer)
{
    public readonly bool IsComponent = Info.Type.IsAssignableTo(typeof(Component));
}

/// <summary>Knows for each class of engine objects how it is written. Classes are looked at when the first of their kind comes up.</summary>
public sealed class SerializationDatas(USerializer serializer, ObjectRefProvider references)
{
    readonly Dictionary<Type, SerializeData?> byType = [];
    readonly Dictionary<int, SerializeData?> byNumber = [];
    readonly Dictionary<string, int> numbers = [];
    readonly Dictionary<int, string> names = [];

    /// <summary>The number that stands for a class in every save, made of its name and that of its assembly.</summary>
    public static int HashType(string assembly, ReadOnlySpan<char> fullName) => Add(Add(TextHash.Beginning, assembly), fullName);

    /// <summary>Thousands of names pass through here at every start, so no text is made for any.</summary>
    static int Add(int hash, ReadOnlySpan<char> name)
    {
        foreach (var unit in name)
            if (unit is not ('.' or '+')) hash = TextHash.Add(hash, unit);
        return hash;
    }

    /// <summary>Null for a class that is not in the class table.</summary>
    public SerializeData? GetSerializeData(Type type)
    {
        if (byType.TryGetValue(type, out var data)) return data;
        if (ClassTable.Find(type) is { } info) data = new(NumberOf(type.FullName!), info, Make(type));
        return byType[type] = data;
    }

    /// <summary>Null for a class that there is no more, or only as the base of others.</summary>
    public SerializeData? TryGetDeserializeData(int typeId)
    {
        if (byNumber.TryGetValue(typeId, out var data)) return data;
        FindNames();
        if (names.TryGetValue(typeId, out var name) && ClassTable.TryFind(name, out var info) && !info.Type.IsAbstract) data = GetSerializeData(info.Type);
        return byNumber[typeId] = data;
    }

    int NumberOf(string name)
    {
        FindNames();
        return numbers[name];
    }

    void FindNames()
    {
        if (names.Count > 0) return;
        foreach (var (assembly, name, formerNames) in ClassTable.Names)
        {
            var number = HashType(assembly, name);
            numbers[name] = number;
            names[number] = name;
            foreach (var former in formerNames) names.TryAdd(HashType(assembly, former), name);
            // In the first worlds all classes of the game stood in one namespace.
            names.TryAdd(Add(HashType(assembly, "Wrenfold"), name.AsSpan(name.LastIndexOf('.') + 1)), name);
        }
    }

    ObjectSerializer Make(Type type)
    {
        if (type == typeof(SceneObject)) return new SceneObjectSerializer(references);
        if (type == typeof(Transform)) return new TransformSerializer(references);
        if (type == typeof(ParticleEffect) || type == typeof(ParticleDisplay)) return new NotImplementedEngineSerializer(type);
        if (type.IsAssignableTo(typeof(Component))) return new ComponentSerializer(ClassTable.Of(type), serializer, references);
        if (type == typeof(Sprite)) return new SpriteSerializer();
        if (type == typeof(Texture) || type == typeof(SoundClip)) return new LocalOrDiskSerializer();
        if (type == typeof(Material)) return new MaterialSerializer(serializer);
        // Fonts, animators, groups of sounds and the like are made by content alone.
        if (!type.IsAssignableTo(typeof(DataAsset)) || type.Assembly == typeof(DataAsset).Assembly) return new LocalAssetSerializer();
        return new AssetObjectSerializer(ClassTable.Of(type), serializer);
    }
}
