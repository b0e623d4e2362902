using System.Globalization;

namespace Wrenfold.Bench;

/// <summary>What a child waits for, and what the computer has to spare for it: the real game in a window, each figure beside its goal.</summary>
static class RealGame
{
    // Each run is a start or a walk through all rooms, twice.
    static readonly Lazy<ILookup<string, int>> starts = new(static () => Run(9, "--measure")), walks = new(static () => Run(3, "--walk")), drawings = new(static () => Run(3, "--draw")),
        trips = new(static () => Run(3, "--travel")), days = new(WalkOnLaterDays);

    /// <summary>Places whose liveliest moments are measured in the window.</summary>
    static readonly string[] lively = ["park", "preschool", "street", "airport", "firestation", "grandparents", "apartment", "beach", "cinema", "wedding"];

    /// <summary>From the start of the process until something is seen.</summary>
    internal static void FirstPicture() => Say(starts, "first-picture", "ms", 400);

    /// <summary>From the start of the process until the first room is drawn in full.</summary>
    internal static void FirstRoom() => Say(starts, "first-room", "ms", 800);

    /// <summary>The slowest frame in which a room comes in.</summary>
    internal static void Door() => Say(walks, "door", "ms", 50);

    /// <summary>What is in use after the first and after the second walk.</summary>
    internal static void Memory()
    {
        Say(walks, "memory", "MB", 220);
        Say(walks, "memory-again", "MB", 220);
        Say(days, "memory", "MB", 250, "later-days");
    }

    /// <summary>Start, doors and memory of each place: all as good as at home.</summary>
    internal static void Places()
    {
        foreach (var place in Launch.Places)
        {
            var (start, walk) = (Run(3, place, "--measure"), Run(1, place, "--walk"));
            Say(new(start), "first-picture", "ms", 400, place);
            Say(new(start), "first-room", "ms", 800, place);
            Say(new(walk), "door", "ms", 50, place);
            Say(new(walk), "memory", "MB", 220, place);
        }
    }

    /// <summary>The slowest frame while a finger draws on the blackboard.</summary>
    internal static void Drawing() => Say(drawings, "drawing", "ms", 33);

    /// <summary>The slowest frames of what moves most elsewhere: a jump with all birds, a radar full of craft.</summary>
    internal static void Moments()
    {
        foreach (var place in lively)
        {
            var moments = Run(3, place, "--draw");
            foreach (var moment in moments) Say(new(moments), moment.Key, "ms", 33);
        }
    }

    /// <summary>The slowest frame while somebody is photographed.</summary>
    internal static void Photograph() => Say(drawings, "photograph", "ms", 33);

    /// <summary>The slowest frame while a finger drags the map.</summary>
    internal static void Map() => Say(trips, "map", "ms", 33);

    /// <summary>From the car's arrival on the map until the next place shows its first room.</summary>
    internal static void Arrival() => Say(trips, "arrival", "ms", 1500);

    /// <summary>Each of them begins with the world that the day before left.</summary>
    static ILookup<string, int> WalkOnLaterDays()
    {
        var folder = Directory.CreateTempSubdirectory("wrenfold-bench-").FullName;
        try
        {
            Launch.Game("--data", folder, "--walk");
            return Read(3, "--data", folder, "--walk");
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static ILookup<string, int> Run(int times, params string[] arguments) => Read(times, ["--fresh", .. arguments]);

    static ILookup<string, int> Read(int times, params string[] arguments) => Enumerable.Range(0, times)
        .SelectMany(_ => Launch.Game(arguments).Split('\n'))
        .Select(static line => line.Split(' '))
        .Where(static words => words is [[.., ':'], _, "ms" or "MB", ..])
        .ToLookup(static words => words[0][..^1], static words => int.Parse(words[1], CultureInfo.InvariantCulture));

    static void Say(Lazy<ILookup<string, int>> runs, string name, string unit, int goal, string? place = null)
    {
        var values = runs.Value[name].Order().ToList();
        if (place != null) name = $"{place}-{name}";
        if (values.Count == 0)
        {
            Console.WriteLine($"{name} was not measured");
            return;
        }
        Table.Row(name, values[values.Count / 2], unit, goal, $"at best {values[0]}");
    }
}
