/*
 * Serves the tests as both the way to save and load and the store of assets that saves refer to by
 * number. Save and Load pass this object to the serializer, which asks it for the number of an
 * asset and later for the asset of a number. Describe turns a tree into text for comparing, and
 * Fill gives members telling values beforehand. The serializer lives as long as the Trees, so its
 * state carries over from one call to the next.
 */
using System.Collections;
using System.Text;

namespace Wrenfold.Tests;

/// <summary>Saves trees of objects into memory and brings them back.</summary>
sealed class Trees : IAssetDatabase
{
    readonly List<EngineObject> assets = [];
    public readonly WorldSerializer serializer = new();

    /// <summary>A thing of the content: saves know it by a number.</summary>
    public T Asset<T>(T asset) where T : EngineObject
    {
        assets.Add(asset);
        return asset;
    }

    /// <summary>
    /// Numbers start at 1. An unknown asset has index -1, which becomes 0 and so returns false.
    /// </summary>
    public bool GetUniqueIdForAsset(EngineObject asset, out int uniqueId) => (uniqueId = assets.FindIndex(one => ReferenceEquals(one, asset)) + 1) > 0;

    /// <summary>
    /// Number 0 and numbers beyond the list give null instead of an error, which matters for
    /// damaged files.
    /// </summary>
    public EngineObject? GetCachedLocalAsset(int uniqueId) => assets.ElementAtOrDefault(uniqueId - 1);

    public EngineObject? GetCachedDiskAsset(int uniqueId) => GetCachedLocalAsset(uniqueId);

    public EngineObject? ReadDiskAsset(int uniqueId) => null;

    public void CacheObject(EngineObject asset, int uniqueId) { }

    public byte[] Save(params SceneObject[] roots) => Bytes.Of(output => serializer.Writer.WriteObjects(output, this, roots), 4096);

    public SceneObject?[] Load(byte[] bytes, Transform? parent = null) => serializer.Reader.LoadObjects(Bytes.Input(bytes, 8192), this, parent);

    /// <summary>Saves a tree, takes it away and brings it back.</summary>
    public SceneObject Renew(SceneObject root)
    {
        // The old tree goes before the new one is loaded, so no reference can lead to it by
        // mistake. The root must be one that is saved, or the first result is null.
        var bytes = Save(root);
        root.RemoveNow();
        return Load(bytes)[0]!;
    }

    /// <summary>All that a save keeps of a tree, as text.</summary>
    public static string Describe(SceneObject root)
    {
        var text = new StringBuilder();
        Add(root, "");
        return text.ToString();

        void Add(SceneObject thing, string indent)
        {
            text.AppendLine($"{indent}{thing.Name} {thing.Layer} {thing.Tag} {thing.Active} {thing.IsStatic} {thing.SaveFlags}");
            for (var i = 0; i < thing.PartCount; i++)
            {
                text.AppendLine($"{indent}  {thing.Part(i).GetType().Name}");
                foreach (var member in ClassTable.Of(thing.Part(i).GetType()).Members)
                    if (member.Use != MemberUse.Content || thing.Part(i) is Transform) text.AppendLine($"{indent}    {member.Name} = {Show(member.Get(thing.Part(i)))}");
            }
            foreach (var child in thing.Transform.Children) Add(child.Object, indent + "  ");
        }
    }

    /// <summary>Gives all saved members of an object values that nobody begins with.</summary>
    public void Fill(object owner, SceneObject on, int depth = 0)
    {
        foreach (var member in ClassTable.Of(owner.GetType()).Members)
            if ((member.Use & MemberUse.Saved) != 0 && Unusual(member.Type, member.Get(owner), on, depth) is { } value) member.Set(owner, value);
    }

    /// <summary>
    /// Returns null where no fitting value can be made, and Fill then leaves the member alone. The
    /// depth limit ends classes that contain themselves.
    /// </summary>
    object? Unusual(Type type, object? usual, SceneObject on, int depth)
    {
        if (depth > 3) return null;
        if (Nullable.GetUnderlyingType(type) is { } inner) return Unusual(inner, null, on, depth);
        // Turns false into true and true into false. With no usual value, as in lists, the result
        // is false.
        if (type == typeof(bool)) return usual is false;
        if (type == typeof(string)) return "ä\0b";
        if (type.IsEnum) return Enum.GetValues(type) is { Length: > 0 } values ? values.GetValue(values.Length - 1) : null;
        if (type.IsPrimitive) return Convert.ChangeType(type == typeof(float) || type == typeof(double) ? 0.375 : 7, type);
        if (type == typeof(Vector2)) return new Vector2(1.5f, -2);
        if (type == typeof(Vector3)) return new Vector3(1.5f, -2, 3);
        if (type == typeof(Vector4)) return new Vector4(1.5f, -2, 3, 4);
        // Has length 1, as 0.36 + 0.64 = 1, so it is a proper rotation.
        if (type == typeof(Quaternion)) return new Quaternion(0, 0, 0.6f, 0.8f);
        if (type == typeof(DateTime)) return new DateTime(2020, 2, 29, 1, 2, 3, DateTimeKind.Utc);
        if (type == typeof(Curve)) return new Curve(new CurveKey(0.5f, 1, 2, 3) { InWeight = 0.2f, Weights = KeyWeights.Both }) { After = CurveEnd.Loop };
        if (type.IsArray || type.IsGenericType)
        {
            var element = type.GetElementType() ?? type.GetGenericArguments()[0];
            if (Unusual(element, null, on, depth + 1) is not { } one) return null;
            // Two places, so that order counts: the telling value goes second, and the first holds
            // a default, an empty text or another new object.
            var array = Array.CreateInstance(element, 2);
            array.SetValue(one, 1);
            if (element == typeof(string)) array.SetValue("", 0);
            else if (!element.IsValueType && !element.IsAssignableTo(typeof(EngineObject))) array.SetValue(Unusual(element, null, on, depth + 1), 0);
            // The variable is typed Array, not object[], so it is handed over as one argument, the
            // collection for the constructor, and not spread out into several.
            return type.IsArray ? array : Activator.CreateInstance(type, array);
        }
        // References point into the tree being saved, since others would come back empty.
        if (type == typeof(SceneObject)) return on;
        if (type.IsAssignableTo(typeof(Component))) return on.First(type);
        if (ClassTable.Find(type) is not { CanMake: true } info) return null;
        var made = info.Make()!;
        // Registered instead of filled, because a save keeps only its number.
        if (made is EngineObject asset) return Asset(asset);
        Fill(made, on, depth + 1);
        return made;
    }

    /// <summary>
    /// References are shown by path and place, so a tree and its copy give the same text. Assets
    /// show their instance number, since the very same asset must come back.
    /// </summary>
    static string Show(object? value) => value switch
    {
        null => "none",
        string text => $"\"{text}\"",
        SceneObject thing => thing.Path,
        Component part => $"{part.Object.Path}:{part.GetType().Name}{part.Object.IndexOf(part)}",
        EngineObject asset => asset.IsRemoved ? "none" : $"asset {asset.InstanceNumber}",
        IList list => $"[{string.Join(", ", list.Cast<object?>().Select(Show))}]",
        _ when ClassTable.Find(value.GetType()) is { } info => $"{{{string.Join(", ", info.Members.ToArray().Where(member => (member.Use & MemberUse.Saved) != 0).Select(member => $"{member.Name} {Show(member.Get(value))}"))}}}",
        _ => FormattableString.Invariant($"{value}"),
    };
}
