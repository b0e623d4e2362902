using System.Buffers.Binary;

namespace Wrenfold.Core;

/// <summary>
/// Opens pieces of content, for good or for a while, and remembers it for all apps of the family. The file of a tag that is open
/// for good is empty; otherwise it holds the date of the end.
/// </summary>
public sealed class PersistentUnlockTagsBehaviour() : AssetStore<ObjectUniqueTag>("UnlockTagsBehaviour", ObjectUniqueTag.Database)
{
    const float CheckDelay = 10;

    static PersistentUnlockTagsBehaviour? _instance;

    readonly HashSet<string> _permUnlocked = [];
    readonly Dictionary<string, DateTime> _tempUnlocked = [];
    float _checkTimer = CheckDelay;

    public static PersistentUnlockTagsBehaviour Instance => _instance!;

    public static void AutoInitialize()
    {
        if (_instance.Live() == null) _instance = Home(nameof(PersistentUnlockTagsBehaviour)).Add<PersistentUnlockTagsBehaviour>();
    }

    /// <param name="duration">How long from now on; for good, if not given.</param>
    public void Unlock(ObjectUniqueTag tag, TimeSpan? duration = null)
    {
        tag.IsUnlocked = true;
        if (!tag.ValidGuid)
        {
            Log.Error($"Invalid guid for {tag}!", tag);
            return;
        }
        if (_permUnlocked.Contains(tag.GUID)) return;
        var content = Array.Empty<byte>();
        if (duration is { } time)
        {
            var end = _tempUnlocked[tag.GUID] = Clock.Date() + time;
            BinaryPrimitives.WriteInt64LittleEndian(content = new byte[sizeof(long)], end.ToBinary());
        }
        else
        {
            _tempUnlocked.Remove(tag.GUID);
            _permUnlocked.Add(tag.GUID);
        }
        Write(Shared, tag.GUID, content);
        Write(Local, tag.GUID, content);
    }

    protected override void LoadObject(ObjectUniqueTag tag)
    {
        if (!tag.ValidGuid) Log.Error($"Tag {tag} have invalid guid!", tag);
        else if (tag.IsUnlocked) Log.Info($"Tag {tag} already unlocked!", tag);
        else if (_permUnlocked.Contains(tag.GUID) || _tempUnlocked.ContainsKey(tag.GUID) || IsKept(Shared, tag.GUID) || IsKept(Local, tag.GUID)) tag.IsUnlocked = true;
    }

    /// <summary>Takes over what a storage knows of a tag; false when it is not open there.</summary>
    bool IsKept(IFileInterface files, string identity)
    {
        try
        {
            if (Read(files, identity) is not { } content) return false;
            if (content.Length == 0) _permUnlocked.Add(identity);
            else _tempUnlocked[identity] = DateTime.FromBinary(BinaryPrimitives.ReadInt64LittleEndian(content));
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
            return false;
        }
    }

    protected override void Gone(ObjectUniqueTag tag)
    {
        if (!tag.ValidGuid) return;
        _permUnlocked.Remove(tag.GUID);
        _tempUnlocked.Remove(tag.GUID);
    }

    protected override void Frame()
    {
        _checkTimer -= Clock.FrameTime;
        if (_checkTimer > 0) return;
        _checkTimer = CheckDelay;
        CheckOldTags();
    }

    void CheckOldTags()
    {
        if (_tempUnlocked.Count == 0) return;
        var now = Clock.Date();
        foreach (var (identity, end) in _tempUnlocked)
        {
            if (end > now) continue;
            Delete(Shared, identity);
            Delete(Local, identity);
            _tempUnlocked.Remove(identity);
            foreach (var tag in Assets.GetObjects())
                if (tag.GUID == identity) tag.IsUnlocked = false;
        }
    }
}
