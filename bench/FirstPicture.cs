using System.Globalization;

namespace Wrenfold.Bench;

/// <summary>From the start of the process to the first drawn frame, and to the first one with a room in it.</summary>
static class FirstPicture
{
    const int Times = 9;

    internal static void Run()
    {
        var root = Path.GetDirectoryName(Folders.Shipped)!;
        var program = Path.Combine(root, "src", "desktop", "bin", "play", "wrenfold-play");
        // As ./play leaves it: compiled ahead of time.
        Launch.Run(Path.Combine(root, "play"), "--for", "0");

        var lines = Enumerable.Range(0, Times).SelectMany(_ => Launch.Run(program, "--for", "0.1", "--measure").Split('\n', StringSplitOptions.RemoveEmptyEntries));
        foreach (var same in lines.Where(line => line.EndsWith(" ms")).Select(line => line.Split(' ')).GroupBy(words => words[0]))
            Console.WriteLine($"{same.Key} {same.Select(words => double.Parse(words[1], CultureInfo.InvariantCulture)).Order().ElementAt(Times / 2)} ms");
    }
}
