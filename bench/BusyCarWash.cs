/*
 * Fills the middle of the car wash with dirty, stickered cars, lathers two and keeps the tools
 * busy one after another. The loop finds the slowest single frame; a separate measure of 300
 * frames follows it, in which no further tool is pressed.
 */
using System.Diagnostics;

namespace Wrenfold.Bench;

/// <summary>Four cars with mud, stickers and smoke in the car wash, two of them in foam, while its tools come and go.</summary>
static class BusyCarWash
{
    const int Frames = 900;

    internal static void Run()
    {
        using var device = new NoDriver();
        Home.Open("CarWash", "garage");
        var middle = WFCameraBounds.Instance!.WorldPosition;
        foreach (var (kind, way) in new[] { ("roadster", -3f), ("pink-bug", -1), ("pickup", 2) }) Resources.Get<Template>("garage/cars/" + kind)!.Copy(new Vector3(middle.X + way, 0.7f, 0));
        World.Step();
        // Found by distance, so cars that the room itself has within 6 units join the three
        // copies.
        var cars = Scenes.All<WFCGarageCarTire>().FindAll(car => MathF.Abs(car.WorldPositionX - middle.X) < 6);
        var picture = Resources.Get<Sprite>("set/sunflower");
        foreach (var car in cars)
        {
            car.carMud!.mudy = 1;
            car.carMud.UpdateMud();
            car.SetCarForRepair();
            foreach (var place in car.Object.AllBelow<WFCGarageStickerSocket>()) (place.stickerClosed!.Sprite, place.stickerOpen!.Sprite) = (picture, picture);
        }
        foreach (var car in cars.Take(2)) car.Object.FirstBelow<CarFoam>()!.Lather(Color.White);

        var washer = Scenes.First<WFCGarageCarWasher>()!;
        WFClickableObject[] buttons = [washer.soap!, washer.scrub!, washer.wash!];
        var (slowest, pressed) = (0.0, 0);
        // Frames -900 to -1 do the same work but don't count, so one-time costs stay out of the
        // slowest frame.
        for (var frame = -Frames; frame < Frames; frame++)
        {
            // The next tool waits until none is at work. Press steps the world once itself, which
            // is why the clock starts only after it.
            if (washer.currentModule == WFCGarageCarWasher.Modules.none) Finger.Press(buttons[pressed++ % buttons.Length].Object);
            var begin = Stopwatch.GetTimestamp();
            World.Step();
            if (frame >= 0) slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
        }
        Table.Frame("car-wash", Measure.Frames(300), $"{cars.Count} cars, {pressed} tools");
        Table.Row("car-wash-slowest", slowest, "ms", 33);
        World.End();
    }
}
