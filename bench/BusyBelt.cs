/*
 * Opens the farm's barn, tops up the goods for the belt, presses its barn button and measures 600
 * frames. A callback during the measure hands things without a socket to a part that can take
 * them, so the load keeps going round.
 */
using Wrenfold.Custom.FarmHouse;

namespace Wrenfold.Bench;

/// <summary>The farm's belt runs, and all three parts of it are full.</summary>
static class BusyBelt
{
    const int Load = 6;

    internal static void Run()
    {
        using var device = new NoDriver();
        Home.Open("Barn", "farm");
        var belt = Scenes.First<WFCConveyorBelt>()!;
        var parts = belt.entrys.Select(static entry => entry.socket.GetTarget<WFSocket>()!).ToArray();
        var goods = parts.SelectMany(static part => part.DraggablesList).ToList();
        // Things already on the parts count too: three parts need 18, so 4 found means 14 more.
        while (goods.Count < parts.Length * Load)
            goods.Add(Resources.Get<Template>("food/carrot")!.Copy(parts[0].WorldPosition3, parent: parts[0].Object.Parent!).First<WFDraggableObject>()!);
        Finger.Press(belt.rbuttonBarn.GetTarget<WFClickableObject>()!.Object);
        var fullest = 0;
        var measure = Measure.Frames(600, () =>
        {
            // What has dropped off at the end begins again.
            foreach (var thing in goods)
                if (!thing.HaveASocketParent() && Array.Find(parts, part => part.CanRecieve(thing)) is { } part) part.Receive(thing);
            // The peak is kept, because the last frame may catch things between two parts.
            fullest = Math.Max(fullest, parts.Sum(static part => part.Count));
        });
        Table.Frame("belt", measure, $"up to {fullest} things on it");
        World.End();
    }
}
