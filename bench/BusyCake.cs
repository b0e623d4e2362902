/*
 * Takes the cake off its stand, covers its sides with decorations and measures it twice: first at
 * rest, then held by a finger that sways. Both measures use the same cake, so their difference
 * shows what carrying costs.
 */
using Wrenfold.Custom;
using Wrenfold.Custom.Bakery;

namespace Wrenfold.Bench;

/// <summary>A cake that carries sixty decorations, held by a finger that goes back and forth.</summary>
static class BusyCake
{
    const int Decorations = 60, Frames = 300;

    internal static void Run()
    {
        using var device = new NoDriver();
        Home.Open("CakeKitchen", "bakery");
        var stand = Scenes.First<WFCCakeBuilderUpdated>()!;
        WFCameraManager.Instance!.GoToRoom("CakeKitchen", 0.6f, 0);
        var cake = stand.Uppermost!.Cake.Thing;
        stand.socket!.Remove(cake);
        var sides = cake.Object.First<WFCCakeDecorHandler>()!.Places.Sides.ToArray();
        // The limit is changed before the loop below, which deals the decorations out to the sides
        // in turn.
        foreach (var side in sides) side.maxAcceptedItems = -1;
        for (var i = 0; i < Decorations; i++)
        {
            var one = Resources.Get<Template>(i % 2 == 0 ? "star-decoration" : "heart-decoration")!.Copy(cake.WorldPosition3).First<WFDraggableObject>()!;
            World.Step();
            sides[i % sides.Length].Receive(one);
        }
        cake.BeginDrop();
        for (var i = 0; i < 90; i++) World.Step();
        Table.Frame("cake", Measure.Frames(Frames), $"at rest with {cake.Object.AllBelow<CakeDecoration>().Count / 2} decorations", 1);

        var start = cake.Physics.DraggableCollider!.Bounds.Centre.Flat();
        Finger.Feed(PointerPhase.Began, start);
        // The touch gets three frames to take hold before the measure begins.
        for (var i = 0; i < 3; i++) World.Step();
        var frame = 0;
        // The finger stays 1.5 above its start and sways one unit to each side, a full swing in
        // about 126 frames.
        var measure = Measure.Frames(Frames, () => Finger.Feed(PointerPhase.Moved, start + new Vector2(MathF.Sin(frame++ * 0.05f), 1.5f)));
        Table.Frame("cake-carried", measure, cake.IsMoving ? "" : "NOT carried", 1);
        World.End();
    }
}
