using System.Text;
using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>What the last run made, kept beside it, so that the next one makes only what has changed.</summary>
sealed class Record(string output)
{
    readonly Dictionary<string, Made> last = [];
    readonly string folder = Path.Combine(output, ".cache");

    string MadeFile => Path.Combine(folder, "made");
    string SeenFile => Path.Combine(folder, "seen");

    public string PathOf(string name) => Path.Combine(output, name);

    /// <summary>Lists every file of a folder with its size and time: a glance that tells whether anything was touched.</summary>
    public static string Look(string folder)
    {
        if (!Directory.Exists(folder)) return "";

        var files = new DirectoryInfo(folder).GetFiles("*", SearchOption.AllDirectories)
            .Where(file => file.Directory!.Name != ".cache")
            .Select(file => $"{file.FullName} {file.Length} {file.LastWriteTimeUtc.Ticks}\n")
            .ToArray();
        Array.Sort(files, StringComparer.Ordinal);
        return string.Concat(files);
    }

    public bool IsCurrent(string content) => File.Exists(SeenFile) && File.ReadAllText(SeenFile) == Seen(content);

    /// <param name="content">How the content looked before the run: what changed meanwhile is built next time.</param>
    public void SetCurrent(string content) => File.WriteAllText(SeenFile, Seen(content));

    string Seen(string content) => content + Look(AppContext.BaseDirectory) + Look(output);

    /// <summary>Null when the file has to be made: for other inputs, or because somebody removed or damaged it.</summary>
    public Made? Find(string name, string key) =>
        last.TryGetValue(name, out var known) && known.Key == key && new FileInfo(PathOf(name)) is { Exists: true } file && file.Length == known.Length ? known : null;

    public void Load()
    {
        if (!File.Exists(MadeFile)) return;

        var uses = new List<Use>();
        foreach (var line in File.ReadLines(MadeFile))
        {
            switch (line.Split('\t'))
            {
                case [var name, var key, var length]:
                    last[name] = new(key, long.Parse(length), uses = []);
                    break;
                case ["", var atlas, var drawing, var file, var number, var path]:
                    uses.Add(new(atlas, drawing, new(file, int.Parse(number), path)));
                    break;
            }
        }
    }

    /// <summary>Remembers what was made, and removes what is no longer asked for unless others are kept.</summary>
    public void Save(IReadOnlyDictionary<string, Made> made, bool keepOthers)
    {
        var text = new StringBuilder();
        foreach (var (name, file) in made) Append(name, file);
        foreach (var (name, file) in last)
        {
            if (made.ContainsKey(name)) continue;
            if (keepOthers) Append(name, file);
            else File.Delete(PathOf(name));
        }

        Directory.CreateDirectory(folder);
        SafeFile.Write(MadeFile, text.ToString());
        ContentList.Write(output, made.Where(file => file.Value.Key.Length > 0).Select(file => (file.Key, file.Value.Length)));

        void Append(string name, Made file)
        {
            text.Append($"{name}\t{file.Key}\t{file.Length}\n");
            foreach (var (atlas, drawing, at) in file.Uses)
                text.Append($"\t{atlas}\t{drawing}\t{at.File}\t{at.Line}\t{at.Path}\n");
        }
    }
}
