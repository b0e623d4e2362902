/*
 * Builds a scene in code instead of opening a place of the game: a grid of sprites, people made of
 * parts, and boxes that drop onto a floor. Swayer gives some of them motion, and 600 frames are
 * measured from the moment all is set up.
 */
namespace Wrenfold.Bench;

/// <summary>
/// Moves its object up to one unit to either side of the local position it had when it started.
/// </summary>
public sealed class Swayer : Behaviour
{
    Vector3 rest;
    float time;

    protected internal override void Started() => rest = Transform.LocalPosition;

    /// <summary>
    /// Time grows by 0.1 a frame, not by the clock, so a swing takes about 63 frames at whatever
    /// speed the bench runs.
    /// </summary>
    protected internal override void Frame() => Transform.LocalPosition = rest + new Vector3(MathF.Sin(time += 0.1f), 0, 0);
}

/// <summary>A room of 600 sprites, 60 of them moving, 12 people of 15 parts each and 20 things at rest on the floor.</summary>
static class BusyRoom
{
    internal static void Run()
    {
        using var device = new NoDriver();
        new SceneObject("camera").Add<Camera>();
        var sprite = new Sprite(new Texture(64, 64));
        for (var i = 0; i < 600; i++)
        {
            var thing = new SceneObject("sprite");
            // Column and row come from whole-number arithmetic before the float division: sprite
            // 85 is in column 5 of row 2, at about (-4.83, -2.5).
            thing.Transform.Position = new(i % 40 / 3f - 6.5f, i / 40 / 2f - 3.5f, 0);
            thing.Add<SpriteDisplay>().Sprite = sprite;
            if (i % 10 == 0) thing.Add<Swayer>();
        }
        for (var i = 0; i < 12; i++)
        {
            var person = new SceneObject("person");
            person.Transform.Position = new(i - 6, -2, 0);
            person.Add<SortGroup>().SortingOrder = i;
            for (var part = 0; part < 15; part++)
            {
                var look = new SceneObject("part", person).Add<SpriteDisplay>();
                look.Sprite = sprite;
                // Part orders 0 to 14 repeat in each person; the group's order above differs from
                // person to person.
                look.SortingOrder = part;
            }
            // Everybody breathes.
            person.Add<Swayer>();
        }
        new SceneObject("floor").Add<EdgeCollider>().Points = [new(-20, -3), new(20, -3)];
        for (var i = 0; i < 20; i++)
        {
            var thing = new SceneObject("thing");
            thing.Transform.Position = new(i - 10, -2, 0);
            thing.Add<BoxCollider>().Size = new(0.5f);
            thing.Add<PhysicsBody>();
            thing.Add<SpriteDisplay>().Sprite = sprite;
        }
        Table.Frame("frame", Measure.Frames(600), "600 sprites, 12 people");
        World.End();
    }
}
