namespace Wrenfold.Tests;

/// <summary>All files of a folder as they are now, so that a test can be in two windows at once.</summary>
sealed class SavedFiles(string folder)
{
    readonly Dictionary<string, byte[]> files = Read(folder);

    static Dictionary<string, byte[]> Read(string folder) =>
        Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Where(static path => !path.EndsWith(".lock", StringComparison.Ordinal)).ToDictionary(static path => path, File.ReadAllBytes);

    public void PutBack()
    {
        foreach (var path in Read(folder).Keys.Except(files.Keys)) File.Delete(path);
        foreach (var (path, bytes) in files) File.WriteAllBytes(path, bytes);
    }

    public IEnumerable<string> Changed() =>
        Read(folder).Where(now => !files.TryGetValue(now.Key, out var before) || !now.Value.AsSpan().SequenceEqual(before)).Select(static now => now.Key);
}
