/*
 * Works cleaning tools and a few other hand-held things on what they are made for and checks that
 * they respond there and not elsewhere. The tests lift a tool, move it to its target and read a
 * collider, a particle system, a parent or a scale. Open called a second time stands for the next
 * day, after which dust has gathered again and a thermometer is still in its mouth. Objects are
 * looked up again after that.
 */
using Wrenfold.Custom.Hotel;

namespace Wrenfold.Tests;

/// <summary>Duster, window spray, toilet brush and thermometer, worked by a finger.</summary>
public sealed class CleaningToolsTests : AtHome
{
    [Fact]
    public void DustIsWipedAwayAndGathersAgainAlsoOvernight()
    {
        Open("LivingRoom", 0.6f);
        // The rightmost patch is chosen by position, so the same rule finds it again after
        // reopening.
        var dust = Scenes.All<WFEDust>().MaxBy(static one => one.WorldPositionX)!;
        var box = dust.Object.First<BoxCollider>()!;
        Lift(Thing("feather-duster"));
        finger.Move(dust.WorldPosition + new Vector2(0, 0.2f)).Rest(1);
        // One second of dusting is too little and the patch is still there. After 2.5 seconds its
        // collider is off and it is fully transparent.
        Assert.True(box.Enabled);
        finger.Rest(1.5f);
        Assert.False(box.Enabled);
        Assert.Equal(0, dust.Object.FirstBelow<SpriteDisplay>()!.Color.A);
        finger.Up().Rest(0.5f);

        Open("LivingRoom", 0.6f);
        stage.Wait(2);
        dust = Scenes.All<WFEDust>().MaxBy(static one => one.WorldPositionX)!;
        Assert.Equal((true, 1), (dust.Object.First<BoxCollider>()!.Enabled, dust.Object.FirstBelow<SpriteDisplay>()!.Color.A));
        var duster = Thing("feather-duster");
        // The duster must rest on its support: its middle lies half its height above the support's
        // lower edge. With that edge at 1 and a height of 0.8, the middle belongs at 1.4.
        Assert.Equal(MiddleOf(duster).Y, duster.Physics.SupportCollider!.Bounds.Bottom + duster.Physics.DraggableCollider!.Bounds.Size.Y / 2, 0.1f);
    }

    [Fact]
    public void ASprayBottleSpraysAtAWindowOnly()
    {
        Open("LivingRoom", 0.55f);
        var bottle = Thing("spray-bottle");
        var mist = bottle.Object.FirstBelow<WFEInstantiateParticleSystem>()!.particleSys!;
        Lift(bottle);
        Assert.False(mist.IsPlaying);
        finger.Move(The<WFHovering>("window-pane").WorldPosition).Rest(1);
        Assert.True(mist.IsPlaying);
        finger.Up();
        // One frame is enough for the mist to stop once the bottle is let go.
        stage.Frames(1);
        Assert.False(mist.IsPlaying);
    }

    [Fact]
    public void AToiletBrushScrubsInTheBowlAndComesOutAgain()
    {
        Open("Bathroom", 0.65f);
        var brush = Thing("toiletbrush");
        var low = Place("lid-open", "low");
        var seat = Place("toilet", "seat");
        Lift(brush);
        finger.Move(seat.WorldPosition + new Vector2(0.4f, 1)).Rest(0.2f);
        // Over the bowl the brush no longer follows the finger sideways. It becomes a child of the
        // toilet and is held above the middle of the seat, though the finger is 0.4 to the right.
        Assert.Equal((seat.Object.Parent, new Vector2(seat.WorldPositionX, 2.95f)), (brush.Object.Parent, brush.WorldPosition));
        finger.Move(low.WorldPosition + new Vector2(0, -0.3f)).Rest(0.2f);
        // Further down it changes over to the low socket, and it must be drawn behind the toilet's
        // front to look as if it were inside.
        Assert.Equal(low.Object, brush.Object.Parent);
        Assert.InRange(brush.LocalPositionY, -0.25f, 0.25f);
        var front = Scenes.All<SpriteDisplay>().Find(static one => one.Name == "front" && one.Object.Parent?.Name == "toilet")!;
        Assert.True(brush.SortingOrder < front.SortingOrder);
        finger.Move(seat.WorldPosition + new Vector2(0.4f, 1)).Rest(0.2f).Up().Rest(1.5f);
        // Let go above the seat, the brush comes free of the toilet and falls below 2, so it
        // doesn't hang in the air.
        Assert.Equal((false, true), (brush.Object.Parent == seat.Object.Parent, brush.WorldPositionY < 2));

        Lift(brush);
        finger.Move(Place("toilet-brush-pot", "pot").WorldPosition + new Vector2(0, 0.6f)).Rest(0.3f).Up().Rest(0.8f);
        Assert.Equal("pot", brush.CurrentSocketParent?.Name);
    }

    /// <summary>Babies have a hand at the mouth, which stays free.</summary>
    [Theory]
    [InlineData("big-brother")]
    [InlineData("baby-sister")]
    public void AThermometerRisesInAMouthAndStillReadsTheNextDay(string name)
    {
        Open("Bedroom", 1);
        var patient = Person(name);
        BringIn(patient, new(Thing("thermometer").WorldPositionX - 2, 0.6f));
        var mouth = patient.socketData.mouth!;
        // The 1.3 seconds after letting go give the liquid time to rise to its full width.
        finger.Down(MiddleOf(Thing("thermometer"))).Rest(0.3f).Move(mouth.WorldPosition).Rest(0.3f).Up().Rest(1.3f);
        var thing = Thing("thermometer").Object.First<WFEThermometer>()!;
        Assert.Equal((true, thing.maxScaleX), (thing.attached, thing.scaleLiquid!.Transform.LocalScale.X));
        // The thermometer belongs in the mouth, so it must not have ended up in a hand on the way.
        Assert.All(patient.socketData.Hands, static hand => Assert.Equal(0, hand.Count));

        Open("Bedroom", 1);
        thing = Thing("thermometer").Object.First<WFEThermometer>()!;
        Assert.Equal((true, thing.maxScaleX), (thing.attached, thing.scaleLiquid!.Transform.LocalScale.X));
        Lift(Thing("thermometer"));
        finger.Move(thing.WorldPosition + new Vector2(2, -0.5f)).Rest(0.1f).Up().Rest(1.5f);
        // Out of the mouth the liquid is back at its lowest and the thermometer lies straight.
        Assert.Equal((false, thing.minScaleX, 0), (thing.attached, thing.scaleLiquid.Transform.LocalScale.X, thing.LocalRotation));
    }

    [Fact]
    public void AWaterPistolSquirtsInAHand()
    {
        Open("Terrace", 0.8f);
        var brother = Person("big-brother");
        BringIn(brother, new(Thing("water-pistol").WorldPositionX - 3, 0.6f));
        var pistol = Thing("water-pistol");
        var water = pistol.Object.FirstBelow<WFEInstantiateParticleSystem>()!.particleSys!;
        Lift(pistol);
        finger.Move(brother.socketData.leftHand!.WorldPosition).Rest(0.2f);
        // Being near the hand is not enough while the finger still holds the pistol. It squirts
        // once the hand has received it.
        Assert.False(water.IsPlaying);
        finger.Up().Rest(0.4f);
        Assert.Equal(brother.socketData.leftHand, pistol.CurrentSocketParent);
        Assert.True(water.IsPlaying);
    }
}
