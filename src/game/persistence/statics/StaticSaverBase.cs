namespace Wrenfold.Core;

/// <summary>
/// Keeps what no saved hierarchy does: the state of something that stands outside of them all, or a part of it that is
/// not stored with its object. All of these share one file, each with a block of its own.
/// </summary>
public abstract class StaticSaverBase : Behaviour
{
    static readonly Dictionary<int, StaticSaverBase> _instances = [];

    [Identity] public int ID;
    bool isRegistered;

    protected abstract void Save(USerializer serializer, SerializerOutput output);

    /// <summary>May read less than was written.</summary>
    protected abstract void Load(USerializer serializer, SerializerInput input);

    protected override void Created()
    {
        isRegistered = _instances.TryAdd(ID, this);
        if (!isRegistered) Log.Warning("Duplicate ids for static saver base ID:" + ID, this);
    }

    protected override void Removed()
    {
        if (isRegistered) _instances.Remove(ID);
    }

    public static void SaveData(USerializer serializer, SerializerOutput output)
    {
        foreach (var (id, saver) in _instances)
        {
            output.WriteInt(id);
            var size = output.BeginSizeTrack();
            Guard(() => saver.Save(serializer, output), saver);
            output.WriteSizeTrack(size);
        }
    }

    /// <summary>Passes over blocks of savers that are gone.</summary>
    public static void LoadData(USerializer serializer, SerializerInput input)
    {
        while (input.Remaining > 0)
        {
            var id = input.ReadInt();
            if (!input.BeginReadSize(out var end)) continue;
            if (_instances.TryGetValue(id, out var saver)) Guard(() => saver.Load(serializer, input), saver);
            input.EndObject(end);
        }
    }

    /// <summary>What one saver fails to write, or to make of a damaged block, costs only itself.</summary>
    static void Guard(Action step, StaticSaverBase saver)
    {
        try
        {
            step();
        }
        catch (Exception error) when (error is IOException or FormatException)
        {
            Log.Warning($"What was saved of {saver.Object.Path} is damaged: {error.Message}", saver);
        }
        catch (Exception error)
        {
            Log.Exception(error, saver);
        }
    }
}
