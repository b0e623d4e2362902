namespace Wrenfold.Engine;

/// <summary>The sounds that content brought along, by name.</summary>
public static class SoundLibrary
{
    static readonly Dictionary<string, SoundClip> clips = [];

    public static IReadOnlyCollection<SoundClip> Clips => clips.Values;

    /// <summary>Takes in the list of a folder of built sounds; each is loaded when it first plays.</summary>
    public static void Open(string folder)
    {
        clips.Clear();
        foreach (var entry in SoundEntry.ReadAll(folder)) clips[entry.Name] = new(entry, Path.Combine(folder, SoundEntry.FileOf(entry.Name)));
    }

    public static SoundClip? Find(string name) => clips.GetValueOrDefault(name);
}
