using System.Globalization;

namespace Wrenfold.Engine;

/// <summary>One line in the list of built sounds. The key tells from what it was made.</summary>
public readonly record struct SoundEntry(string Name, int Frames, int Channels, bool RunsRound, string Key)
{
    const string FileName = "sounds.txt", Round = "round", Once = "once";

    /// <summary>Reads the list of a folder; none when it is missing.</summary>
    public static List<SoundEntry> ReadAll(string folder)
    {
        var entries = new List<SoundEntry>();
        var path = Path.Combine(folder, FileName);
        if (!File.Exists(path)) return entries;
        foreach (var line in File.ReadLines(path))
            if (line.Split(' ') is [var name, var frames, var channels, var way, var key])
                entries.Add(new(name, int.Parse(frames, CultureInfo.InvariantCulture), int.Parse(channels, CultureInfo.InvariantCulture), way == Round, key));
        return entries;
    }

    public static void WriteAll(string folder, IEnumerable<SoundEntry> entries) =>
        File.WriteAllLines(Path.Combine(folder, FileName), entries.Select(entry =>
            FormattableString.Invariant($"{entry.Name} {entry.Frames} {entry.Channels} {(entry.RunsRound ? Round : Once)} {entry.Key}")));

    /// <summary>Where the sound itself lies.</summary>
    public string PathIn(string folder) => Path.Combine(folder, Name + ".wav");
}
