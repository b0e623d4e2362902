using System.Diagnostics;
using System.Globalization;
using MessagePack;
using Wrenfold.Desktop;

namespace Wrenfold.Bench;

/// <summary>
/// Writing a location of 5,000 objects with 20,000 components and reading it back, each in a process that has done neither
/// before; and reading it once more, as a game does that has been open for a while. Beside it, plain records of the same
/// number, once by our own serializer and once by another.
/// </summary>
static class Saves
{
    const int Times = 5;

    internal static void Run()
    {
        // Compiled ahead of time, as the game itself is.
        var project = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../.."));
        var program = Path.Combine(project, "bin", "ready");
        Launch.Run("dotnet", "publish", project, "-c", "Release", "-o", program, "--use-current-runtime", "--self-contained", "false", "-p:PublishReadyToRun=true");
        var file = Path.GetTempFileName();
        foreach (var what in (string[])["room", "records", "messagepack"])
            foreach (var way in (string[])["save-now", "load-now"])
            {
                var runs = Enumerable.Range(0, Times).Select(_ => Launch.Run(Path.Combine(program, "Wrenfold.Bench"), way, what, file));
                foreach (var figures in runs.SelectMany(static text => text.Split('\n', StringSplitOptions.RemoveEmptyEntries)).Select(static line => line.Split(' ')).GroupBy(static words => words[0]))
                {
                    var value = figures.Select(static words => double.Parse(words[1], CultureInfo.InvariantCulture)).Order().ElementAt(Times / 2);
                    Table.Row(figures.Key, value, figures.First()[2], figures.Key is "save" or "load" or "load-again" ? 50 : null);
                }
            }
        File.Delete(file);
    }

    internal static void Save(string what, string file)
    {
        switch (what)
        {
            case "room":
                var room = Rooms.Make();
                Measure("save", () => Write(file, output => new WorldSerializer().Writer.WriteObjects(output, new Rooms.NoAssets(), room)));
                break;
            case "records":
                var records = PlainThing.Make();
                Measure("save-records", () => Write(file, output => new USerializer().Serialize(output, records)));
                break;
            default:
                var same = PlainThing.Make();
                Measure("save-messagepack", () =>
                {
                    using var stream = File.Create(file);
                    MessagePackSerializer.Serialize(stream, same);
                });
                break;
        }
        Console.WriteLine($"{what}-size {new FileInfo(file).Length / 1024} KB");
    }

    internal static void Load(string what, string file)
    {
        NativeMemory.Tune();
        ClassTable.Load("Wrenfold");
        switch (what)
        {
            case "room":
                // The world that the content gives stands before a saved one takes its place.
                Rooms.Make();
                var asleep = new SceneObject("asleep") { Active = false };
                var serializer = new WorldSerializer();
                var input = new SerializerInput(8192);
                // As the game does it: all that it opens after the first place goes through the same reader.
                foreach (var name in (string[])["load", "load-again"])
                    Measure(name, () => Read(file, stream =>
                    {
                        input.SetStream(stream);
                        serializer.Reader.LoadObjects(input, new Rooms.NoAssets(), asleep.Transform);
                    }));
                break;
            case "records":
                PlainThing[]? records = null;
                Measure("load-records", () => Read(file, stream => new USerializer().TryDeserialize(new(8192, stream), ref records)));
                break;
            default:
                Measure("load-messagepack", () => Read(file, stream => MessagePackSerializer.Deserialize<PlainThing[]>(stream)));
                break;
        }
    }

    static void Write(string file, Action<SerializerOutput> write)
    {
        using var stream = File.Create(file);
        var output = new SerializerOutput(409600, stream);
        write(output);
        output.Flush();
    }

    static void Read(string file, Action<Stream> read)
    {
        using var stream = File.OpenRead(file);
        read(stream);
    }

    static void Measure(string name, Action run)
    {
        var start = Stopwatch.GetTimestamp();
        run();
        Console.WriteLine(FormattableString.Invariant($"{name} {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0.0} ms"));
    }
}
