using System.Diagnostics;

namespace Wrenfold.Bench;

/// <summary>How many box probes a millisecond find their answer among 2,000 colliders, and what they leave to be cleared away.</summary>
static class Probes
{
    internal static void Run()
    {
        const int Colliders = 2000, Rounds = 200_000;
        var chance = new Random(1);
        for (var i = 0; i < Colliders; i++)
        {
            var thing = new SceneObject("thing");
            thing.Transform.Position = new(chance.NextSingle() * 200 - 100, chance.NextSingle() * 10, chance.NextSingle());
            if (i % 4 == 0) thing.Transform.Angles = new(0, 0, chance.NextSingle() * 360);
            thing.Add<BoxCollider>().Size = new(0.5f + chance.NextSingle(), 0.5f + chance.NextSingle());
        }
        var hits = new List<Hit>(64);
        // The second round is measured: by then everything is compiled for speed.
        Ask(hits, Rounds);

        var before = GC.GetAllocatedBytesForCurrentThread();
        var begin = Stopwatch.GetTimestamp();
        var found = Ask(hits, Rounds);
        var time = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        var left = GC.GetAllocatedBytesForCurrentThread() - before;
        Table.Row("probe", Rounds / time, "a ms", note: FormattableString.Invariant($"among {Colliders:N0} colliders, {(double)found / Rounds:0.0} hits each"));
        Table.Row("probe-garbage", left, "bytes", 0);
        World.End();
    }

    static int Ask(List<Hit> hits, int rounds)
    {
        var found = 0;
        for (var i = 0; i < rounds; i++)
        {
            Probe.Box(hits, new(i * 7 % 200 - 100, i * 3 % 10), Vector2.One);
            found += hits.Count;
        }
        return found;
    }
}
