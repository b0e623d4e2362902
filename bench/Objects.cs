namespace Wrenfold.Bench;

public sealed class Turner : Behaviour
{
    float angle;

    protected internal override void Frame() => Transform.LocalAngles = new(0, 0, angle += 1);
}

/// <summary>10,000 objects, each with a behaviour that turns it.</summary>
static class Objects
{
    internal static void Run()
    {
        for (var i = 0; i < 10_000; i++) new SceneObject("turner").Add<Turner>();
        Table.Frame("objects", Measure.Frames(300), "10,000 that turn");
        World.End();
    }
}
