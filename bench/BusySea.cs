using Wrenfold.Custom;

namespace Wrenfold.Bench;

/// <summary>The sea floor with all its fish on their way.</summary>
static class BusySea
{
    internal static void Run()
    {
        using var device = new NoDriver();
        Home.Open("Underwater", "beach");
        var fish = Scenes.All<WFCBeachFish>();
        // Each has made its bubbles.
        foreach (var one in fish) Finger.Press(one.Object);
        for (var i = 0; i < 150; i++) World.Step();
        Table.Frame("sea", Measure.Frames(600), $"{fish.Count} fish");
        World.End();
    }
}
