using System.Buffers.Binary;
using System.Diagnostics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Wrenfold.Play.Tests;

/// <summary>A black screen in memory with nothing on it but the game's windows.</summary>
sealed class Desk : IDisposable
{
    const int Width = 1280, Height = 800;

    readonly Process server;
    readonly string picture;

    internal Desk(string folder)
    {
        picture = Path.Combine(folder, "Xvfb_screen0");
        server = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-nocursor", "-fbdir", folder, "-screen", "0", $"{Width}x{Height}x24"]) { RedirectStandardOutput = true })!;
        Name = ":" + server.StandardOutput.ReadLine();
    }

    internal string Name { get; }

    /// <summary>Around all that was not black at one look or another.</summary>
    internal SKRectI Seen { get; private set; } = new(Width, Height, 0, 0);

    internal void Look()
    {
        using var file = new FileStream(picture, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        // Before the pixels come a header, which begins with its own length, and a table of colours.
        const int countOfColors = 19 * 4, color = 12;
        var pixels = MemoryMarshal.Cast<byte, int>(bytes.AsSpan(Number(0) + Number(countOfColors) * color));
        for (var y = 0; y < Height; y++)
        {
            var row = pixels.Slice(y * Width, Width);
            var (first, last) = (row.IndexOfAnyExcept(0), row.LastIndexOfAnyExcept(0));
            if (first >= 0) Seen = new(Math.Min(Seen.Left, first), Math.Min(Seen.Top, y), Math.Max(Seen.Right, last + 1), Math.Max(Seen.Bottom, y + 1));
        }

        int Number(int at) => BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(at));
    }

    /// <summary>As at the end of a session that takes its screen along.</summary>
    internal void Break() => server.Kill();

    public void Dispose()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
    }
}
