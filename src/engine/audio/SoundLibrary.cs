namespace Wrenfold.Engine;

/// <summary>The sounds that came with the program, by name. Each is loaded when it first plays.</summary>
public static class SoundLibrary
{
    static Dictionary<string, SoundClip>? clips;

    public static IReadOnlyCollection<SoundClip> Clips => All.Values;

    static Dictionary<string, SoundClip> All => clips ??= Read(Path.Combine(Folders.Shipped, "sounds"));

    public static SoundClip? Find(string name) => All.GetValueOrDefault(name);

    /// <summary>Takes the sounds of another folder instead.</summary>
    public static void Open(string folder) => clips = Read(folder);

    /// <summary>Gives the memory of all sounds back that do not play right now.</summary>
    public static void UnloadUnused()
    {
        foreach (var clip in Clips)
            if (!Sounds.IsPlaying(clip)) clip.Unload();
    }

    static Dictionary<string, SoundClip> Read(string folder) =>
        SoundEntry.ReadAll(folder).ToDictionary(entry => entry.Name, entry => new SoundClip(entry, Path.Combine(folder, SoundEntry.FileOf(entry.Name))));
}
