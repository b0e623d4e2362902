namespace Wrenfold.Bench;

/// <summary>The stage of the fashion show with all it has on: lamps, spotlights, fog, wind, the camera, a disc that plays, and twelve people.</summary>
static class BusyStage
{
    const int People = 12;

    static readonly string[] kinds = ["adult-woman", "adult-man", "teenager-girl", "teenager-boy", "child-girl", "child-boy"];

    internal static void Run()
    {
        using var device = new NoDriver();
        Home.Open("Stage", "fashion");
        var middle = WFCameraBounds.Instance!.WorldPosition;
        for (var i = 0; i < People; i++) Resources.Get<Template>("people/" + kinds[i % kinds.Length])!.Copy(new Vector3(middle.X + i - 5.5f, 0.5f, 0));
        // They come to stand on the floor first.
        for (var i = 0; i < 60; i++) World.Step();

        var disc = Scenes.All<WFDraggableObject>().Find(static thing => thing.Name == "red-disc")!;
        Scenes.First<WFCFashionShowCdSocketChangeLights>()!.Object.First<WFSocket>()!.Receive(disc);
        Press<WFCFashionShowSmokeMachine>();
        Press<WFCFashionShowFan>();
        Press<WFCFashionShowReflectorRotating>();
        Press<WFCFashionShowLever>();
        Press<WFCFashionShowLever>();
        // The fog is full after some seconds.
        for (var i = 0; i < 300; i++) World.Step();
        Table.Frame("stage", Measure.Frames(900), $"{Scenes.All<ParticleEffect>().Sum(static effect => effect.Count)} particles");
        World.End();
    }

    static void Press<T>() where T : Component
    {
        foreach (var one in Scenes.All<T>()) Finger.Press(one.Object);
    }
}
