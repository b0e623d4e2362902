using System.Diagnostics;

namespace Wrenfold.Bench;

/// <summary>Ten things a frame come out of a spawner, leave play and wait again: 300 a second.</summary>
static class Spawning
{
    const int Things = 10, Frames = 600;

    internal static void Run()
    {
        var game = new SceneObject("game") { Active = false };
        game.Add<WFGameManager>().managers = [new WFPoolManager()];
        game.Active = true;
        var spawner = Make();
        for (var i = 0; i < 5; i++) World.Step();

        var (spent, left, came) = (0L, 0L, 0);
        // The first half only warms up.
        for (var frame = -Frames; frame < Frames; frame++)
        {
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            var begin = Stopwatch.GetTimestamp();
            var count = 0;
            while (spawner.GenerateNewItem()) count++;
            for (var i = 0; i < count; i++) spawner.spawnTarget!.Children[0].Object.First<WFDraggableObject>()!.DestroyMe();
            if (frame >= 0)
            {
                spent += Stopwatch.GetTimestamp() - begin;
                left += GC.GetAllocatedBytesForCurrentThread() - bytes;
                came += count;
            }
            World.Step();
        }
        Table.Frame("spawn", new(spent * 1000.0 / Stopwatch.Frequency / Frames, left / Frames, left / Frames), $"{came * 30 / Frames} things out and back a second");
        World.End();
    }

    static WFClickSpawner Make()
    {
        var box = new SceneObject("box") { Active = false };
        var spawner = box.Add<WFClickSpawner>();
        spawner.spawnTarget = new SceneObject("place", box).Transform;
        var pool = new SceneObject("pool", box);
        spawner.poolTransform = pool.Transform;
        for (var i = 0; i < Things; i++)
        {
            var thing = new SceneObject("thing", pool) { Layer = Layers.Number("L_INTERACTIVE") };
            thing.Add<PhysicsBody>();
            thing.Add<BoxCollider>().IsTrigger = true;
            thing.Add<BoxCollider>().Size = new(0.8f, 0.2f);
            thing.Add<WFPhysics>();
            thing.Add<WFDraggableObject>();
            thing.Add<WFIdentifier>().ID = i + 1;
            new SceneObject("look", thing).Add<WFSprites>();
        }
        box.Active = true;
        return spawner;
    }
}
