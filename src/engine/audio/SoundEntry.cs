using System.Globalization;

namespace Wrenfold.Engine;

/// <summary>One line in the list of built sounds: what is known of a sound without opening its file.</summary>
public readonly record struct SoundEntry(string Name, int Frames, int Channels, bool RunsRound)
{
    public const string ListName = "sounds.txt";

    const string Round = "round", Once = "once";

    public static string FileOf(string name) => name + ".wav";

    /// <summary>Reads the list of a folder; none when it is missing.</summary>
    public static List<SoundEntry> ReadAll(string folder)
    {
        var entries = new List<SoundEntry>();
        var path = Path.Combine(folder, ListName);
        if (!File.Exists(path)) return entries;
        foreach (var line in File.ReadLines(path))
            if (line.Split(' ') is [var name, var frames, var channels, var way])
                entries.Add(new(name, int.Parse(frames, CultureInfo.InvariantCulture), int.Parse(channels, CultureInfo.InvariantCulture), way == Round));
        return entries;
    }

    public static void WriteAll(string path, IEnumerable<SoundEntry> entries) =>
        File.WriteAllLines(path, entries.Select(entry =>
            string.Create(CultureInfo.InvariantCulture, $"{entry.Name} {entry.Frames} {entry.Channels} {(entry.RunsRound ? Round : Once)}")));
}
