using System.Globalization;

namespace Wrenfold.Engine;

/// <summary>One line in the list of built sounds: what is known of a sound without opening its file.</summary>
/// <param name="IsTuned">It sounds the same each time.</param>
/// <param name="Leads">A tune: what else makes music gives way to it.</param>
public readonly record struct SoundEntry(string Name, int Frames, int Channels, bool RunsRound, bool IsTuned = false, bool Leads = false)
{
    public const string ListName = "sounds.txt";

    const string Round = "round", Tuned = "tuned", Lead = "leads";

    public static string FileOf(string name) => name + ".wav";

    /// <summary>Reads the list of a folder; none when it is missing.</summary>
    public static List<SoundEntry> ReadAll(string folder)
    {
        var entries = new List<SoundEntry>();
        var path = Path.Combine(folder, ListName);
        if (!File.Exists(path)) return entries;
        foreach (var line in File.ReadLines(path))
            if (line.Split(' ') is [var name, var frames, var channels, .. var traits])
                entries.Add(new(name, int.Parse(frames, CultureInfo.InvariantCulture), int.Parse(channels, CultureInfo.InvariantCulture),
                    traits.Contains(Round), traits.Contains(Tuned), traits.Contains(Lead)));
        return entries;
    }

    public static void WriteAll(string path, IEnumerable<SoundEntry> entries) =>
        File.WriteAllLines(path, entries.Select(entry => string.Join(' ', entry.Words())));

    IEnumerable<string> Words()
    {
        yield return string.Create(CultureInfo.InvariantCulture, $"{Name} {Frames} {Channels}");
        if (RunsRound) yield return Round;
        if (IsTuned) yield return Tuned;
        if (Leads) yield return Lead;
    }
}
