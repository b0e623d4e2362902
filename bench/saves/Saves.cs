using System.Diagnostics;
using System.Globalization;
using MessagePack;

namespace Wrenfold.Bench;

/// <summary>
/// Writing a location of 5,000 objects with 20,000 components and reading it back, in a process that has done neither
/// before. Beside it, plain records of the same number, once by our own serializer and once by another.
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
        foreach (var what in (string[])["room", "records", "messagepack"])
        {
            var runs = Enumerable.Range(0, Times).Select(_ => Launch.Run(Path.Combine(program, "Wrenfold.Bench"), "save-now", what).Split('\n')).ToList();
            for (var line = 0; line < 2; line++)
                Console.WriteLine(runs.Select(run => run[line]).OrderBy(text => double.Parse(text.Split(' ')[1], CultureInfo.InvariantCulture)).ElementAt(Times / 2));
        }
    }

    internal static void Now(string what)
    {
        switch (what)
        {
            case "room":
                var room = Rooms.Make();
                var assets = new Rooms.NoAssets();
                Measure("", () =>
                {
                    var serializer = new WorldSerializer();
                    return (stream => Write(stream, output => serializer.Writer.WriteObjects(output, assets, room)),
                        stream => serializer.Reader.LoadObjects(new(8192, stream), assets, room.Transform));
                });
                break;
            case "records":
                var records = PlainThing.Make();
                PlainThing[]? back = null;
                Measure("-records", () =>
                {
                    var serializer = new USerializer();
                    return (stream => Write(stream, output => serializer.Serialize(output, records)), stream => serializer.TryDeserialize(new(8192, stream), ref back));
                });
                break;
            default:
                var same = PlainThing.Make();
                Measure("-messagepack", () => (stream => MessagePackSerializer.Serialize(stream, same), stream => MessagePackSerializer.Deserialize<PlainThing[]>(stream)));
                break;
        }
    }

    static void Write(Stream stream, Action<SerializerOutput> write)
    {
        var output = new SerializerOutput(409600, stream);
        write(output);
        output.Flush();
    }

    static void Measure(string name, Func<(Action<Stream> Save, Action<Stream> Load)> begin)
    {
        var file = Path.GetTempFileName();
        var start = Stopwatch.GetTimestamp();
        var (save, load) = begin();
        using (var stream = File.Create(file)) save(stream);
        Console.WriteLine(FormattableString.Invariant($"save{name}: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0.0} ms, {new FileInfo(file).Length / 1024} KB"));

        start = Stopwatch.GetTimestamp();
        using (var stream = File.OpenRead(file)) load(stream);
        Console.WriteLine(FormattableString.Invariant($"load{name}: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0.0} ms"));
        File.Delete(file);
    }
}
