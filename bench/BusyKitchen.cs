/*
 * Sets up people, glasses, flames, tap and flour in the kitchen, then measures 600 frames in which
 * a callback keeps all of it moving. The flour is held by a finger over the bowl, the glasses are
 * shaken, and the pie is baked again at intervals. State read after the measure tells in the row
 * whether flames and flour really ran.
 */
namespace Wrenfold.Bench;

/// <summary>
/// The kitchen with everything on: four flames, the oven, the tap, flour that runs into the bowl, twelve glasses that slosh,
/// and six people.
/// </summary>
static class BusyKitchen
{
    const int Glasses = 12, People = 6, BakingFrames = 90;

    static readonly string[] kinds = ["adult-woman", "adult-man", "teenager-girl", "teenager-boy", "child-girl", "child-boy"];

    internal static void Run()
    {
        using var device = new NoDriver();
        Home.Open("Kitchen");
        var middle = WFCameraBounds.Instance!.WorldPosition;
        // Six people stand 2 apart, from 5 left of the middle to 5 right of it.
        for (var i = 0; i < People; i++) Resources.Get<Template>("people/" + kinds[i])!.Copy(new Vector3(middle.X + 2 * i - 5, 0.5f, 0));
        var glasses = Enumerable.Range(0, Glasses).Select(i => Resources.Get<Template>("home/drinks/glass")!.Copy(new Vector3(middle.X + i - 5.5f, 1, 0)).First<WFECup>()!).ToList();
        // They come to stand on the floor first.
        for (var i = 0; i < 60; i++) World.Step();
        foreach (var glass in glasses) glass.Fill(0.6f, Color.White);

        foreach (var hob in Scenes.All<WFEStove>()) Finger.Press(hob.Object);
        Finger.Press(Scenes.All<WFEWaterFiller>()[0].Object.AllBelow<WFClickableObject>()[0].Object);
        var pie = Scenes.All<WFEOven>()[0].Object.FirstBelow<WFECookingFoodItem>()!;
        var bowl = Scenes.All<WFECrafting>()[0];
        var flour = Scenes.All<WFDraggableObject>().Find(static thing => thing.Name == "flour")!;
        Finger.Feed(PointerPhase.Began, flour.Physics.DraggableCollider!.Bounds.Centre.Flat());
        for (var i = 0; i < 10; i++) World.Step();

        var frame = 0;
        var measure = Measure.Frames(600, () =>
        {
            Finger.Feed(PointerPhase.Moved, bowl.WorldPosition + new Vector2(-0.1f, 0.9f));
            // Each glass swings 0.15 about its own place in about 21 frames. Adding i shifts the
            // phase, so that they don't move in step.
            for (var i = 0; i < Glasses; i++) glasses[i].WorldPositionX = middle.X + i - 5.5f + 0.15f * MathF.Sin(frame * 0.3f + i);
            // The pie starts anew at frame 0, 90, 180 and so on.
            if (frame++ % BakingFrames == 0) BakeAnew(pie);
        });
        var (hobs, lies) = (Scenes.All<WFEStove>().Count(static hob => hob.isOn), flour.Sprites!.LocalRotation != 0);
        Table.Frame("kitchen", measure, $"{hobs} flames, flour {(lies ? "runs" : "stands")}");
        World.End();
    }

    /// <summary>
    /// Clears the cooked mark and sets the state to the last index, 2 if there are three states,
    /// before cooking starts again on the same item.
    /// </summary>
    static void BakeAnew(WFECookingFoodItem food)
    {
        food.Object.First<WFEFoodItem>()!.isCooked = false;
        food.currState = food.cookingStates.Length - 1;
        food.StartCooking();
    }
}
