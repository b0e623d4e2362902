using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Wrenfold.Core;

/// <summary>
/// Gives every picture, sound and asset that a save refers to one identity, which holds in all apps of the family: its place in
/// one shared file, counted from 1. What a sibling may lack is copied into that file. The lock that opens it keeps the others
/// out of all that is saved.
/// </summary>
public sealed class RuntimeAssetDatabase : IAssetDatabase
{
    const string Backup = ".copy";
    const int CountSize = 4, HeaderSize = 5, MostEntries = 1 << 20, BufferSize = 8192;

    static readonly ConditionalWeakTable<EngineObject, EngineObject> kept = [];

    readonly string databaseFile, lockFile;
    readonly List<AssetMetadata> entries = [];
    readonly Dictionary<int, int> identitiesByHash = [];
    readonly Dictionary<EngineObject, int> identities = [];
    readonly SerializerInput input = new(BufferSize);
    readonly SerializerOutput output = new(BufferSize);
    ILockFile? heldLock;
    Stream? data;
    long end;
    bool hasGrown;

    public RuntimeAssetDatabase(string databaseFile, string lockFile)
    {
        (this.databaseFile, this.lockFile) = (databaseFile, lockFile);
        Log.Info("A new runtime asset database");
    }

    /// <summary>What the file holds of one asset, and the object that stands for it here.</summary>
    sealed class AssetMetadata
    {
        public AssetKind Kind;
        public int Hash;
        public long Position;
        public int Size;
        public EngineObject? Loaded;
    }

    enum AssetKind : byte { Known, Texture, Sound }

    public int Count => entries.Count;

    public bool IsLocked() => data != null;

    /// <summary>Opens the file and keeps all other apps out. Never waits: false when one of them is at work.</summary>
    public bool TryLockDatabaseFile()
    {
        if (data != null)
        {
            Log.Info("Database already locked!");
            return true;
        }
        var files = AppFileInterface.FileInterface;
        try
        {
            heldLock = files.CreateLockFile(lockFile);
            heldLock.Lock();
            data = files.OpenOrCreateFile(databaseFile);
            Log.Info("Locked database file!");
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            heldLock?.Dispose();
            heldLock = null;
            return false;
        }
    }

    /// <summary>Frees the file for all, however often it was locked.</summary>
    public void UnlockDatabaseFile()
    {
        if (data == null) return;
        try
        {
            using (data) WriteCounters();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"What is new in the list of assets does not count: {error.Message}");
        }
        data = null;
        heldLock?.Dispose();
        heldLock = null;
    }

    /// <summary>Makes what was added count. Whoever writes identities into other files does this before those files.</summary>
    public void WriteCounters()
    {
        if (data == null || !hasGrown) return;
        data.Flush();
        data.Position = 0;
        Span<byte> count = stackalloc byte[CountSize];
        BinaryPrimitives.WriteInt32LittleEndian(count, entries.Count);
        data.Write(count);
        data.FlushToDisk();
        hasGrown = false;
        WriteBackup();
    }

    /// <summary>All worlds hang on this list, so there are two of it: the second has the hashes alone, and their sum.</summary>
    void WriteBackup()
    {
        var hashes = entries.ConvertAll(static entry => entry.Hash);
        hashes.Add(SumOf(hashes));
        AppFileInterface.FileInterface.WriteAllBytes(databaseFile + Backup, MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(hashes)).ToArray());
    }

    /// <summary>Makes the file anew when it is not what the second list says. Copies of pictures and sounds are lost then.</summary>
    void Repair()
    {
        var files = AppFileInterface.FileInterface;
        if (!files.FileExists(databaseFile + Backup)) return;
        var hashes = MemoryMarshal.Cast<byte, int>(files.ReadAllBytes(databaseFile + Backup)).ToArray();
        if (hashes.Length == 0 || hashes[^1] != SumOf(hashes[..^1])) return;
        if (hashes.Length - 1 <= entries.Count && hashes[..^1].Zip(entries).All(static pair => pair.First == pair.Second.Hash)) return;
        Log.Warning("The list of assets was damaged and is made anew.");
        Forget();
        foreach (var hash in hashes[..^1]) Append(AssetKind.Known, hash);
    }

    static int SumOf(IEnumerable<int> hashes) => hashes.Aggregate(17, static (sum, hash) => unchecked(sum * 31 + hash));

    /// <summary>Reads what other apps added. Entries that are missing keep their places empty, so that all others keep theirs.</summary>
    public void LoadChanges()
    {
        if (data == null) throw new InvalidOperationException("The asset database is not locked.");
        Span<byte> header = stackalloc byte[HeaderSize + CountSize];
        data.Position = 0;
        var count = data.ReadAtLeast(header[..CountSize], CountSize, throwOnEndOfStream: false) == CountSize ? BinaryPrimitives.ReadInt32LittleEndian(header) : 0;
        if (count == entries.Count && end > 0 && EndsAsKnown()) return;

        var inUse = identities.Select(pair => (Asset: pair.Key, Identity: pair.Value, entries[pair.Value - 1].Hash)).ToList();
        Forget();
        var length = data.Length;
        while (entries.Count < count && end + HeaderSize <= length)
        {
            data.Position = end;
            var entry = new AssetMetadata();
            var read = data.ReadAtLeast(header, HeaderSize, throwOnEndOfStream: false);
            entry.Kind = (AssetKind)header[0];
            entry.Hash = BinaryPrimitives.ReadInt32LittleEndian(header[1..]);
            entry.Position = end + HeaderSize;
            if (entry.Kind != AssetKind.Known)
            {
                entry.Position += CountSize;
                entry.Size = read == header.Length ? BinaryPrimitives.ReadInt32LittleEndian(header[HeaderSize..]) : -1;
                if (entry.Size < 0 || entry.Position + entry.Size > length) break;
            }
            end = entry.Position + entry.Size;
            Enter(entry);
        }
        if (entries.Count != count)
        {
            Log.Warning($"The list of assets is damaged: {entries.Count} of {count} are left.");
            if (count is < 0 or > MostEntries) hasGrown = true;
            else
                while (entries.Count < count) Append(AssetKind.Known, 0);
        }
        Repair();
        // Nobody but this list knows the identities of pictures that were made in play.
        foreach (var (asset, identity, hash) in inUse)
            if (IsKnown(identity) && entries[identity - 1].Hash == hash) CacheObject(asset, identity);
    }

    /// <summary>Another app may have emptied the file and filled it again.</summary>
    bool EndsAsKnown()
    {
        if (entries is not [.., var last]) return true;
        Span<byte> header = stackalloc byte[HeaderSize];
        data!.Position = last.Position - HeaderSize - (last.Kind == AssetKind.Known ? 0 : CountSize);
        data.ReadAtLeast(header, HeaderSize, throwOnEndOfStream: false);
        return header[0] == (byte)last.Kind && BinaryPrimitives.ReadInt32LittleEndian(header[1..]) == last.Hash;
    }

    /// <summary>
    /// The identity of a thing of the content, which it gets here when no app has used it yet. False for what was made in play,
    /// unless it was given to <see cref="Keep"/>.
    /// </summary>
    public bool GetUniqueIdForAsset(EngineObject asset, out int uniqueId)
    {
        if (identities.TryGetValue(asset, out uniqueId)) return true;
        if (data == null) return false;
        var hash = Resources.NumberOf(asset);
        if (hash != 0) uniqueId = identitiesByHash.TryGetValue(hash, out var known) ? known : Append(AssetKind.Known, hash);
        else if (kept.TryGetValue(asset, out _)) uniqueId = Append(KindOf(asset), NewHash(), asset);
        else return false;
        CacheObject(asset, uniqueId);
        return true;
    }

    /// <summary>
    /// Lets saves refer to a picture, a sound or a sprite that was made in play: a copy goes into the shared file with the next
    /// save that needs it, and stays there. A sprite needs its texture kept too.
    /// </summary>
    public static void Keep(EngineObject asset) => kept.TryAdd(asset, asset);

    static AssetKind KindOf(EngineObject asset) => asset switch
    {
        Texture { HasPixels: true } => AssetKind.Texture,
        SoundClip => AssetKind.Sound,
        _ => AssetKind.Known,
    };

    int NewHash()
    {
        int hash;
        do hash = Random.Shared.Next(int.MinValue, int.MaxValue);
        while (hash == 0 || identitiesByHash.ContainsKey(hash));
        return hash;
    }

    /// <summary>The thing of that identity: the one in use, or else the one that this app has brought along.</summary>
    public EngineObject? GetCachedLocalAsset(int uniqueId)
    {
        if (GetCachedObject(uniqueId, out var known)) return known;
        if (!IsKnown(uniqueId) || entries[uniqueId - 1].Hash == 0 || Resources.ByNumber(entries[uniqueId - 1].Hash) is not { } asset) return null;
        CacheObject(asset, uniqueId);
        return asset;
    }

    /// <summary>The one in use, or else a copy made from the file; null when the file holds none.</summary>
    public EngineObject? GetCachedDiskAsset(int uniqueId)
    {
        if (GetCachedObject(uniqueId, out var known)) return known;
        if (ReadDiskAsset(uniqueId) is not { } asset) return null;
        CacheObject(asset, uniqueId);
        return asset;
    }

    public EngineObject? ReadDiskAsset(int uniqueId)
    {
        if (data == null || !IsKnown(uniqueId) || entries[uniqueId - 1] is not { Size: > 0 } entry) return null;
        data.Position = entry.Position;
        input.SetStream(data);
        try
        {
            input.GoTo(entry.Position, entry.Size);
            return entry.Kind switch
            {
                AssetKind.Texture => TextureEncoder.Deserialize(input),
                AssetKind.Sound => AudioClipEncoder.Deserialize(input),
                _ => null,
            };
        }
        catch (Exception error) when (error is IOException or FormatException)
        {
            Log.Warning($"The copy of asset {uniqueId} is damaged: {error.Message}");
            return null;
        }
        finally
        {
            input.SetStream(null);
        }
    }

    public bool GetCachedObject(int uniqueId, out EngineObject? asset)
    {
        asset = IsKnown(uniqueId) ? entries[uniqueId - 1].Loaded.Live() : null;
        return asset != null;
    }

    /// <summary>Makes an object stand for an identity from now on.</summary>
    public void CacheObject(EngineObject asset, int uniqueId)
    {
        if (!IsKnown(uniqueId)) return;
        identities[asset] = uniqueId;
        entries[uniqueId - 1].Loaded = asset;
    }

    /// <summary>Lets go of objects that are gone.</summary>
    public void CleanCacheData()
    {
        foreach (var asset in identities.Keys.Where(static asset => asset.IsRemoved).ToList()) identities.Remove(asset);
    }

    /// <summary>Empties the file. All identities in all saves lose their meaning.</summary>
    public void DeleteExistingDataAndReset()
    {
        if (data == null)
        {
            Log.Error("Could not DeleteExistingDataAndReset because not locked!");
            return;
        }
        Forget();
        data.SetLength(0);
        hasGrown = true;
        WriteCounters();
    }

    int Append(AssetKind kind, int hash, EngineObject? asset = null)
    {
        var stream = data!;
        // An entry that was never counted may lie there.
        if (stream.Length > end) stream.SetLength(end);
        var entry = new AssetMetadata { Kind = kind, Hash = hash, Position = end + HeaderSize + (kind == AssetKind.Known ? 0 : CountSize) };
        Span<byte> header = stackalloc byte[HeaderSize + CountSize];
        stream.Position = entry.Position;
        if (kind != AssetKind.Known) WriteCopy(stream, asset!);
        entry.Size = (int)(stream.Position - entry.Position);
        header[0] = (byte)kind;
        BinaryPrimitives.WriteInt32LittleEndian(header[1..], hash);
        BinaryPrimitives.WriteInt32LittleEndian(header[HeaderSize..], entry.Size);
        stream.Position = end;
        stream.Write(header[..(int)(entry.Position - end)]);
        end = entry.Position + entry.Size;
        hasGrown = true;
        Enter(entry);
        return entries.Count;
    }

    void WriteCopy(Stream stream, EngineObject asset)
    {
        output.SetStream(stream);
        try
        {
            if (asset is Texture texture) TextureEncoder.Serialize(texture, output);
            else AudioClipEncoder.Serialize((SoundClip)asset, output);
            output.Flush();
        }
        finally
        {
            // On a full disk some of it still waits, and would begin the next copy.
            output.Clear();
            output.SetStream(null);
        }
    }

    void Enter(AssetMetadata entry)
    {
        entries.Add(entry);
        if (entry.Hash != 0) identitiesByHash[entry.Hash] = entries.Count;
    }

    void Forget()
    {
        entries.Clear();
        identitiesByHash.Clear();
        identities.Clear();
        end = CountSize;
    }

    bool IsKnown(int uniqueId) => uniqueId > 0 && uniqueId <= entries.Count;
}
