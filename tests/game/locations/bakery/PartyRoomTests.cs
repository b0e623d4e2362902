/*
 * Exercises the party room's attractions: wheel, present, picture frame, drums, printer and
 * camera, balloons, speaker and the seats for guests. Much of it asks whether something survives a
 * reopening in the middle of its movement, so a value is read, the room is opened again and the
 * value is compared. Names and numbers are kept across Open and Visit, and the objects themselves
 * are mostly looked up anew. Photos serves the printer and camera tests, and the travelling one
 * goes through the mall and back with the camera in a guest's hand.
 */
using Wrenfold.Custom;
using Wrenfold.Custom.Bakery;

namespace Wrenfold.Tests;

public sealed class PartyRoomTests() : InPlace("bakery")
{
    [Fact]
    public void TheWheelTurnsOnInTheMorningWithItsGondolasUpright()
    {
        Open("PartyRoom", 0.4f);
        // Not tapped again after the reopening, so the turning measured below has to come from the
        // day before.
        TapOn("cupwheel", 2);
        Open("PartyRoom", 0.4f);
        var before = Angle("cupwheel/wheel");
        stage.Wait(1);
        Assert.NotEqual(before, Angle("cupwheel/wheel"));
        // The wheel is read by its local angle, the gondola by its angle in the world: it must
        // stay within half a degree of upright while the wheel carries it round.
        Assert.Equal(0, The<Transform>("wheel/gondola-3").Angles.Z, 0.5f);
        TapOn("cupwheel", 0.5f);
        var still = Angle("cupwheel/wheel");
        stage.Wait(1);
        Assert.Equal(still, Angle("cupwheel/wheel"));

        static float Angle(string path) => The<Transform>(path).LocalAngles.Z;
    }

    [Fact]
    public void TheBirthdayGirlUnwrapsHerPresentAndThrownAwayItComesBackWrapped()
    {
        Open("PartyRoom", 0.7f);
        var present = The<WFDraggableObject>("wrapped-gift");
        var paper = present.Object.First<WFEGiftBox>()!.wraper!;
        // Put straight into her hand; it is holding the present that unwraps it, without a tap.
        Assert.True(Person("birthday-girl").socketData.rightHand!.Receive(present));
        stage.Wait(0.5f);
        Assert.False(paper.Active);
        present.DestroyMe();
        // The paper of the same present is asked right after DestroyMe, with no wait, so the
        // object is put back to its first state and not lost.
        Assert.True(paper.Active);
    }

    [Fact]
    public void TheFrameRemembersWhichPictureItShows()
    {
        Open("PartyRoom", 0);
        for (var tap = 0; tap < 5; tap++) TapOn("memory", 0.5f);
        // Five taps end at 1, so the number runs in a circle and does not count the taps.
        Assert.Equal(1, The<WFCBakeryMemories>("memory").currInt);
        var shown = The<SpriteDisplay>("memory/picture").Sprite!.Name;
        Open("PartyRoom", 0);
        Assert.Equal(shown, The<SpriteDisplay>("memory/picture").Sprite!.Name);
    }

    [Fact]
    public void NobodyDrumsFromTheTray()
    {
        Open("PartyRoom", 0);
        var drummer = Person("boy-with-a-sweet-tooth");
        BringIn(drummer, At("party-drums/stool"));
        Assert.True(Drums());
        Go("PartyRoom", 1);
        // A tuple is evaluated from left to right: IsInMenu is read first, then Drums lets 2 pass
        // before it listens.
        Assert.Equal((true, false), (drummer.IsInMenu(), Drums()));
        Go("PartyRoom", 0);
        Assert.True(Drums());

        bool Drums()
        {
            stage.Wait(2);
            // A source without a clip does not match the pattern and does no harm.
            return Scenes.All<SoundSource>().Exists(static source => source is { IsPlaying: true, Clip.Name: "drum-snare" or "drum-high" or "drum-low" or "cymbal" });
        }
    }

    [Fact]
    public void PhotographsComeOutOfThePrinterAndOutOfTheCameraForEver()
    {
        Open("PartyRoom", 0);
        for (var photo = 0; photo < 8; photo++) TapOn("printer/button", 1.5f);
        // Eight prints leave five or six, so the printer goes on working while old photographs
        // disappear.
        Assert.InRange(Photos.Count, 5, 6);
        // Photos builds a new list at each call, so destroying its members does not disturb this
        // loop.
        foreach (var photo in Photos) photo.DestroyMe();
        finger.Tap(MiddleOf(The<WFDraggableObject>("party-camera"))).Rest(2);
        var print = Assert.Single(Photos);
        Assert.InRange(MathF.Abs(print.WorldPosition.X - At("party-camera").X), 0, 0.5f);
    }

    [Fact]
    public void ACameraThatWasInAnotherPlaceStillPrintsWhereItIs()
    {
        Open("PartyRoom", 0);
        var guest = WFECharacterController.characters.Find(static one => one.bodyType == CharacterBodyType.Child)!;
        // The name is what finds the guest again after a Visit; any child will do for the test.
        var name = guest.Name;
        guest.PullOutFromMenu();
        // The camera travels because the guest holds it.
        Assert.True(guest.socketData.rightHand!.Receive(The<WFDraggableObject>("party-camera")));
        stage.Wait(1);
        Visit("mall", "Plaza");
        BringIn(Person(name), WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        Visit("bakery", "PartyRoom", 0);
        BringIn(Person(name), WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        finger.Tap(MiddleOf(The<WFDraggableObject>("party-camera"))).Rest(2);
        // The print has to appear beside the camera's present place, not beside the one it had
        // before the journey.
        Assert.InRange(MathF.Abs(Assert.Single(Photos).WorldPosition.X - At("party-camera").X), 0, 0.5f);
    }

    static List<WFDraggableObject> Photos => Scenes.All<WFDraggableObject>().FindAll(thing => thing.Name.StartsWith("photo_booth") && thing.Object.IsShown);

    [Fact]
    public void ABalloonIsBackInAnotherColourAndTheSpeakerKeepsItsSize()
    {
        Open("PartyRoom", 0.5f);
        for (var tap = 0; tap < 4; tap++)
        {
            var before = The<SpriteDisplay>("party-balloons/balloon-2").Color;
            TapOn("party-balloons/balloon-2", 1.3f);
            Assert.NotEqual(before, The<SpriteDisplay>("party-balloons/balloon-2").Color);
        }
        Go("PartyRoom", 0.2f);
        // Reopening soon after the tap would catch the speaker at a swollen scale if that were
        // kept as its size.
        TapOn("speaker", 0.55f);
        Open("PartyRoom", 0.2f);
        Assert.Equal(Vector2.One, The<Transform>("speaker/look").LocalScale.Flat());
    }

    [Fact]
    public void TheSpeakerThrobsUntilItIsTurnedOff()
    {
        Open("PartyRoom", 0.2f);
        // The first tap turns it on, the second off. The largest scale of ten frames is taken,
        // since a single frame may fall on a moment when it is at its usual size.
        foreach (var plays in new[] { true, false })
        {
            TapOn("speaker", 0.5f);
            var most = 0f;
            for (var frame = 0; frame < 10; frame++)
            {
                stage.Frames(1);
                most = MathF.Max(most, The<Transform>("speaker/look").LocalScale.X);
            }
            Assert.Equal(plays, most > 1.05f);
        }
    }

    /// <summary>In the morning the head of a small guest takes its place after what they hold.</summary>
    [Fact]
    public void WhatAGuestHoldsAtTheTableIsNoHigherTheNextDay()
    {
        Open("PartyRoom");
        var (guest, seat) = (Person("boy-with-a-gift"), The<WFSocket>("PartyRoom/things/partychair-teal/seat"));
        // The guest may begin in the tray or on another seat, and has to be free of both before
        // the chair takes him.
        if (guest.IsInMenu()) guest.PullOutFromMenu();
        guest.DraggableObject.CurrentSocketParent?.Remove(guest.DraggableObject);
        Assert.True(seat.Receive(guest.DraggableObject));
        stage.Wait(0.5f);
        Assert.True(guest.socketData.leftHand!.Receive(The<WFDraggableObject>("party-camera")));
        stage.Wait(1);
        var evening = Height();
        Open("PartyRoom");
        stage.Wait(1);
        Assert.Equal(evening, Height(), 0.02f);

        // Looks the guest up at each call, so the second reading belongs to the reopened room. The
        // height is local to the hand, and the place of the chair does not matter.
        static float Height() => Person("boy-with-a-gift").socketData.leftHand!.FirstChild!.LocalPositionY;
    }
}
