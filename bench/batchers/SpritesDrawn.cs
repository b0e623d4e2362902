using System.Diagnostics;
using System.Globalization;

namespace Wrenfold.Bench;

/// <summary>Sprites that reach the window, driver included, with our batcher and with those of two game libraries.</summary>
static class SpritesDrawn
{
    internal const int Count = 10_000, Width = 1280, Height = 800;

    /// <summary>Of one small picture, on the whole one and on the screen, and how many stand side by side. Larger ones would measure the filling of pixels.</summary>
    internal const int Side = 8, Across = 4;

    /// <summary>Takes turns, so that whatever else the machine does meets all of them, and prints the middle of each.</summary>
    internal static void Run()
    {
        string[] libraries = ["wrenfold", "monogame", "raylib"];
        var results = libraries.Select(static _ => new List<int>()).ToArray();
        for (var round = 0; round < 5; round++)
            foreach (var (at, library) in libraries.Index())
                results[at].Add(int.Parse(Launch.Run(Path.Combine(AppContext.BaseDirectory, "Wrenfold.Bench"), "draw", library).Trim().Split('\n')[^1], CultureInfo.InvariantCulture));
        var middle = results.Select(static result => result.Order().ElementAt(result.Count / 2)).ToArray();
        Table.Row("sprites-drawn", middle[0], "a ms", note: $"MonoGame {middle[1]}, raylib {middle[2]}");
    }

    /// <summary>In a process of its own: opens a window, draws for a while and prints the number of sprites a millisecond.</summary>
    internal static void Draw(string library)
    {
        switch (library)
        {
            case "wrenfold":
                OurBatcher.Draw();
                break;
            case "monogame":
                using (var game = new MonoGameBatcher()) game.Run();
                break;
            case "raylib":
                RaylibBatcher.Draw();
                break;
        }
    }

    /// <summary>Sixteen discs on one picture.</summary>
    internal static ColorBytes[] Pixels()
    {
        var pixels = new ColorBytes[Side * Across * Side * Across];
        for (var i = 0; i < pixels.Length; i++)
        {
            var (x, y) = (i % (Side * Across), i / (Side * Across));
            var away = Vector2.Distance(new(x % Side, y % Side), new(Side / 2f)) * 2 / Side;
            if (away < 0.9f) pixels[i] = new((byte)(x * 255 / (Side * Across)), (byte)(y * 255 / (Side * Across)), 128);
        }
        return pixels;
    }

    internal static (int X, int Y) PartOf(int sprite) => (sprite % Across * Side, sprite / Across % Across * Side);

    internal static Vector2 PlaceOf(int sprite, int frame) => new((sprite * 37 + frame) % Width, (sprite * 61 + frame * 2) % Height);
}

/// <summary>Counts frames once the first ones are over.</summary>
sealed class Pace
{
    const int Warming = 10;
    const double Seconds = 1;
    long begin;

    internal int Frame { get; private set; } = -Warming;

    /// <summary>Notes one more frame; false when it was the last, whose result it then prints.</summary>
    internal bool GoesOn()
    {
        if (++Frame == 0) begin = Stopwatch.GetTimestamp();
        if (Frame <= 0) return true;
        var time = Stopwatch.GetElapsedTime(begin);
        if (time.TotalSeconds < Seconds) return true;
        Console.WriteLine((SpritesDrawn.Count * Frame / time.TotalMilliseconds).ToString("0", CultureInfo.InvariantCulture));
        return false;
    }
}
