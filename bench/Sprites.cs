using System.Diagnostics;

namespace Wrenfold.Bench;

/// <summary>How many sprites a millisecond are moved, ordered and written for the device, which does nothing here.</summary>
static class Sprites
{
    const int Count = 10_000, Frames = 300;

    internal static void Run()
    {
        using var device = new NoDriver();
        new SceneObject("camera").Add<Camera>();
        var sprites = Enumerable.Range(0, 8).Select(static _ => new Sprite(new Texture(256, 256))).ToArray();
        var displays = new SpriteDisplay[Count];
        for (var i = 0; i < Count; i++)
        {
            displays[i] = new SceneObject("sprite").Add<SpriteDisplay>();
            displays[i].Sprite = sprites[i % sprites.Length];
        }
        Measure("sprites", displays, every: 1);
        Measure("sprites-resting", displays, every: int.MaxValue);
        World.End();
    }

    /// <summary>Of the sprites that move, every tenth also changes its place in the order.</summary>
    static void Measure(string name, SpriteDisplay[] displays, int every)
    {
        var spent = 0L;
        var left = 0L;
        for (var frame = -Frames; frame < Frames; frame++)
        {
            for (var i = 0; i < Count && every < Count; i += every)
            {
                displays[i].Transform.LocalPosition = new(i % 100 / 20f - 2.5f, (i / 100 + frame % 7) / 20f - 2.5f, 0);
                if (i % 10 == 0) displays[i].SortingOrder = (i + frame) * 7919 % 100;
            }
            var before = GC.GetAllocatedBytesForCurrentThread();
            var begin = Stopwatch.GetTimestamp();
            Cameras.Draw();
            if (frame < 0) continue;
            spent += Stopwatch.GetTimestamp() - begin;
            left += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        var milliseconds = spent * 1000.0 / Stopwatch.Frequency;
        Table.Row(name, Count * Frames / milliseconds, "a ms");
        Table.Row(name + "-garbage", left / Frames, "bytes", 0);
    }
}
