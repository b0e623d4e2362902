namespace Wrenfold.Core;

/// <summary>
/// Keeps what no saved hierarchy does: the state of something that stands outside of them all, or a part of it that is
/// not stored with its object. All of these share one file, each with a block of its own.
/// </summary>
public abstract class StaticSaverBase : Behaviour
{
    /// <summary>In the order in which they were made. Of several with one number the first counts, for as long as it is there.</summary>
    static readonly List<StaticSaverBase> _instances = [];

    [Identity] public int ID;

    protected abstract void Save(USerializer serializer, SerializerOutput output);

    /// <summary>May read less than was written.</summary>
    protected abstract void Load(USerializer serializer, SerializerInput input);

    protected override void Created()
    {
        // Whoever comes back with a thing finds the former one on its way out.
        if (_instances.Exists(other => other.ID == ID && !other.IsLeaving)) Log.Warning("Duplicate ids for static saver base ID:" + ID, this);
        _instances.Add(this);
    }

    protected override void Removed() => _instances.Remove(this);

    /// <summary>Brings in what replaces rooms that stay for a moment longer. Their own savers count no more than the new ones allow.</summary>
    internal static void StandBack(List<SceneObject> replaced, Action bringIn)
    {
        var former = _instances.FindAll(saver => replaced.Exists(room => saver.Object.Transform.IsWithin(room.Transform)));
        _instances.RemoveAll(former.Contains);
        bringIn();
        _instances.AddRange(former);
    }

    static Dictionary<int, StaticSaverBase> ById()
    {
        var savers = new Dictionary<int, StaticSaverBase>(_instances.Count);
        foreach (var saver in _instances) savers.TryAdd(saver.ID, saver);
        return savers;
    }

    /// <summary>Copies that were made in play begin with the number of their original. Each gets one of its own, which is saved with its object.</summary>
    internal static void TellCopiesApart()
    {
        var known = new HashSet<int>(_instances.Count);
        foreach (var saver in _instances)
            while (!known.Add(saver.ID)) saver.ID = Chance.Int(1, int.MaxValue);
    }

    public static void SaveData(USerializer serializer, SerializerOutput output)
    {
        foreach (var (id, saver) in ById())
        {
            output.WriteInt(id);
            var size = output.BeginSizeTrack();
            Guard("serialize", () => saver.Save(serializer, output), saver);
            output.WriteSizeTrack(size);
        }
    }

    /// <summary>Passes over blocks of savers that are gone.</summary>
    public static void LoadData(USerializer serializer, SerializerInput input)
    {
        var savers = ById();
        while (input.Remaining > 0)
        {
            var id = input.ReadInt();
            if (!input.BeginReadSize(out var end)) continue;
            if (savers.TryGetValue(id, out var saver)) Guard("deserialize", () => saver.Load(serializer, input), saver);
            input.EndObject(end);
        }
    }

    /// <summary>What one saver fails to write, or to make of a damaged block, costs only itself.</summary>
    static void Guard(string task, Action step, StaticSaverBase saver)
    {
        try
        {
            step();
        }
        catch (Exception error) when (error is IOException or FormatException)
        {
            Log.Warning($"Failed to {task} {saver.Object.Path}: {error.Message}", saver);
        }
        catch (Exception error)
        {
            Log.Exception(error, saver);
        }
    }
}
