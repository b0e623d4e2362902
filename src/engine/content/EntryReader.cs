using System.Collections;
using System.Runtime.InteropServices;
using System.Text;

namespace Wrenfold.Engine;

/// <summary>What an object in a built file has besides its name, where it differs from the usual.</summary>
[Flags]
public enum ObjectBits : byte { None = 0, Hidden = 1, Static = 2, Unsaved = 4, Layer = 8, Tag = 16, Place = 32, Angles = 64, Scale = 128 }

/// <summary>How a built file refers to something.</summary>
public enum ReferenceKind : byte { None, Object, Part, Asset, TemplateObject, TemplatePart }

/// <summary>
/// Reads one entry of a content pack. It begins with its tables: texts, classes with the members that it sets, and the
/// assets it refers to. Then come the objects with their components, depth first, and then all values, so that a value
/// can refer to any object. Values are written by the types of their members.
/// </summary>
sealed class EntryReader
{
    readonly byte[] data;
    readonly string[] texts;
    readonly (ClassInfo Info, Member[] Members)[] classes;
    readonly (Type Type, string Name)[] assets;
    readonly List<SceneObject> objects = [];
    readonly List<(Component Part, int Class)> parts = [];
    int at;

    internal EntryReader(byte[] data)
    {
        this.data = data;
        texts = new string[Int()];
        for (var i = 0; i < texts.Length; i++)
        {
            var length = Int();
            texts[i] = Encoding.UTF8.GetString(data, at, length);
            at += length;
        }
        classes = new (ClassInfo, Member[])[Int()];
        for (var i = 0; i < classes.Length; i++) classes[i] = ReadClass();
        assets = new (Type, string)[Int()];
        for (var i = 0; i < assets.Length; i++) assets[i] = (ClassOf(Text()).Type, Text());
    }

    internal void ReadScene(Scene scene)
    {
        for (var count = Int(); count > 0; count--) ReadObject(scene, null);
        ReadValues();
    }

    /// <param name="known">Told before anything is read that may refer back to it.</param>
    internal Template ReadTemplate(Action<EngineObject> known)
    {
        var template = new Template(ReadObject(null, null));
        known(template);
        ReadValues();
        return template;
    }

    internal EngineObject ReadAsset(string name, ClassInfo info, Action<EngineObject> known)
    {
        var asset = (EngineObject)info.Make()!;
        asset.Name = name[(name.LastIndexOf('/') + 1)..];
        known(asset);
        SetMembers(asset, classes[Int()].Members);
        (asset as DataAsset)?.Switch(on: true);
        return asset;
    }

    SceneObject ReadObject(Scene? scene, SceneObject? parent)
    {
        var thing = new SceneObject(Text(), scene);
        objects.Add(thing);
        var bits = (ObjectBits)data[at++];
        thing.SetActiveAsleep((bits & ObjectBits.Hidden) == 0);
        thing.IsStatic = (bits & ObjectBits.Static) != 0;
        thing.NeverSaved = (bits & ObjectBits.Unsaved) != 0;
        if ((bits & ObjectBits.Layer) != 0) thing.Layer = Int();
        if ((bits & ObjectBits.Tag) != 0) thing.Tag = Text();

        for (var count = Int(); count > 0; count--)
        {
            var number = Int();
            parts.Add((thing.AddExactly(classes[number].Info), number));
        }
        var transform = thing.Transform;
        if ((bits & ObjectBits.Place) != 0) transform.LocalPosition = Vector3();
        if ((bits & ObjectBits.Angles) != 0) transform.LocalAngles = Vector3();
        if ((bits & ObjectBits.Scale) != 0) transform.LocalScale = Vector3();
        if (parent != null) transform.Put(parent.Transform, Keep.Local);
        for (var count = Int(); count > 0; count--) ReadObject(null, thing);
        return thing;
    }

    void ReadValues()
    {
        foreach (var (part, number) in parts) SetMembers(part, classes[number].Members);
    }

    void SetMembers(object owner, Member[] members)
    {
        for (var count = Int(); count > 0; count--) Set(owner, members[Int()]);
    }

    void Set(object owner, Member member)
    {
        switch (member)
        {
            // The usual ones make no objects on their way.
            case Member<float> number:
                number.Write(owner, Float());
                break;
            case Member<int> number:
                number.Write(owner, Int());
                break;
            case Member<bool> choice:
                choice.Write(owner, data[at++] != 0);
                break;
            case Member<Vector2> place:
                place.Write(owner, new(Float(), Float()));
                break;
            case Member<Vector3> place:
                place.Write(owner, Vector3());
                break;
            case Member<Color> color:
                color.Write(owner, new(Float(), Float(), Float(), Float()));
                break;
            default:
                member.Set(owner, Read(member.Type));
                break;
        }
    }

    object? Read(Type type)
    {
        if (type == typeof(string)) return Int() is > 0 and var number ? texts[number - 1] : null;
        if (type == typeof(float)) return Float();
        if (type == typeof(int)) return Int();
        if (type == typeof(bool)) return data[at++] != 0;
        if (type.IsEnum) return Enum.ToObject(type, Int());
        if (type == typeof(Vector2)) return new Vector2(Float(), Float());
        if (type == typeof(Vector3)) return Vector3();
        if (type == typeof(Color)) return new Color(Float(), Float(), Float(), Float());
        if (type == typeof(Vector4)) return new Vector4(Float(), Float(), Float(), Float());
        if (type == typeof(Rect)) return new Rect(Float(), Float(), Float(), Float());
        if (type == typeof(LayerBits)) return new LayerBits(Int());
        if (type == typeof(Curve)) return ReadCurve();
        if (type == typeof(double)) return BitConverter.Int64BitsToDouble(Long());
        if (type == typeof(long)) return Long();
        if (type == typeof(byte)) return (byte)Int();
        if (type == typeof(short)) return (short)Int();
        if (Nullable.GetUnderlyingType(type) is { } inner) return data[at++] == 0 ? null : Read(inner);
        if (type.IsArray) return ReadArray(type.GetElementType()!);
        if (type.IsGenericType) return ReadList(type);
        return type.IsInterface || type.IsAssignableTo(typeof(EngineObject)) ? ReadReference(type) : ReadRecord();
    }

    Array? ReadArray(Type element)
    {
        if (Int() is var count && count == 0) return null;
        var array = Array.CreateInstance(element, count - 1);
        for (var i = 0; i < array.Length; i++) array.SetValue(Read(element), i);
        return array;
    }

    IList? ReadList(Type type)
    {
        if (Int() is var count && count == 0) return null;
        var list = (IList)Activator.CreateInstance(type)!;
        var element = type.GetGenericArguments()[0];
        while (--count > 0) list.Add(Read(element));
        return list;
    }

    object? ReadRecord()
    {
        if (Int() is var number && number == 0) return null;
        var (info, members) = classes[number - 1];
        var record = info.Make()!;
        SetMembers(record, members);
        return record;
    }

    Curve? ReadCurve()
    {
        if (Int() is var count && count == 0) return null;
        var curve = new Curve();
        while (--count > 0) curve.Add(new(Float(), Float(), Float(), Float()));
        return curve;
    }

    EngineObject? ReadReference(Type type)
    {
        switch ((ReferenceKind)data[at++])
        {
            case ReferenceKind.Object:
                return objects[Int()];
            case ReferenceKind.Part:
                return objects[Int()].Part(Int());
            case ReferenceKind.Asset:
                return ReadAssetReference();
            case ReferenceKind.TemplateObject:
                return (ReadAssetReference() as Template)?.Root;
            case ReferenceKind.TemplatePart:
                return (ReadAssetReference() as Template)?.Root.First(type);
            default:
                return null;
        }
    }

    EngineObject? ReadAssetReference()
    {
        var (type, name) = assets[Int()];
        var asset = Resources.GetFromAnywhere(type, name);
        if (asset == null) Log.Error($"Content refers to the {type.Name} \"{name}\", which is missing.");
        return asset;
    }

    (ClassInfo, Member[]) ReadClass()
    {
        var info = ClassOf(Text());
        var members = new Member[Int()];
        for (var i = 0; i < members.Length; i++)
        {
            var name = Text();
            var type = Text();
            members[i] = info.Find(name) is { } member && member.Type.Name == type ? member
                : throw new InvalidDataException($"The content is not of this version: {info.Name}.{name} has changed.");
        }
        return (info, members);
    }

    static ClassInfo ClassOf(string name) =>
        ClassTable.TryFind(name, out var info) ? info : throw new InvalidDataException($"The content is not of this version: there is no class {name}.");

    string Text() => texts[Int()];

    /// <summary>Small numbers take one byte; the sign is kept in the lowest bit.</summary>
    int Int()
    {
        uint value = 0;
        for (var shift = 0; ; shift += 7)
        {
            var part = data[at++];
            value |= (uint)(part & 127) << shift;
            if (part < 128) return (int)(value >> 1) ^ -(int)(value & 1);
        }
    }

    float Float()
    {
        at += sizeof(float);
        return MemoryMarshal.Read<float>(data.AsSpan(at - sizeof(float)));
    }

    long Long()
    {
        at += sizeof(long);
        return MemoryMarshal.Read<long>(data.AsSpan(at - sizeof(long)));
    }

    Vector3 Vector3() => new(Float(), Float(), Float());
}
