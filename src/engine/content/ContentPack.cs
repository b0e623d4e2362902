using System.Text;

namespace Wrenfold.Engine;

public enum EntryKind : byte { Scene, Template, Asset }

/// <summary>One scene, template or asset of a pack.</summary>
/// <param name="Class">The class of an asset.</param>
/// <param name="Number">The place of a scene in its app's list.</param>
public sealed record ContentEntry(EntryKind Kind, string Name, string Class, int Number, int Start, int Length);

/// <summary>
/// A file of built scenes, templates and assets. Its list is read at once, everything else when it is asked for.
/// </summary>
public sealed class ContentPack : IDisposable
{
    const int Mark = 0x31504657; // "WFP1"

    readonly Stream data;
    readonly Dictionary<ContentEntry, EngineObject> loaded = [];
    readonly Dictionary<EngineObject, ContentEntry> sources = [];
    readonly NameIndex<ContentEntry> templates = new(), assets = new();

    /// <summary>Opens a pack from a file or from memory. One that is damaged gives an <see cref="InvalidDataException"/>.</summary>
    public ContentPack(Stream data)
    {
        this.data = data;
        using var reader = new BinaryReader(data, Encoding.UTF8, leaveOpen: true);
        try
        {
            if (reader.ReadInt32() != Mark) throw new InvalidDataException("This is no content pack.");
            for (var count = reader.ReadInt32(); count > 0; count--) ClassTable.Load(reader.ReadString());
            var entries = new ContentEntry[reader.ReadInt32()];
            for (var i = 0; i < entries.Length; i++)
                entries[i] = new((EntryKind)reader.ReadByte(), reader.ReadString(), reader.ReadString(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());
            Entries = entries;
        }
        catch (Exception error) when (error is EndOfStreamException or OverflowException)
        {
            throw new InvalidDataException("The content pack is damaged.", error);
        }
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
        if (loaded.TryGetValue(entry, out var known) && !known.IsRemoved) return type.IsInstanceOfType(known) ? known : null;
        if (entry.Kind == EntryKind.Template) return new EntryReader(Read(entry)).ReadTemplate(made => Keep(entry, made));
        if (!ClassTable.TryFind(entry.Class, out var info) || !type.IsAssignableFrom(info.Type)) return null;
        return new EntryReader(Read(entry)).ReadAsset(entry.Name, info, made => Keep(entry, made));
    }

    /// <summary>Where a template or asset came from; null when it is not of this pack.</summary>
    public ContentEntry? EntryOf(EngineObject asset) => sources.GetValueOrDefault(asset);

    void Keep(ContentEntry entry, EngineObject made)
    {
        loaded[entry] = made;
        sources[made] = entry;
    }

    /// <summary>Makes the objects of a scene, all asleep.</summary>
    public void Fill(ContentEntry entry, Scene scene) => new EntryReader(Read(entry)).ReadScene(scene);

    /// <summary>Lets go of one; whoever asks for it again gets a new one.</summary>
    public bool Unload(EngineObject asset)
    {
        if (!sources.Remove(asset, out var entry)) return false;
        loaded.Remove(entry);
        if (asset is DataAsset { IsRemoved: false } data) data.Switch(on: false);
        return true;
    }

    /// <summary>Lets go of the templates that nothing refers to any more. Data assets stay, since they keep what happened to them.</summary>
    internal void UnloadUnused()
    {
        var held = Loosen();
        GC.Collect();
        foreach (var (entry, reference) in held)
            if (reference.TryGetTarget(out var alive)) Keep(entry, alive);
    }

    // In a method of its own, so that no leftover of the loop keeps the last one alive.
    List<(ContentEntry, WeakReference<EngineObject>)> Loosen()
    {
        var held = new List<(ContentEntry, WeakReference<EngineObject>)>();
        foreach (var (entry, known) in loaded)
            if (entry.Kind == EntryKind.Template) held.Add((entry, new(known)));
        foreach (var (entry, _) in held)
        {
            loaded.Remove(entry, out var known);
            sources.Remove(known!);
        }
        return held;
    }

    /// <summary>Closes the file. What was loaded from it stays unless it is to go too.</summary>
    public void Close(bool unload)
    {
        if (unload)
            foreach (var known in loaded.Values.ToArray())
            {
                Unload(known);
                known.RemoveNow();
            }
        data.Dispose();
    }

    public void Dispose() => Close(unload: false);

    byte[] Read(ContentEntry entry)
    {
        var bytes = GC.AllocateUninitializedArray<byte>(entry.Length);
        data.Position = entry.Start;
        data.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Writes a pack; an entry's own start and length are not looked at.</summary>
    /// <param name="assemblies">Those that its classes come from.</param>
    public static void Write(Stream to, IReadOnlyList<string> assemblies, IReadOnlyList<(ContentEntry Entry, byte[] Data)> entries)
    {
        using var writer = new BinaryWriter(to, Encoding.UTF8, leaveOpen: true);
        var start = WriteList(writer, assemblies, entries, 0);
        // Once to know how long the list is, once with the right places.
        to.Position = 0;
        WriteList(writer, assemblies, entries, start);
        foreach (var (_, data) in entries) writer.Write(data);
    }

    static int WriteList(BinaryWriter writer, IReadOnlyList<string> assemblies, IReadOnlyList<(ContentEntry Entry, byte[] Data)> entries, int start)
    {
        writer.Write(Mark);
        writer.Write(assemblies.Count);
        foreach (var assembly in assemblies) writer.Write(assembly);
        writer.Write(entries.Count);
        foreach (var (entry, data) in entries)
        {
            writer.Write((byte)entry.Kind);
            writer.Write(entry.Name);
            writer.Write(entry.Class);
            writer.Write(entry.Number);
            writer.Write(start);
            writer.Write(data.Length);
            start += data.Length;
        }
        writer.Flush();
        return (int)writer.BaseStream.Position;
    }
}
