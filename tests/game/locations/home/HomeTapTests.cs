/*
 * Taps furniture and gadgets of the house with a simulated finger, then checks what is heard,
 * shown or moved. A test opens a room at a share of its width, acts, lets stage time pass and
 * asserts; many then Open the same room again, which stands for the next day, so the result has to
 * come from what was kept. Objects are looked up afresh after such an Open, often through small
 * local functions. Go, in contrast, only changes rooms within the day.
 */
using Wrenfold.Custom.Common;

namespace Wrenfold.Tests;

/// <summary>Each tap in the house has an answer, and all is as it was left on the next day.</summary>
public sealed class HomeTapTests : AtHome
{
    /// <summary>
    /// Joins the clip names of the matching sources that play, with an empty string for silence.
    /// Two sources of one clip give "dog-happy dog-happy", so comparing with a single name also
    /// proves that nothing sounds twice.
    /// </summary>
    static string AllHeard(string clips) => string.Join(' ', Scenes.All<SoundSource>()
        .Where(source => source is { IsPlaying: true, Volume: > 0, Placed: 1 } && source.Clip!.Name.StartsWith(clips, StringComparison.Ordinal)).Select(static source => source.Clip!.Name));

    /// <summary>
    /// The rest decides how far an animation or sound has come when the next line looks at it, so
    /// tests that interrupt something pass a short one.
    /// </summary>
    void Tap(SceneObject thing, float rest = 0.3f) => TapOn(thing.Transform, rest);

    [Theory]
    [InlineData("ChildrenRoom", 0.3f, "music-box", "music-box")]
    [InlineData("LivingRoom", 0.9f, "radio", "music-farm")]
    public void WhatPlaysInAHandIsNotHeardOutOfTheTray(string room, float x, string name, string music)
    {
        Open(room, x);
        // Father stands at the horizontal middle of what the camera shows, and the box goes
        // straight into his hand, without a drag that could miss.
        BringIn(Person("father"), new(WFCameraBounds.Instance!.WorldPositionX, 0.8f));
        var box = The<WFDraggableObject>(name);
        Assert.True(Person("father").socketData.Hands.First().Receive(box));
        stage.Wait(0.5f);
        finger.Tap(MiddleOf(box)).Rest(0.6f);
        Assert.NotNull(Heard(music));
        // Changing the room alone must silence the held thing, and coming back must sound it again
        // without another tap.
        Go("Kitchen");
        Assert.Null(Heard(music));
        Go(room, x);
        Assert.NotNull(Heard(music));
    }

    [Fact]
    public void TheMusicBoxOfAFriendComesBackAsSoftAsTheMoonMadeIt()
    {
        Open("ChildrenRoom", 0.1f);
        BringIn(Person("father"), new(WFCameraBounds.Instance!.WorldPositionX, 0.8f));
        var box = Thing("music-box");
        Assert.True(Person("father").socketData.Hands.First().Receive(box));
        stage.Wait(0.5f);
        Tap(box.Object);
        // The box has to be playing already, since it is the volume of its running sound that the
        // sign lowers to 0.25.
        Tap(The<WFCMallSoundBlock>("moon-sign").Object);
        Assert.Equal(0.25f, Heard("music-box")!.Volume);
        // Coming back at full volume would fail here, although the music itself would be heard.
        Go("Kitchen");
        Go("ChildrenRoom", 0.1f);
        Assert.Equal(0.25f, Heard("music-box")!.Volume);
    }

    [Fact]
    public void ARadioHasFourStationsAndSilence()
    {
        Open("LivingRoom", 0.9f);
        string Dial() => Thing("radio").Transform.Child("look/picture/dial")!.Object.First<SpriteDisplay>()!.Sprite!.Name;
        bool HasNotes() => Thing("radio").Object.FirstBelow<WFEInstantiateParticleSystem>()!.particleSys!.IsEmitting;
        // Silence leaves nothing before the space, hence the expected text " False": no music and
        // no notes.
        Assert.Equal(" False", $"{AllHeard("music-")} {HasNotes()}");
        var heard = new List<string>();
        // Six taps for five states: the fifth switches the radio off, and the sixth proves that
        // the round starts again at the farm.
        for (var i = 0; i < 6; i++)
        {
            Tap(Thing("radio").Object);
            heard.Add(AllHeard("music-"));
            Assert.Equal(heard[^1] != "", HasNotes());
        }
        Assert.Equal(["music-farm", "music-beach", "music-amusement-park", "music-garden", "", "music-farm"], heard);

        // A seventh tap moves on to the beach, so a radio that merely fell back to its first
        // station or to silence the next day would be noticed.
        Tap(Thing("radio").Object);
        var dial = Dial();
        Open("LivingRoom", 0.9f);
        Assert.Equal(("music-beach", dial, true), (AllHeard("music-"), Dial(), HasNotes()));
    }

    [Fact]
    public void OfARadioThatWasThrownAwayNothingIsSeenOrHeardUntilItIsBack()
    {
        Open("LivingRoom", 0.9f);
        var radio = Thing("radio");
        Tap(radio.Object);
        // Both parts are taken while the radio plays, so the later checks look at this very radio
        // and not at whatever a new search finds.
        var (music, notes) = (Heard("music-farm")!, radio.Object.FirstBelow<ParticleDisplay>()!);
        radio.DestroyMe();
        stage.Wait(1);
        Assert.Equal((true, false), (music.IsMuted, notes.Enabled));
        // With the second before, the radio has 41 seconds to return, and it must then play and
        // show notes without a tap.
        stage.Wait(40);
        Assert.Equal((false, true), (music.IsMuted, notes.Enabled));
    }

    [Fact]
    public void ALullabyPlaysOnInTheMorning()
    {
        Open("ChildrenRoom", 0.1f);
        SceneObject Mobile() => Scenes.All<WFCHomeCribToy>()[0].Object;
        Tap(Mobile());
        Assert.Equal("music-box", AllHeard("music-box"));
        // No tap follows before the next check, so the lullaby can only sound because its playing
        // state was kept.
        Open("ChildrenRoom", 0.1f);
        Assert.Equal("music-box", AllHeard("music-box"));
        Tap(Mobile(), 1);
        Assert.Equal("", AllHeard("music-box"));
    }

    [Fact]
    public void ABarkingDogHearsNobodyUntilItIsDone()
    {
        Open("Garden", 0.95f);
        SceneObject Kennel() => Scenes.All<WFCHomeOnClickAudio>()[0].Object;
        Tap(Kennel(), 0.2f);
        Assert.Equal("dog-happy", AllHeard("dog"));
        // The kennel's collider is off during the bark, which is what keeps further taps from
        // reaching it.
        Assert.False(Kennel().First<BoxCollider>()!.Works);
        // Reopened in the middle of the bark. The tap that follows must not add a second
        // "dog-happy", and the collider must still come back on once the bark is over, or the
        // kennel would stay deaf.
        Open("Garden", 0.95f);
        Tap(Kennel(), 0.2f);
        Assert.Equal("dog-happy", AllHeard("dog"));
        stage.Wait(3);
        Assert.True(Kennel().First<BoxCollider>()!.Works);
    }

    static bool Shows(SceneObject owner, string part) => owner.Transform.Child(part)!.Object.IsShown;

    [Fact]
    public void AWoundUpClockTicksUntilSomebodyStopsIt()
    {
        Open("Hall", 0.7f);
        SceneObject Clock() => The<WFCCloackAnumation>().Object;
        float Hand() => Clock().Transform.Child("minute")!.LocalAngles.Z;
        Assert.True(Shows(Clock(), "still"));
        Tap(Clock(), 0.5f);
        var before = Hand();
        // Two frames are enough to see the hand move while the clock is being wound up.
        stage.Frames(2);
        Assert.NotEqual(before, Hand());

        // Put away while it is being wound up.
        Open("Hall", 0.7f);
        stage.Wait(0.5f);
        // Read just before the stopping tap and compared exactly afterwards: stopping must leave
        // the hand where it is, not set it back.
        before = Hand();
        Assert.True(Shows(Clock(), "swinging"));
        Assert.Equal("tick-tock", AllHeard("tick"));
        Tap(Clock());
        Assert.True(Shows(Clock(), "still"));
        Assert.Equal(("", before), (AllHeard("tick"), Hand()));
    }

    [Fact]
    public void BubblesOfTheWhaleBurstUnderTheFinger()
    {
        Open("Bathroom", 0.1f);
        Tap(The<WFCHomeOnClickObject>("bubble-whale").Object, 3);
        // The second round follows a reopening without a new tap, so the whale must still be
        // blowing by itself.
        for (var day = 1; day <= 2; day++)
        {
            var bubbles = The<WFCHomeOnClickParticle>().Object.First<ParticleEffect>()!;
            stage.Wait(2);
            Assert.True(The<WFCHomeSoundController>("bubble-whale").isPlaying);
            var first = bubbles.Living[0];
            // Counts the bubbles that should survive: those farther from the touched one than half
            // their own size. With five alive and one overlapping the first, three remain, as the
            // first has distance 0 and is not counted either.
            var others = 0;
            foreach (var bubble in bubbles.Living)
                if (Vector2.Distance(bubble.Place, first.Place) > bubbles.SizeOf(bubble) / 2) others++;
            finger.Down(first.Place);
            // Only one frame passes, because bubbles that appear or drift later would upset the
            // count.
            stage.Frames(1);
            Assert.Equal(others, bubbles.Living.Length);
            Assert.StartsWith("bubble-pop", AllHeard("bubble-pop"));
            finger.Up();
            if (day == 1) Open("Bathroom", 0.1f);
        }
        Tap(The<WFCHomeOnClickObject>("bubble-whale").Object);
        Assert.False(The<WFCHomeSoundController>("bubble-whale").isPlaying);

        // The last ones can be burst as long as they fly.
        stage.Wait(6);
        // Six seconds after the whale was stopped at least one bubble must still be alive, or
        // there is no last element to touch.
        finger.Down(The<WFCHomeOnClickParticle>().Object.First<ParticleEffect>()!.Living[^1].Place);
        stage.Frames(1);
        Assert.StartsWith("bubble-pop", AllHeard("bubble-pop"));
    }

    [Fact]
    public void AMistElephantThatStartedInAnotherRoomIsNotHeardBeyondIt()
    {
        Open("Bathroom", 0.5f);
        var elephant = The<WFCOnClickParticleSystemLoop>();
        Go("Hall");
        // Called directly, since the elephant is in the bathroom while the hall is open. It sounds
        // in the hall, falls silent one room further on and is heard again in the bathroom without
        // another call.
        elephant.ToggleParticleSystem();
        Assert.Equal("foam", AllHeard("foam"));
        Go("LivingRoom");
        Assert.Equal("", AllHeard("foam"));
        Go("Bathroom");
        Assert.Equal("foam", AllHeard("foam"));
    }

    [Fact]
    public void TheShowerRinsesWhoeverStandsInIt()
    {
        Open("Bathroom", 0.1f);
        var father = Person("father");
        BringIn(father, The<WFCShower>().socket!.WorldPosition);
        Assert.Same(father.DraggableObject, The<WFCShower>().socket!.FirstChild);
        // Shampoo is put on by a direct call, so the test depends on the rinsing alone; the seven
        // seconds after the tap give the water time to remove it.
        father.addShampoo(Scenes.All<WFEShampoo>()[0].bubbles!, null, 30);
        Assert.True(father.hasShampooPS);
        Tap(The<WFCShower>().Transform.Child("tap")!.Object, 7);
        Assert.False(father.hasShampooPS);

        // The curtain stays drawn overnight, and the water runs.
        Tap(The<WFCClickObjectEnabler>().Object, 0.5f);
        Open("Bathroom", 0.1f);
        Assert.True(Shows(The<WFCClickObjectEnabler>().Object, "drawn"));
        // The water was turned on once, before the curtain was drawn, so its flow here comes from
        // the kept state.
        Assert.True(The<WFCShower>().Transform.Child("water")!.Object.FirstBelow<ParticleEffect>()!.IsEmitting);
    }

    [Fact]
    public void WhoeverSitsInTheBathSplashesAlsoInTheMorning()
    {
        Open("Bathroom", 0.1f);
        Assert.Equal("baby-sister", The<WFCHomeReceiveSound>().socket!.FirstChild!.Name);
        Assert.Equal("drop-water", Splashes());
        // At the other end of the room she is found in the menu instead of the bath, and the
        // splashing has to end with that.
        Go("Bathroom", 1);
        Assert.True(Person("baby-sister").IsInMenu());
        Assert.Equal("", Splashes());

        string Splashes()
        {
            // Splashes come now and then, so this polls in steps of 0.1 for up to 13 seconds and
            // stops at the first one. An empty result therefore means 13 silent seconds.
            for (var i = 0; i < 130 && AllHeard("drop-water") == ""; i++) stage.Wait(0.1f);
            return AllHeard("drop-water");
        }
    }

    [Fact]
    public void ASnailAlwaysReachesItsOtherPlace()
    {
        Open("Garden", 0.95f);
        var home = The<WFCSnail>().WorldPositionX;
        Tap(The<WFCSnail>().Object, 1);
        Assert.InRange(The<WFCSnail>().WorldPositionX, home + 0.1f, home + 1);
        // Reopened on the way. From a home at 5 the snail was between 5.1 and 6, and must now be
        // at 6.1, its goal, rather than where it was interrupted.
        Open("Garden", 0.95f);
        Assert.Equal(home + 1.1f, The<WFCSnail>().WorldPositionX, 0.01f);
        Tap(The<WFCSnail>().Object, 7);
        Assert.Equal(home, The<WFCSnail>().WorldPositionX, 0.01f);
    }

    [Fact]
    public void APushedLampComesToRestUpright()
    {
        Open("LivingRoom", 0.45f);
        Transform Post() => The<WFCHomeOnClickForce>().rotateThis!;
        Tap(The<WFCHomeOnClickForce>().Object, 0.4f);
        // Here the tolerance works the other way round: the post must lean by more than half a
        // degree.
        Assert.NotEqual(0, Post().LocalAngles.Z, 0.5f);
        stage.Wait(3);
        Assert.Equal(0, Post().LocalAngles.Z, 0.01f);
        // A hasty finger does not push it over.
        for (var i = 0; i < 15; i++) Tap(The<WFCHomeOnClickForce>().Object, 0.1f);
        // Compared as a signed difference, so that an angle given as 355 would count as 5 degrees
        // to the other side and not as far out of range.
        Assert.InRange(Maths.AngleBetween(0, Post().LocalAngles.Z), -10, 10);
        Tap(The<WFCHomeOnClickForce>().Object, 0.4f);
        // Reopened while the lamp still swings: it must stand upright at once, with no time to
        // settle.
        Open("LivingRoom", 0.45f);
        Assert.Equal(0, Post().LocalAngles.Z, 0.01f);
    }

    [Fact]
    public void ADrawingThatIsTappedTwiceStaysOnTheWall()
    {
        Open("ChildrenRoom", 0.9f);
        var drawing = Thing("drawing-fish").Object;
        var wall = drawing.Parent;
        Tap(drawing);
        // This tap comes 0.3 after the first. The parent tells whether the drawing still hangs
        // where it did.
        Tap(drawing, 1);
        Assert.Equal(wall, drawing.Parent);
    }

    [Fact]
    public void APlantThatGrowsTurnsBackOnTheWay()
    {
        Open("Bathroom", 0.4f);
        WFCHomeOnClickScale Plant() => The<WFCHomeOnClickScale>();
        float Size() => Plant().scalable!.LocalScale.X;
        Tap(Plant().Object, 0.2f);
        var reached = Size();
        // After 0.2 the plant is between its sizes 1 and 1.35, so the next tap catches it growing
        // and must send it back to exactly 1.
        Assert.InRange(reached, 1.02f, 1.3f);
        Tap(Plant().Object, 0.4f);
        Assert.Equal(1, Size());
        Tap(Plant().Object, 0.2f);
        // Closing the game during growth counts as fully grown, and the tap after it shrinks the
        // plant.
        Open("Bathroom", 0.4f);
        Assert.Equal(1.35f, Size());
        Tap(Plant().Object, 0.7f);
        Assert.Equal(1, Size());
    }

    [Fact]
    public void AChairRocksWithWhoeverSitsInIt()
    {
        Open("Bedroom", 0.35f);
        var father = Person("father");
        var chair = The<WFCHomeOnSitAnimation>();
        TakeOut(father, chair.socket!.WorldPosition);
        Assert.Equal("rocks", chair.animator!.Current().Name);
        Open("Bedroom", 0.35f);
        // The old chair belongs to the closed room; the new one must rock without anyone being
        // seated again.
        chair = The<WFCHomeOnSitAnimation>();
        Assert.Equal("rocks", chair.animator!.Current().Name);
        Carry(Person("father"), new(chair.WorldPositionX + 2, 0.6f));
        Assert.Equal("default", chair.animator!.Current().Name);
    }

    [Fact]
    public void AChipmunkBringsItsNuts()
    {
        Open("Garden", 0.42f);
        Tap(The<WFCHomeOnClickSockets>().Object, 3);
        Assert.True(Shows(The<WFCHomeOnClickSockets>().Object, "chipmunk"));
        Assert.InRange(Thing("chestnut").WorldPositionY, 0, 2.5f);
        Tap(The<WFCHomeOnClickSockets>().Object, 1);
        Assert.False(Shows(The<WFCHomeOnClickSockets>().Object, "chipmunk"));
        // The chipmunk goes, but the nut it brought stays outside.
        Assert.True(Thing("chestnut").Object.IsShown);
    }

    [Fact]
    public void AChipmunkFetchesNutsThatLieAboutAndBringsThemAgain()
    {
        Open("Garden", 0.42f);
        var box = The<WFCHomeOnClickSockets>().Object;
        Tap(box, 3);
        // Held on to while hidden, so the last checks prove that the same nut comes back and not a
        // copy.
        var nut = Thing("chestnut");
        Tap(box, 100);
        Assert.False(nut.Object.IsShown);
        Tap(box, 3);
        Assert.True(nut.Object.IsShown);
        Assert.InRange(nut.WorldPositionY, 0, 2.5f);
    }

    [Fact]
    public void ASpongeMakesTheWindowShine()
    {
        Open("Bathroom", 0.3f);
        var window = The<WFCPolygonWindow>();
        var sponge = Thing("sponge");
        finger.Down(MiddleOf(sponge)).Rest(0.3f);
        var middle = window.Transform.Position.Flat() + new Vector2(0, 0.64f);
        // Alternates between two points 0.3 apart, because the sponge has to move to wipe. It ends
        // as soon as the window shines, and after 40 moves the assertion fails.
        for (var i = 0; i < 40 && !window.cleanParticle!.particleSys!.IsPlaying; i++) finger.Move(middle + new Vector2(i % 2 * 0.3f, 0));
        Assert.True(window.cleanParticle!.particleSys!.IsPlaying);
        finger.Up();
    }

    [Fact]
    public void ASpongeWashesTheTractorAndItsDriver()
    {
        Open("Workshop", 0.9f);
        var (sponge, tractor, driver) = (Thing("sponge"), Thing("toy-tractor"), Person("grandpa"));
        Assert.True(Place("toy-tractor", "driver").Receive(driver.DraggableObject));
        stage.Wait(1);
        finger.Down(MiddleOf(sponge)).Rest(0.3f);
        // The finger stays down between the two, so one sponge washes tractor and driver in a
        // single drag.
        Rub(tractor.Object.FirstBelow<WFEPolygonCar>()!, tractor.WorldPosition + new Vector2(-0.6f, 0.6f));
        Rub(driver.Object.First<WFEPolygonCharacter>()!, driver.socketData.hat!.WorldPosition - new Vector2(0, 0.5f));
        finger.Up();

        void Rub(WFEPolygon outline, Vector2 middle)
        {
            // Up to 150 small strokes, none at all if the particles already show.
            for (var i = 0; i < 150 && !outline.isShowParticle; i++) finger.Move(middle + new Vector2(i % 2 * 0.2f, 0));
            Assert.True(outline.isShowParticle);
        }
    }
}
