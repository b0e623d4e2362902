using Wrenfold.Custom.FarmHouse;

namespace Wrenfold.Tests;

public sealed class FieldTests() : InPlace("farm")
{
    static readonly Vector2 Grip = new(1, 0.6f);

    static WFDraggableObject Tractor => The<WFDraggableObject>("tractor");

    static WFSocket TowBar => The<WFSocket>("tractor/tow-bar");

    static WFESeedHole Hole(int number) => The<WFESeedHole>(number == 1 ? "seedholes/seedhole" : "seedholes/seedhole " + number);

    static WFCNewSeeder Seeder => The<WFCNewSeeder>("seeder");

    static Rectangle View => WFCameraBounds.Instance!.Rect;

    void Night() => Open("Field", 0.2f);

    /// <summary>A finger that rests at the edge of the picture sees more of the room.</summary>
    void Bring(WFDraggableObject thing, Vector2 grip, Vector2 to)
    {
        LookAt(thing.WorldPosition);
        finger.Down(thing.WorldPosition + grip).Rest(0.6f);
        for (var tries = 0; tries < 60 && MathF.Abs(to.X - View.center.X) > View.width / 2 - 1.5f; tries++)
            finger.Move(new(to.X > View.center.X ? View.xMax - 0.2f : View.xMin + 0.2f, to.Y + grip.Y)).Rest(0.2f);
        finger.Move(to + grip, 1);
    }

    void LookAt(Vector2 place)
    {
        var room = The<WFRoom>("Field").WorldPositionX;
        Go("Field", Math.Clamp((place.X - room - View.width / 2) / (41 - View.width), 0, 1));
    }

    void Hitch(string tool)
    {
        if (TowBar.FirstChild?.Name != tool)
        {
            Bring(The<WFDraggableObject>(tool), new(0, 0.55f), TowBar.WorldPosition);
            finger.Rest(0.3f).Up().Rest(1);
        }
        Assert.Equal(tool, TowBar.FirstChild?.Name);
    }

    /// <summary>The finger holds the tractor by its bonnet, and what it pulls is over the hole for a while.</summary>
    void Drive(WFESeedHole hole, float seconds)
    {
        Bring(Tractor, Grip, hole.WorldPosition + new Vector2(2.18f, -0.1f));
        finger.Rest(seconds).Up().Rest(1);
    }

    static List<WFDraggableObject> Crops(WFESeedHole hole) => hole.Object.AllBelow<WFDraggableObject>();

    [Fact]
    public void ANightAfterEachStepTheFieldIsHarvested()
    {
        Open("Field", 0.2f);
        Hitch("Plow");
        Drive(Hole(1), 2);
        Assert.True(Hole(1).isPlowed);

        Night();
        Hitch("seeder");
        Bring(The<WFDraggableObject>("carrot-seeds"), new(0, 0.4f), At("seeder/hopper"));
        finger.Rest(0.3f).Up().Rest(1);
        Night();
        Assert.Equal((10, true), (Seeder.numberOfSeeds, Seeder.attached));
        Drive(Hole(1), 0.1f);
        Night();
        Assert.Equal((true, 9), (Hole(1).hasPlant, Seeder.numberOfSeeds));

        Hitch("water_spray");
        Drive(Hole(1), 0.5f);
        Assert.False(Hole(1).isGrown);
        Assert.InRange(Hole(1).currentGrowthSprite, 1, 3);
        Night();
        Drive(Hole(1), 5);
        Assert.True(Hole(1).isGrown);
        Night();
        Assert.Equal([true, true, true], Crops(Hole(1)).Select(static carrot => carrot.Object.First<WFEFoodItem>()!.IsReady));
    }

    [Fact]
    public void OnTheFirstDaySomeHolesBearAndTheirBagsAreAway()
    {
        Open("Field", 0.2f);
        stage.Wait(1);
        Assert.Equal([4, 5, 6, 8, 9, 11], Enumerable.Range(1, 12).Where(static number => Crops(Hole(number)).Count == 3 && Hole(number).isPlowed));
        foreach (var bag in Scenes.All<SownBefore>()) Assert.InRange(bag.WorldPositionY, -101, -99);
        // Eaten up, they are seeds again.
        foreach (var corn in Crops(Hole(4))) corn.DestroyMe();
        stage.Wait(1);
        Assert.InRange(The<SownBefore>("corn-seeds 2").WorldPositionY, 0, 2);
    }
}
