/*
 * Measures the front yard, adds ten burning fires, measures the same yard again and reports the
 * differences in time and memory, which leaves the cost of the fires alone.
 */
namespace Wrenfold.Bench;

/// <summary>Ten fires with their smoke, beside the same room without them.</summary>
static class Fires
{
    const int Count = 10, Frames = 600;

    internal static void Run()
    {
        using var device = new NoDriver();
        Home.Open("FrontYard");
        // Has to come before the first fire is made.
        var without = Measure.Frames(Frames);
        var middle = WFCameraBounds.Instance!.WorldPosition;
        for (var i = 0; i < Count; i++)
        {
            var fire = new SceneObject("fire") { Active = false };
            // Places run from 5 left of the middle to 4 right.
            fire.Transform.Position = new(middle.X + i - Count / 2, middle.Y, 0);
            Resources.Get<Template>("fire/small-flames")!.Copy(fire);
            fire.Add<BoxCollider>();
            var flames = fire.Add<WFEFire>();
            fire.Active = true;
            // Lit only once the object is active with flames and collider in place.
            flames.FireUp();
        }
        var with = Measure.Frames(Frames);
        Table.Frame("fires", new(with.Milliseconds - without.Milliseconds, with.Bytes - without.Bytes, with.AverageBytes - without.AverageBytes), $"{Count} of them");
        World.End();
    }
}
