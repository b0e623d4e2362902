using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>
/// What each drawing's source added up to in the last build, so that nobody has to draw it to know that its atlas is as it was.
/// </summary>
/// <param name="basis">What all drawings are made from. Empty when nobody can tell; then nothing is kept.</param>
sealed class KeptDrawings(string path, string basis)
{
    readonly Dictionary<string, string> sums = [];

    public void Load()
    {
        if (basis.Length == 0 || !File.Exists(path)) return;
        var lines = File.ReadAllLines(path);
        if (lines[0] != basis) return;
        foreach (var line in lines.AsSpan(1)) sums[line[(line.IndexOf('\t') + 1)..]] = line[..line.IndexOf('\t')];
    }

    public string? Find(string name) => sums.GetValueOrDefault(name);

    public void Add(string name, string sum) => sums[name] = sum;

    public void Save()
    {
        if (basis.Length == 0) return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        SafeFile.Write(path, string.Join('\n', sums.Select(one => $"{one.Value}\t{one.Key}").Prepend(basis)));
    }
}
