using System.Globalization;

namespace Wrenfold.Engine;

/// <summary>Names every file of the content with its length, so that a missing or cut-off one is noticed at the start and not in the middle of play.</summary>
public static class ContentList
{
    const string FileName = "files";

    /// <summary>Whoever starts the game meanwhile finds the list as it was before.</summary>
    public static void Write(string folder, IEnumerable<(string Name, long Length)> files) =>
        SafeFile.Write(Path.Combine(folder, FileName), string.Concat(files.Select(file => $"{file.Length} {file.Name}\n").Order(StringComparer.Ordinal)));

    /// <summary>Finds fault with the first file that is not as the list says.</summary>
    public static void Check(string folder)
    {
        var list = Path.Combine(folder, FileName);
        if (!File.Exists(list)) throw new InvalidDataException($"There is no content in {folder}, or it is not of this version.");
        foreach (var line in File.ReadLines(list))
        {
            var gap = line.IndexOf(' ');
            var file = new FileInfo(Path.Combine(folder, line[(gap + 1)..]));
            if (!file.Exists) throw new InvalidDataException($"{file.FullName} is missing.");
            if (!long.TryParse(line.AsSpan(0, Math.Max(gap, 0)), CultureInfo.InvariantCulture, out var length) || file.Length != length)
                throw new InvalidDataException($"{file.FullName} is damaged.");
        }
    }
}
