namespace Wrenfold.Bench;

/// <summary>The pool with forty things that fall into it and float.</summary>
static class BusyPool
{
    const int Things = 40;

    internal static void Run()
    {
        using var device = new NoDriver();
        Home.Open("Terrace");
        WFCameraManager.Instance!.GoToRoom("Terrace", 0.1f, 0);
        var water = Scenes.First<WFCWater>()!;
        for (var i = 0; i < Things; i++) Resources.Get<Template>("home/pool/beach-duck")!.Copy(water.WorldPosition3 + new Vector3(0.15f * i - 3.5f, 1 + i % 5 * 0.4f, 0));
        // They fall in and come up again first.
        for (var i = 0; i < 150; i++) World.Step();
        var measure = Measure.Frames(600);
        Table.Frame("pool", measure, $"{Scenes.All<WFDraggableObject>().Count(thing => thing.Object.Parent == water.Object)} things float");
        World.End();
    }
}
