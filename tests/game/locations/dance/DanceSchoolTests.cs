/*
 * Tries the trolley, cupboards, trampoline, show, doors and music box of the dance school with
 * taps and drags. Many tests open the scene again in the middle of a movement, which stands for
 * the end of a day, and expect the movement to be finished or undone in the morning. Objects held
 * from before such a reopening are looked up again, while plain numbers and positions are kept for
 * comparison.
 */
namespace Wrenfold.Tests;

/// <summary>The dance school under a finger, also when the day ends in the middle of something.</summary>
public sealed class DanceSchoolTests() : InPlace("dance")
{
    /// <summary>
    /// The nearest room above the thing in the hierarchy decides, not its position on the screen.
    /// </summary>
    static string RoomOf(string thing) => The<Transform>(thing).Object.FirstAbove<WFRoom>()!.RoomTag.RoomName;

    /// <summary>
    /// The day ends before the trolley has left its room, soon after it has changed rooms, or long
    /// after its arrival. In each case it has to stand in the Auditorium the next day, with its
    /// load.
    /// </summary>
    [Theory]
    [InlineData(0.5f, "PropsRoom")]
    [InlineData(3.5f, "Auditorium")]
    [InlineData(8, "Auditorium")]
    public void TheTrolleyTakesDancerAndCostumeAlongHoweverTheDayEnds(float seconds, string room)
    {
        Open("Auditorium", 0.6f);
        var dancer = Person("dancer-with-red-hair");
        Carry(dancer, At("Auditorium/things/trolley-stop") + new Vector2(16, 0));
        Go("PropsRoom", 1);
        BringIn(Person("dancer-with-red-hair"), At("swan-trolley/seat"));
        Assert.Single(The<WFSocket>("swan-trolley/seat").DraggablesList);
        // What lies behind the button does not keep a finger from it.
        Carry(Thing("hoop"), At("swan-trolley/right-place"));
        Assert.Single(The<WFSocket>("swan-trolley/right-place").DraggablesList);
        finger.Tap(At("swan-trolley/button")).Rest(seconds);
        Assert.Equal(room, RoomOf("swan-trolley"));
        Assert.Equal(room, Cameras.currentRoom!.RoomName);

        Open("Auditorium", 0);
        Assert.Equal("Auditorium", RoomOf("swan-trolley"));
        // The last 3 is a whole number and so means decimal places, not a tolerance of 3.
        Assert.Equal(3f, The<Transform>("swan-trolley").LocalPosition.X, 3);
        Assert.Equal("dancer-with-red-hair", The<WFSocket>("swan-trolley/seat").FirstChild?.Name);
        // The test puts nothing here: the costume was on the trolley from the start and must not
        // get lost on the way.
        Assert.Equal("swan-tutu", The<WFSocket>("swan-trolley/left-place").FirstChild?.Name);

        // And back.
        finger.Tap(At("swan-trolley") + new Vector2(0, 0.7f)).Rest(8);
        Assert.Equal("PropsRoom", RoomOf("swan-trolley"));
        Assert.Single(The<WFSocket>("swan-trolley/seat").DraggablesList);
    }

    /// <summary>
    /// Left of the middle, at the middle and to the right of it; whichever place takes the dancer,
    /// being somewhere below the trolley in the hierarchy is enough.
    /// </summary>
    [Theory]
    [InlineData(-0.9f)]
    [InlineData(0)]
    [InlineData(0.6f)]
    public void WhoeverIsLetGoOverTheTrolleyRidesAlong(float right)
    {
        Open("PropsRoom", 1);
        var dancer = Person("dancer-with-red-hair");
        BringIn(dancer, At("swan-trolley") + new Vector2(right, 1.4f));
        Assert.True(dancer.Transform.IsWithin(The<Transform>("swan-trolley")));
    }

    [Fact]
    public void WhatIsLetGoAboveTheTrolleyRidesAlong()
    {
        Open("PropsRoom", 1);
        Carry(Thing("hoop"), At("swan-trolley") + new Vector2(0.6f, 1.9f));
        Assert.Single(The<WFSocket>("swan-trolley/right-place").DraggablesList);
    }

    [Fact]
    public void EachCupboardKeepsItsCostumesAndItsDoors()
    {
        Open("PropsRoom", 0);
        finger.Tap(At("merry-wardrobes/arrow-left")).Rest(1.5f);
        Assert.True(The<Transform>("city-cupboard").Object.Active);
        Assert.True(The<WFEDoor>("city-cupboard/left-leaf").open);
        // The scene reopens 0.1 later, with the turn hardly begun; by the morning the ballet
        // cupboard has to be in front all the same.
        finger.Tap(At("merry-wardrobes/wheel")).Rest(0.1f);
        // The day ends while the doors shut.
        Open("PropsRoom", 0);
        stage.Wait(1.2f);
        Assert.True(The<Transform>("ballet-cupboard").Object.Active);
        // It was shut when it went to the back.
        finger.Tap(At("ballet-cupboard/left-leaf") + new Vector2(0.5f, 0)).Rest(1);
        Assert.True(The<WFEDoor>("ballet-cupboard/left-leaf").open);
        var crown = Thing("crown");
        Carry(crown, At("merry-wardrobes") + new Vector2(3.4f, -0.9f));
        // Let go 3.4 to the right, beside the cupboards, the crown must not be drawn into them.
        Assert.False(crown.Transform.IsWithin(The<Transform>("merry-wardrobes")));
    }

    [Fact]
    public void WhatADummyWoreDoesNotFallBeforeTheWheel()
    {
        Open("PropsRoom", 0.6f);
        var (old, wheel) = (Thing("sun-tutu"), The<Collider>("dummy-round/wheel"));
        Carry(Thing("denim-tutu"), At("ballet-row/middle-dummy") + new Vector2(0, 0.8f));
        stage.Wait(1.5f);
        // The new tutu pushes the old one off the dummy, which therefore has to come to lie
        // somewhere; over the wheel it would cover what turns the dummies.
        Assert.Null(old.CurrentSocketParent);
        Assert.False(old.Physics.SeenBounds.Overlaps2D(wheel.Bounds));
    }

    [Fact]
    public void TheTrampolineThrowsUpDancersWhereverItStands()
    {
        Open("DanceHall", 1);
        var trampoline = Thing("dance-trampoline");
        // Moved first, so that the throw cannot depend on the place where the trampoline stood at
        // the start.
        Carry(trampoline, new(trampoline.WorldPositionX - 1, 0));
        var dancer = Person("dancer-in-yellow");
        BringIn(dancer, trampoline.WorldPosition + new Vector2(0, 3));
        var heights = new List<float>();
        for (var i = 0; i < 30; i++)
        {
            stage.Wait(0.1f);
            heights.Add(dancer.WorldPositionY);
        }
        // The first ten samples, one second, are left out, because the fall from 3 above would by
        // itself give a large difference. The other twenty have to differ by more than 0.5, which
        // a dancer at rest would not reach.
        Assert.True(heights[10..].Max() - heights[10..].Min() > 0.5f);
    }

    [Fact]
    public void TheTrampolineFallsPastTheGlassesOfWhoeverStandsThere()
    {
        Open("DanceHall", 1);
        var trampoline = Thing("dance-trampoline");
        var floor = trampoline.WorldPositionY;
        var pianist = Person("pianist");
        BringIn(pianist, trampoline.WorldPosition - new Vector2(4, 0.4f));
        // Let go above the pianist and a little to the left, where it could catch on what the
        // pianist wears; it has to come down to its old height or lower.
        Carry(trampoline, pianist.WorldPosition + new Vector2(-0.6f, 2.6f));
        Assert.True(trampoline.WorldPositionY <= floor);
    }

    [Fact]
    public void ADiscThatTheTrampolineTouchesJumpsOverItsMatAndNotBesideIt()
    {
        Open("DanceHall", 1);
        var disc = Thing("215_others_record");
        Carry(disc, At("disc-player/disc-place"));
        finger.Tap(At("disc-player/stop")).Rest(3);
        var trampoline = Thing("dance-trampoline");
        // The trampoline comes down 1.55 beside the disc, outside the 1.3 allowed below, so the
        // disc cannot pass by staying where it was.
        Carry(trampoline, new(disc.WorldPositionX + 1.55f, 0), 3);
        Assert.InRange(disc.WorldPositionX - trampoline.WorldPositionX, -1.3f, 1.3f);
    }

    [Fact]
    public void TheShowLiftsTheDancerAndGoesOnTheNextDay()
    {
        Open("Auditorium", 0.9f);
        var spot = The<Transform>("rises/middle-spot");
        // A number and not the object, so it still serves for comparison after the scene has been
        // reopened.
        var low = spot.LocalPosition.Y;
        finger.Tap(At("show-button") + new Vector2(0, 0.8f)).Rest(3);
        Assert.True(spot.LocalPosition.Y > low);
        Assert.True(The<Transform>("show/grown").Object.Active);
        finger.Tap(At("scene-box/right")).Rest(0.7f);
        Assert.True(The<Transform>("stage/lake").Object.Active);
        // The day ends 0.2 after the last tap, during the change of scenery; the morning has to
        // show the meadow it was changing to.
        finger.Tap(At("scene-box/star")).Rest(0.7f).Tap(At("scene-box/right")).Rest(0.2f);
        Open("Auditorium", 0.9f);
        Assert.True(The<Transform>("stage/meadow").Object.Active);
        Assert.True(The<Transform>("show/grown").Object.Active);
        Assert.True(The<Transform>("rises/middle-spot").LocalPosition.Y > low);
        finger.Tap(At("show-button") + new Vector2(0, 0.8f)).Rest(3);
        Assert.Equal(low, The<Transform>("rises/middle-spot").LocalPosition.Y, 3);
        Assert.False(The<Transform>("show/grown").Object.Active);
    }

    [Fact]
    public void APhoneThatIsPutBackOnItsChargerGoesDark()
    {
        Open("DanceStreet", 1);
        var phone = Thing("sleepy-phone");
        var screen = The<SpriteDisplay>("sleepy-phone/look/picture");
        // The screen as the scene opens is the measure for dark; no picture name is assumed.
        var dark = screen.Sprite;
        Carry(phone, At("phone-place"));
        Assert.Equal("phone-place", phone.CurrentSocketParent?.Name);
        Assert.Equal(dark, screen.Sprite);
    }

    [Fact]
    public void TheHouseTakesNobodyInThroughShutDoors()
    {
        Open("DanceStreet", 0.4f);
        var doorway = The<WFSocket>("handstand-house/doorway");
        var girl = The<WFSocket>("handstand-house/right-window").FirstChild!.Object.First<Creature>()!;
        Carry(girl, doorway.WorldPosition);
        // Checked with shut doors first, so that the same drop succeeding later is owed to the
        // open door.
        Assert.Empty(doorway.DraggablesList);
        finger.Tap(At("doors/left-door") + new Vector2(0, 1.6f)).Rest(1.7f);
        Carry(girl, doorway.WorldPosition);
        Assert.Single(doorway.DraggablesList);
    }

    [Fact]
    public void DoorsShutInTimeHoweverOftenAnOpenOneIsTapped()
    {
        Open("DanceStreet", 0.4f);
        var shut = At("doors/left-door");
        finger.Tap(shut + new Vector2(0, 1.2f)).Rest(3);
        // The position is read again, because the open door no longer stands where it was first
        // tapped.
        finger.Tap(At("doors/left-door") + new Vector2(0, 1.2f)).Rest(4);
        Assert.Equal(shut, At("doors/left-door"));
    }

    [Fact]
    public void TheBoxPlaysAnotherSongAlsoAfterAPause()
    {
        Open("DanceStreet", 0.1f);
        var songs = The<WFCDanceSchoolStaticBoombox>("boombox").sounds;
        var last = default(SoundClip);
        // Twenty turns, since a song chosen by chance could differ from the last one a few times
        // by luck. In the first turn there is no previous song and the comparison passes by
        // itself.
        for (var turn = 0; turn < 20; turn++)
        {
            finger.Tap(At("boombox/play")).Rest(0.1f);
            // Single also makes sure that one song plays at a time, and that the stop of the turn
            // before really ended the last.
            var song = Scenes.All<SoundSource>().Single(source => source.IsPlaying && songs.Contains(source.Clip)).Clip;
            Assert.NotEqual(last, song);
            last = song;
            finger.Tap(At("boombox/stop")).Rest(0.1f);
        }
    }

    [Fact]
    public void DoorsAndDrawerAreWhereTheyWereAfterAnyNight()
    {
        Open("DanceStreet", 0.4f);
        var shut = At("doors/left-door");
        // The door is cut off while moving and has to be shut in the morning, whereas the drawer,
        // cut off in the same way below, has to be open.
        finger.Tap(shut + new Vector2(0, 1.2f)).Rest(0.7f);
        Open("DanceStreet", 0.9f);
        finger.Tap(At("kiosk/drawer")).Rest(0.1f);
        Open("DanceStreet", 0.9f);
        stage.Wait(8);
        Assert.Equal(shut, At("doors/left-door"));
        // Taking something out of the left place succeeds only with the drawer open, so this shows
        // what the night left.
        Carry(The<WFSocket>("places/left").FirstChild!, At("kiosk") + new Vector2(-2.5f, -0.6f));
        Assert.Empty(The<WFSocket>("places/left").DraggablesList);
        finger.Tap(At("kiosk/drawer")).Rest(1);
        // The places of the shut drawer are expected far above the scene, out of a finger's reach.
        Assert.True(At("kiosk/drawer/places").Y > 50);
    }
}
