using System.Diagnostics.Tracing;
namespace Wrenfold.Bench;
sealed class Scratch : System.Diagnostics.Tracing.EventListener
{
    internal static readonly Dictionary<string, long> Seen = [];
    internal static volatile bool On;
    protected override void OnEventSourceCreated(EventSource source)
    {
        if (source.Name == "Microsoft-Windows-DotNETRuntime") EnableEvents(source, EventLevel.Verbose, (EventKeywords)1);
    }
    protected override void OnEventWritten(EventWrittenEventArgs e)
    {
        if (!On || e.EventName?.StartsWith("GCAllocationTick") != true) return;
        var at = e.PayloadNames!.IndexOf("TypeName");
        var amount = Convert.ToInt64(e.Payload![e.PayloadNames!.IndexOf("AllocationAmount64")]);
        lock (Seen) { var k = (string)e.Payload[at]!; Seen[k] = Seen.GetValueOrDefault(k) + amount; }
    }
    internal static void Run()
    {
        using var listener = new Scratch();
        var room = Rooms.Make();
        var assets = new Rooms.NoAssets();
        var serializer = new WorldSerializer();
        var stream = new MemoryStream();
        var output = new SerializerOutput(409600, stream);
        serializer.Writer.WriteObjects(output, assets, room);
        output.Flush();
        On = true;
        const int n = 60;
        var from = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < n; i++) { stream.Position = 0; foreach (var r in serializer.Reader.LoadObjects(new(8192, stream), assets, room.Transform)) r!.RemoveNow(); }
        Console.WriteLine((GC.GetAllocatedBytesForCurrentThread() - from) / n / 1024 + " KB");
        On = false;
        foreach (var (k, v) in Seen.OrderByDescending(p => p.Value).Take(32)) Console.WriteLine($"{v / n / Rooms.Things,6} B/thing {k}");
    }
}
