/*
 * Plays scenes in the farm's yard and kitchen with a simulated finger, then reads the result off
 * sprites, sockets, colliders and sounds. A test opens a room, touches something, lets game time
 * pass and asserts; several open the room again midway to see what outlasts closing the game. The
 * order of steps matters within a test, since later assertions build on what earlier touches left
 * behind. Objects are found by path, and some are looked up anew after reopening.
 */
namespace Wrenfold.Tests;

public sealed class FarmYardTests() : InPlace("farm")
{
    static readonly string[] blooms = ["bloom", "bloom-sky", "bloom-lilac", "bloom-pink"];

    /// <summary>
    /// Searched afresh at each use: the sockets are tried in the order of the names until one holds
    /// something, and with all four empty the result is null.
    /// </summary>
    static WFDraggableObject? Fruit => blooms.Select(static bloom => The<WFSocket>(bloom + "/fruit").FirstChild).FirstOrDefault(static fruit => fruit != null);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BeesBringHoneyAndAFruitAlsoWhenTheGameIsClosedMeanwhile(bool closes)
    {
        // Both cases must reach the same state: either 16 seconds pass in the open yard, or 8 pass
        // and the yard is opened again.
        Open("FarmYard", 0.4f);
        finger.Tap(At("hive") + new Vector2(-0.4f, 2)).Rest(closes ? 8 : 16);
        if (closes) Open("FarmYard", 0.4f);
        var honey = The<Transform>("hive/gauge").LocalScale.Y;
        Assert.Equal(0.8f, honey, 0.01f);
        var fruit = Fruit!;

        // Only tapped, it stays, and no flower blossoms behind it.
        finger.Tap(fruit.WorldPosition).Rest(4);
        Assert.Same(fruit, Fruit);
        // One blossom is hidden, that of the bloom which bears the fruit; a second hidden one
        // would fail the test just as none would.
        Assert.Single(blooms, static bloom => !The<SpriteDisplay>(bloom + "/blossom").Enabled);
        Carry(fruit, new(fruit.WorldPositionX, 0.8f), 4);
        Assert.Null(Fruit);
        Assert.All(blooms, static bloom => Assert.True(The<SpriteDisplay>(bloom + "/blossom").Enabled));
        // The new one has opened with a last tilt.
        Assert.Single(blooms, static bloom => MathF.Abs(The<Transform>(bloom + "/blossom").LocalAngles.Z - 4) < 0.1f);

        finger.Tap(At("hive/honey")).Rest(0.3f);
        // Reopening right after the tap, 0.3 seconds on, demands that the emptied gauge and the
        // filled jar are already settled.
        Open("FarmYard", 0.4f);
        Assert.True(The<Transform>("honey-jar/look/level-4").Object.Active);
        Assert.Equal(0, The<Transform>("hive/gauge").LocalScale.Y);
        Assert.True(Thing("honey-jar").Physics.DraggableCollider!.Works);

        // Whoever eats of it makes room for more.
        Thing("honey-jar").Object.First<WFEFoodItem>()!.ConsumeFood(false);
        Assert.False(The<Transform>("honey-jar/look/level-4").Object.Active);
    }

    [Fact]
    public void TheDuckStirsAndGivesTheBowlBackAlsoOverNight()
    {
        Open("FarmKitchen", 0.3f);
        bool Hums() => Scenes.All<SoundSource>().Exists(static sound => sound is { IsPlaying: true, Clip.Name: "mixer" });
        // The motor runs when the whisk is in the bowl, not on its way.
        finger.Tap(At("duckmixer") + new Vector2(0.5f, 0.7f)).Rest(1.15f);
        Assert.False(Hums());
        stage.Wait(0.85f);
        Assert.True(Hums());
        Assert.False(Thing("mixbowl").Physics.DraggableCollider!.Works);
        Assert.False(The<Collider>("duckmixer").Works);
        // Reopened while the duck is at work, the bowl must be free again, yet the neck must not
        // be back at angle zero.
        Open("FarmKitchen", 0.3f);
        Assert.True(Thing("mixbowl").Physics.DraggableCollider!.Works);
        var angle = The<Transform>("duckmixer/neck").LocalAngles.Z;
        Assert.NotEqual(0, angle);
    }

    [Fact]
    public void AnEggGoesIntoTheBowlUnderTheDuckAndComesOutAgain()
    {
        Open("FarmKitchen", 0.3f);
        // The bowl's position is read once and still serves after reopening, so the test relies on
        // the bowl standing in the same place.
        var (egg, bowl) = (The<WFSocket>("egg-basket/egg-1").FirstChild!, At("duckmixer/place/mixbowl"));
        Carry(egg, bowl + new Vector2(-0.32f, 0.4f));
        Assert.Equal("inside", egg.CurrentSocketParent?.Name);
        Assert.InRange(egg.Physics.SeenBounds.Left, Thing("mixbowl").Sprites!.MainSprite!.Bounds.Left, bowl.X);
        finger.Tap(At("duckmixer") + new Vector2(0.5f, 0.7f)).Rest(6);
        Open("FarmKitchen", 0.3f);
        egg = The<WFSocket>("mixbowl/inside").FirstChild!;
        // The drag starts slightly above the middle of the egg as seen; if it caught the bowl
        // instead, the bowl would have left its place and the last assertion would fail.
        finger.Drag(egg.Physics.SeenBounds.Centre.Flat() + new Vector2(0, 0.15f), bowl + new Vector2(-0.3f, -2)).Rest(1);
        Assert.Equal((null, "place"), (egg.CurrentSocketParent, Thing("mixbowl").CurrentSocketParent?.Name));
    }

    [Fact]
    public void TheRoosterCrowsForATomatoAndThePigBelowSleepsOn()
    {
        Open("FarmYard", 0.9f);
        // The finger keeps holding the tomato until after the pig is checked, so the crow has to
        // come from holding it near the beak, not from letting go.
        finger.Down(MiddleOf(Thing("tomato"))).Rest(0.2f).Move(At("rooster/mouth"), 0.6f);
        stage.WaitUntil(static () => Heard("rooster") != null, 3);
        Assert.Equal("still", The<ContentMachine>("yard-belt/pigwheel").Current);
        finger.Up().Rest(0.5f);
    }

    [Fact]
    public void ThePigLooksUpWhenItIsPressedAndTheBeltStandsStill()
    {
        Open("FarmYard", 0.7f);
        // A display without a sprite yields null here, which counts as not looking up.
        bool LooksUp() => Scenes.All<SpriteDisplay>().Exists(static shown => shown.Sprite?.Name.EndsWith("pigwheel/pig") == true);
        Assert.False(LooksUp());
        finger.Tap(At("yard-belt/pigwheel") + new Vector2(0, 1)).Rest(0.4f);
        Assert.True(LooksUp());
        // The look is temporary: there after 0.4 seconds, gone two seconds later.
        stage.Wait(2);
        Assert.False(LooksUp());
    }
}
