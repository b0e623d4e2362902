using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Wrenfold.Engine;

public enum EntryKind : byte { Scene, Template, Asset }

/// <summary>One scene, template or asset of a pack.</summary>
/// <param name="Class">The class of an asset.</param>
/// <param name="Number">The place of a scene in its app's list.</param>
/// <param name="Check">What its bytes add up to when they are sound.</param>
public sealed record ContentEntry(EntryKind Kind, string Name, string Class, int Number, long Start = 0, int Length = 0, uint Check = 0);

/// <summary>
/// A file of built scenes, templates and assets. Its list is read at once, everything else when it is asked for.
/// </summary>
public sealed class ContentPack : IDisposable
{
    const int Mark = 0x32504657; // "WFP2"

    /// <summary>The mark, the length of the list, and what the list adds up to.</summary>
    const int HeadSize = 12;

    readonly Stream data;
    readonly Dictionary<ContentEntry, EngineObject> loaded = [];
    readonly Dictionary<ContentEntry, WeakReference<EngineObject>> loose = [];
    readonly ConditionalWeakTable<EngineObject, ContentEntry> sources = [];
    readonly NameIndex<ContentEntry> templates, assets;

    /// <summary>Opens a pack from a file or from memory. One that is damaged gives an <see cref="InvalidDataException"/>.</summary>
    public ContentPack(Stream data)
    {
        this.data = data;
        Span<byte> head = stackalloc byte[HeadSize];
        if (data.ReadAtLeast(head, HeadSize, throwOnEndOfStream: false) < HeadSize || BinaryPrimitives.ReadInt32LittleEndian(head) != Mark) throw Damaged();
        var list = Read(BinaryPrimitives.ReadInt32LittleEndian(head[4..]), BinaryPrimitives.ReadUInt32LittleEndian(head[8..]));
        using var reader = new BinaryReader(new MemoryStream(list), Encoding.UTF8);
        for (var count = reader.ReadInt32(); count > 0; count--) ClassTable.Load(reader.ReadString());
        var entries = new ContentEntry[reader.ReadInt32()];
        var start = data.Position;
        for (var i = 0; i < entries.Length; i++)
        {
            entries[i] = new((EntryKind)reader.ReadByte(), reader.ReadString(), reader.ReadString(), reader.ReadInt32(), start, reader.ReadInt32(), reader.ReadUInt32());
            start += entries[i].Length;
        }
        Entries = entries;
        var places = entries.Where(entry => entry.Kind == EntryKind.Scene && !entry.Name.StartsWith(ContentScenes.ForAll)).Select(entry => entry.Name.Split('/')[0]).ToHashSet();
        (templates, assets) = (new(places), new(places));
        foreach (var entry in Entries)
            if (entry.Kind != EntryKind.Scene) (entry.Kind == EntryKind.Template ? templates : assets).Add(entry.Name, entry);
    }

    public static ContentPack Open(string path) => new(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read, 1 << 16));

    public IReadOnlyList<ContentEntry> Entries { get; }

    /// <summary>The template or asset of that name, which the first call loads; null when there is none.</summary>
    public EngineObject? Get(Type type, string name)
    {
        var entry = (type == typeof(Template) ? templates : assets).Find(name);
        if (entry == null) return null;
        if (Known(entry) is { IsRemoved: false } known) return type.IsInstanceOfType(known) ? known : null;
        if (entry.Kind == EntryKind.Template) return new EntryReader(Read(entry)).ReadTemplate(made => Keep(entry, made));
        if (!ClassTable.TryFind(entry.Class, out var info) || !type.IsAssignableFrom(info.Type)) return null;
        return new EntryReader(Read(entry)).ReadAsset(entry.Name, info, made => Keep(entry, made));
    }

    /// <summary>Where a template or asset came from; null when it is not of this pack.</summary>
    public ContentEntry? EntryOf(EngineObject asset) => sources.TryGetValue(asset, out var entry) ? entry : null;

    EngineObject? Known(ContentEntry entry)
    {
        if (loaded.TryGetValue(entry, out var known)) return known;
        if (loose.Remove(entry, out var reference) && reference.TryGetTarget(out var alive)) return loaded[entry] = alive;
        return null;
    }

    void Keep(ContentEntry entry, EngineObject made)
    {
        loaded[entry] = made;
        sources.AddOrUpdate(made, entry);
    }

    /// <summary>Makes the objects of a scene, all asleep.</summary>
    public void Fill(ContentEntry entry, Scene scene) => new EntryReader(Read(entry)).ReadScene(scene);

    /// <summary>Holds templates no longer than others do. Data assets stay, since they keep what happened to them.</summary>
    internal void UnloadUnused()
    {
        foreach (var (entry, known) in loaded)
            if (entry.Kind == EntryKind.Template) loose[entry] = new(known);
        foreach (var (entry, _) in loose) loaded.Remove(entry);
    }

    /// <summary>Closes the file. What was loaded from it stays unless it is to go too.</summary>
    public void Close(bool unload)
    {
        if (unload)
            foreach (var entry in loaded.Keys.Concat(loose.Keys).ToArray())
            {
                if (Known(entry) is not { } known) continue;
                sources.Remove(known);
                loaded.Remove(entry);
                loose.Remove(entry);
                if (known is DataAsset { IsRemoved: false } asset) asset.Switch(on: false);
                known.RemoveNow();
            }
        data.Dispose();
    }

    public void Dispose() => Close(unload: false);

    byte[] Read(ContentEntry entry)
    {
        data.Position = entry.Start;
        return Read(entry.Length, entry.Check);
    }

    byte[] Read(int length, uint check)
    {
        if (length < 0 || length > data.Length - data.Position) throw Damaged();
        var bytes = GC.AllocateUninitializedArray<byte>(length);
        data.ReadExactly(bytes);
        return Sum(bytes) == check ? bytes : throw Damaged();
    }

    InvalidDataException Damaged() => new($"{(data as FileStream)?.Name ?? "The content pack"} is damaged, or no content pack.");

    static uint Sum(ReadOnlySpan<byte> bytes)
    {
        // Not from 0, or nothing but zeros would be sound.
        var sum = uint.MaxValue;
        foreach (var eight in MemoryMarshal.Cast<byte, ulong>(bytes)) sum = BitOperations.Crc32C(sum, eight);
        foreach (var one in bytes[(bytes.Length & ~7)..]) sum = BitOperations.Crc32C(sum, one);
        return sum;
    }

    /// <summary>Writes a pack. Of an entry it takes the kind, name, class and number.</summary>
    /// <param name="assemblies">Those that its classes come from.</param>
    public static void Write(Stream to, IReadOnlyList<string> assemblies, IReadOnlyList<(ContentEntry Entry, byte[] Data)> entries)
    {
        using var list = new MemoryStream();
        using (var writer = new BinaryWriter(list, Encoding.UTF8, leaveOpen: true)) WriteList(writer, assemblies, entries);
        using var pack = new BinaryWriter(to, Encoding.UTF8, leaveOpen: true);
        pack.Write(Mark);
        pack.Write((int)list.Length);
        pack.Write(Sum(list.ToArray()));
        pack.Write(list.ToArray());
        foreach (var (_, data) in entries) pack.Write(data);
    }

    static void WriteList(BinaryWriter writer, IReadOnlyList<string> assemblies, IReadOnlyList<(ContentEntry Entry, byte[] Data)> entries)
    {
        writer.Write(assemblies.Count);
        foreach (var assembly in assemblies) writer.Write(assembly);
        writer.Write(entries.Count);
        foreach (var (entry, data) in entries)
        {
            writer.Write((byte)entry.Kind);
            writer.Write(entry.Name);
            writer.Write(entry.Class);
            writer.Write(entry.Number);
            writer.Write(data.Length);
            writer.Write(Sum(data));
        }
    }
}
