/*
 * Plays the hair dyer, the sewing machine, a photo umbrella and a van in the running game and
 * checks what becomes of people, hats, bottles and dresses. A test opens a room, acts through a
 * simulated finger or hands things straight to a socket, lets game time pass, and only then
 * asserts. Opening the same room again puts the saved state to the test, so things needed
 * afterwards are looked up anew. The second class manages its own Days, because it has to change
 * the place between two openings.
 */
namespace Wrenfold.Tests;

public sealed class HairStudioTests() : InPlace("fashion")
{
    /// <summary>
    /// Blue is what the tank gives as long as nothing was poured into it, green what it gives after
    /// the green bottle. They are compared exactly, without a tolerance.
    /// </summary>
    static readonly Color blue = Color.Parse("#07AEEE"), green = Color.Parse("#51CE54");

    static bool HoodIsUp => The<Transform>("dyer/machine/reach-up").Object.Active;

    /// <summary>
    /// Both hair renderers, and the beard where there is one, must agree before a colour is
    /// returned. A comparison with the result therefore covers all of them, and a half dyed head
    /// fails here.
    /// </summary>
    static Color HairOf(WFECharacterController person)
    {
        var look = person.visualData;
        Assert.Equal(look.hairRenderer!.Color, look.hairRenderer2!.Color);
        if (Beard.Of(person.Object) is { } beard) Assert.Equal(look.hairRenderer.Color, beard.Color);
        return look.hairRenderer.Color;
    }

    /// <summary>
    /// The copy appears 3 to the right of the dyer at height 0.6 and gets ten frames before anybody
    /// uses it. Things brought one after another start at the same point.
    /// </summary>
    T Bring<T>(string template) where T : Component
    {
        var made = Resources.Get<Template>(template)!.Copy(new Vector3(At("dyer").X + 3, 0.6f, 0)).First<T>()!;
        stage.Frames(10);
        return made;
    }

    /// <summary>
    /// Puts somebody into the dyer without the finger. The order matters: whoever sits there goes
    /// first and two frames pass, then the person leaves their old socket, and only then must the
    /// seat accept them.
    /// </summary>
    void Seat(WFECharacterController person)
    {
        var seat = The<WFSocket>("dyer/seat");
        seat.FirstChild?.Object.Remove();
        stage.Frames(2);
        person.DraggableObject.CurrentSocketParent?.Remove(person.DraggableObject);
        Assert.True(seat.Receive(person.DraggableObject));
        stage.Wait(0.5f);
    }

    /// <summary>
    /// The wait picks the moment that a test looks at: 0 catches the swing from its start, 0.8
    /// finds the hood down, and after 4 the hair is dyed.
    /// </summary>
    void PressTank(float wait) => finger.Tap(At("dyer/machine/button")).Rest(wait);

    /// <summary>
    /// The angle is how far the arm has turned for this person, in degrees: -20 for adults, -30 for
    /// teenagers and children, -40 for babies. The smaller the person, the further the arm swings
    /// down.
    /// </summary>
    [Theory]
    [InlineData("people/adult-woman", -20f)]
    [InlineData("people/adult-man", -20f)]
    [InlineData("people/teenager-girl", -30f)]
    [InlineData("people/teenager-boy", -30f)]
    [InlineData("people/child-girl", -30f)]
    [InlineData("people/child-boy", -30f)]
    [InlineData("people/baby-girl", -40f)]
    [InlineData("people/baby-boy", -40f)]
    [InlineData("fashion/people/model-with-a-white-beard", -20f)]
    public void TheCloudDyesWhoeverSitsBelowItAndHatsAndWigsGoOnAndOffOverThat(string kind, float angle)
    {
        Open("HairStudio", 0.2f);
        var (person, hat, wig) = (Bring<WFECharacterController>(kind), Bring<WFDraggableObject>("clothes/sun-hat"), Bring<WFDraggableObject>("clothes/pink-wig"));
        var (body, look) = (person.socketData, person.visualData);
        Seat(person);
        // The hat is on before the button is pressed, so the count of 0 below shows that the
        // machine took it off.
        Assert.True(body.hat!.Receive(hat));
        PressTank(0.8f);
        Assert.Equal((0, false), (body.hat.Count, HoodIsUp));
        Assert.Equal(angle, Maths.AngleBetween(0, The<Transform>("dyer/machine/arm").LocalAngles.Z), 0.1f);
        // Not from afar.
        var before = HairOf(person);
        // The room is left in the middle of the run. The colour must not change during the 2.6
        // seconds away, but has to be blue on return, with no further wait here.
        Go("Stage");
        stage.Wait(2.6f);
        Assert.Equal(before, HairOf(person));
        Go("HairStudio", 0.2f);
        Assert.Equal(blue, HairOf(person));

        // Taken out, they leave the hood to swing up.
        Carry(person, new(At("dyer").X + 2.4f, 0.6f));
        Assert.True(HoodIsUp);
        // Hat and wig take turns on the dyed head. After each is discarded, the colour, the
        // person's own hair sprite and the second renderer must all be back; a wig that left its
        // shape behind would fail on the sprite.
        foreach (var (slot, worn) in new[] { (body.hat, hat), (body.wig!, wig) })
        {
            Assert.True(slot.Receive(worn));
            stage.Wait(0.3f);
            slot.DiscardAll();
            stage.Wait(0.3f);
            Assert.Equal((blue, look.hairSprite, true), (HairOf(person), look.hairRenderer!.Sprite, look.hairRenderer2!.Enabled));
        }
    }

    /// <summary>
    /// Compares two stretches of four frames each, from the first to the fifth angle and from the
    /// sixth to the tenth. At a steady 2 degrees a frame both give 8; a swing that starts slowly
    /// makes the first one smaller and fails beyond half a degree.
    /// </summary>
    [Fact]
    public void TheCloudSwingsEvenly()
    {
        Open("HairStudio", 0.2f);
        var arm = The<Transform>("dyer/machine/arm");
        PressTank(0);
        List<float> angles = [];
        for (var frame = 0; frame < 10; frame++)
        {
            stage.Frames(1);
            angles.Add(Maths.AngleBetween(0, arm.LocalAngles.Z));
        }
        Assert.Equal(angles[0] - angles[4], angles[5] - angles[9], 0.5f);
    }

    [Fact]
    public void TheLastBottleOnTheShelfGivesBackTheirOwnHair()
    {
        Open("HairStudio", 0.2f);
        var model = Person("model-with-a-white-beard");
        // Read before dyeing, since the renderers only show the present colour.
        var own = HairOf(model);
        PressTank(4);
        // Proves that the dye took, so that the own colour at the end can only come from the
        // remover.
        Assert.Equal(blue, HairOf(model));
        PressTank(1);
        finger.Drag(The<WFDraggableObject>("dye-remover"), model.visualData.hairRenderer!.Bounds.Centre.Flat());
        Assert.Equal(own, HairOf(model));
    }

    /// <summary>
    /// Half a second over the funnel is too short and leaves the tank blue, 1.4 seconds turn it
    /// green. The button is not pressed after that, yet the hair is green and the hood up once the
    /// room is opened again.
    /// </summary>
    [Fact]
    public void ABottleColoursTheTankAndThenTheHairAlsoWhenTheGameIsClosedBefore()
    {
        Open("HairStudio", 0.2f);
        var (bottle, tank) = (The<WFDraggableObject>("green-dye"), The<SpriteDisplay>("dyer/machine/liquid/wave"));
        PressTank(4);
        Pour(0.5f);
        Assert.Equal(blue, tank.Color);
        Pour(1.4f);
        Assert.Equal(green, tank.Color);
        // Let go, the bottle stands upright again and is no longer held in place by the funnel.
        Assert.Equal((0, false), (bottle.LocalRotation, bottle.lockPosition));

        Open("HairStudio", 0.2f);
        var model = Person("model-with-a-white-beard");
        Assert.Equal((green, true), (HairOf(model), HoodIsUp));
        // A hat is put on under the raised hood, and the next press must still bring the hood
        // down: the machine works on after reopening.
        Assert.True(model.socketData.hat!.Receive(Bring<WFDraggableObject>("clothes/sun-hat")));
        PressTank(0.8f);
        Assert.False(HoodIsUp);

        // The seconds count only the time over the funnel; the way there takes another 0.4.
        void Pour(float seconds) => finger.Down(MiddleOf(bottle)).Rest(0.2f).Move(At("dyer/machine/funnel"), 0.4f).Rest(seconds).Up().Rest(0.5f);
    }

    /// <summary>
    /// The bottle first goes to a point 2.5 left or right of the funnel and then slowly across to
    /// it, so it arrives from a known side. A locked position is the sign that it tips.
    /// </summary>
    [Theory, InlineData(-2.5f), InlineData(2.5f)]
    public void ABottleTipsOverTheFunnelFromWhicheverSideItComes(float side)
    {
        Open("HairStudio", 0.2f);
        var (bottle, funnel) = (The<WFDraggableObject>("green-dye"), At("dyer/machine/funnel"));
        finger.Down(MiddleOf(bottle)).Rest(0.3f).Move(funnel + new Vector2(side, 0)).Move(funnel, 1).Rest(0.3f);
        Assert.True(bottle.lockPosition);
    }

    [Fact]
    public void ABottleThatWaitsBehindAnotherOnePoursNext()
    {
        Open("HairStudio", 0.2f);
        var (first, next, tank) = (The<WFDraggableObject>("green-dye"), The<WFDraggableObject>("orange-dye"), The<SpriteDisplay>("dyer/machine/liquid/wave"));
        // A second finger is needed, since both bottles have to be held at the same time.
        var other = stage.Finger(1);
        Hold(finger, first);
        Hold(other, next);
        // The orange bottle has been at the funnel for 1.4 seconds, long enough for a pour, and
        // still the tank is green: it waits for the first one to leave.
        Assert.Equal(green, tank.Color);
        finger.Move(At("dyer") + new Vector2(3, 0.6f)).Up().Rest(1.4f);
        Assert.Equal(Color.Parse("#FF9C43"), tank.Color);
        other.Move(At("dyer") + new Vector2(4, 0.6f)).Up().Rest(1);
        Assert.False(first.lockPosition || next.lockPosition);

        void Hold(Finger one, WFDraggableObject bottle) => one.Down(MiddleOf(bottle)).Rest(0.2f).Move(At("dyer/machine/funnel"), 0.4f).Rest(1.4f);
    }

    [Fact]
    public void AHatIsSewnWithAnySpoolAndKeepsItsDecorationOnAHead()
    {
        Open("HairStudio", 0.65f);
        // Only 0.4 seconds pass before the room is opened again, so the hat is still being worked
        // on.
        finger.Drag(The<WFDraggableObject>("show-top-hat"), At("sewingMachine/place") + new Vector2(0, 0.3f)).Rest(0.4f);
        // A save in the middle finishes the work.
        Open("HairStudio", 0.65f);
        var hat = The<WFDraggableObject>("show-top-hat");
        Assert.Equal(("place", 1), (hat.CurrentSocketParent!.Name, Decorations()));
        var tailor = Person("tailor");
        Carry(hat, tailor.socketData.hat!.WorldPosition);
        // The decoration has to travel with the hat from the machine to the head.
        Assert.Equal((tailor.socketData.hat, 1), (hat.CurrentSocketParent, Decorations()));

        // Without a spool it stays as it is.
        The<WFSocket>("sewingMachine/spool").DiscardAll();
        // With a spool a hat has its seam within 1.3 seconds in the test of the pushed out hats,
        // so 1.5 are enough to show that none comes.
        finger.Drag(The<WFDraggableObject>("show-sun-hat"), At("sewingMachine/place") + new Vector2(0, 0.3f)).Rest(1.5f);
        Assert.False(The<Transform>("show-sun-hat/look/seam").Object.Active);

        static int Decorations() => The<Transform>("show-top-hat/look/decorations").Object.AllBelow<SpriteDisplay>().Count;
    }

    [Fact]
    public void AHatCanBeTakenAsSoonAsItIsDecoratedAndTheMachineRests()
    {
        Open("HairStudio", 0.65f);
        var (hat, needle) = (The<WFDraggableObject>("show-top-hat"), The<AnimatorComponent>("sewingMachine"));
        Assert.True(The<WFSocket>("sewingMachine/place").Receive(hat));
        // Waits for the seam itself and not for a fixed time, so the hat is taken while the needle
        // still moves. A tenth of a second later the hat follows the finger and the machine is
        // back in its resting animation.
        stage.WaitUntil(() => The<Transform>("show-top-hat/look/seam").Object.Active);
        Assert.Equal("sewingMachine", needle.Current().Name);
        finger.Down(hat).Rest(0.1f);
        Assert.Equal((true, "Default"), (hat.IsMoving, needle.Current().Name));
    }

    [Fact]
    public void AHatThatPushesAnotherOneOutIsSewnToo()
    {
        Open("HairStudio", 0.65f);
        var place = The<WFSocket>("sewingMachine/place");
        // One was brought from another place and looks the same.
        Resources.Get<Template>("clothes/top-hat")!.Copy(place.Transform.Position).Name = "brought";
        stage.Frames(2);
        // Each hat comes 0.3 seconds after the one before and pushes it out unfinished. The last
        // has 1.3 seconds on the machine, and then all four must show a seam.
        string[] hats = ["show-top-hat", "show-sun-hat", "brought", "sun-hat"];
        foreach (var hat in hats)
        {
            Assert.True(place.Receive(The<WFDraggableObject>(hat)));
            stage.Wait(0.3f);
        }
        stage.Wait(1);
        Assert.All(hats, static hat => Assert.True(The<Transform>(hat + "/look/seam").Object.Active));
    }

    [Fact]
    public void EmptiedBottlesLieSideBySide()
    {
        Open("HairStudio", 0.2f);
        WFDraggableObject[] bottles = [Thing("orange-dye"), Thing("blue-dye"), Thing("green-dye")];
        foreach (var bottle in bottles) finger.Drag(bottle, At("dyer/machine/funnel")).Rest(1.5f);
        Assert.All(bottles, bottle => Assert.InRange(bottle.WorldPositionY, 0, 2.3f));
        // Compares each bottle with the others by reference, as any overlap of two pictures would
        // hide part of one.
        Assert.DoesNotContain(bottles, one => bottles.Any(other => other != one && other.Physics.SeenBounds.Overlaps2D(one.Physics.SeenBounds)));
    }

    [Fact]
    public void ASewnHatDoesNotHideTheNextOne()
    {
        Open("HairStudio", 0.65f);
        var (sewn, next) = (The<WFDraggableObject>("show-top-hat"), The<WFDraggableObject>("show-sun-hat"));
        foreach (var hat in (ReadOnlySpan<WFDraggableObject>)[sewn, next]) finger.Drag(hat, At("sewingMachine/place") + new Vector2(0, 0.3f)).Rest(1.5f);
        Assert.Equal("place", next.CurrentSocketParent?.Name);
        // The second hat has pushed the first out of the place, which must come to lie clear of
        // it.
        Assert.False(sewn.Physics.SeenBounds.Overlaps2D(next.Physics.SeenBounds));
    }

    /// <summary>
    /// The umbrella starts open. A pull on the string while it is shut is not remembered: opened
    /// again it stays dark, and only the next pull lights it. After reopening the room a pull puts
    /// the lamp out, so it had stayed lit.
    /// </summary>
    [Fact]
    public void TheLampBurnsOnlyInAnOpenUmbrella()
    {
        Open("HairStudio", 0.9f);
        Press("umbrella", false, false);
        Press("string", false, false);
        Press("umbrella", true, false);
        Press("string", true, true);
        Open("HairStudio", 0.9f);
        Press("string", true, false);

        void Press(string part, bool open, bool lit)
        {
            // The string is taken by its ball.
            finger.Tap(part == "string" ? At("string-place/string") - new Vector2(0, 1.45f) : At("photo-umbrella/" + part)).Rest(0.8f);
            Assert.Equal((open, lit), (The<Transform>("photo-umbrella/umbrella/opened").Object.Active, The<Transform>("photo-umbrella/umbrella/lamp").Object.Active));
        }
    }

    [Fact]
    public void TheVanTakesADriverWithEmptyHands()
    {
        Open("VanYard", 0.1f);
        var (model, seat) = (Person("fashion-photographer"), The<WFSocket>("shoevan/seat"));
        Assert.True(model.socketData.leftHand!.Receive(The<WFDraggableObject>("hatbox-rose")));
        Go("VanYard", 0.1f);
        // Nobody gets in through a shut door.
        BringIn(model, seat.WorldPosition);
        Assert.Equal(0, seat.Count);
        // Moved away from the seat, so that the second try differs from the first only by the open
        // door.
        BringIn(model, seat.WorldPosition + new Vector2(4, -1));
        TapTheDoor();
        BringIn(model, seat.WorldPosition);
        // The hatbox has left the hand as soon as the driver sits.
        Assert.Equal((1, 0), (seat.Count, model.socketData.leftHand.Count));
    }

    /// <summary>
    /// The text only names the case. The finger starts at a height measured from the door, not from
    /// the driver, so the driver must be within reach through the opening at both heights.
    /// </summary>
    [Theory]
    [InlineData("by the head", 0.448f)]
    [InlineData("by the body", -0.6f)]
    public void TheDriverIsTakenOutThroughTheOpenDoorOfTheVan(string _, float height)
    {
        Open("VanYard", 0.1f);
        var seat = The<WFSocket>("shoevan/seat");
        TapTheDoor();
        BringIn(Person("fashion-photographer"), seat.WorldPosition);
        Assert.Equal(1, seat.Count);
        finger.Drag(At("shoevan/door") + new Vector2(-0.64f, height), At("shoevan") + new Vector2(3, -1)).Rest(1.5f);
        Assert.Equal(0, seat.Count);
    }

    /// <summary>
    /// Works as a toggle: it opens a shut door and shuts an open one, so a test has to know the
    /// state beforehand.
    /// </summary>
    void TapTheDoor() => finger.Tap(At("shoevan/door") + new Vector2(-0.6f, -0.85f)).Rest(1);

    [Theory]
    [InlineData("rainbow", "rainbow-dress")]
    [InlineData("tutu", "rose-tutu")]
    public void TheVanHasADressForEverybody(string hanger, string dress)
    {
        Open("VanYard", 0.1f);
        // Measured once, before the first drag: five dresses in a row must come from the same
        // spot. They are laid down from -1 to 3 beside the van, 1 apart.
        var from = MiddleOf(The<WFClickableObject>("shoevan/" + hanger));
        for (var i = 0; i < 5; i++)
        {
            finger.Drag(from, At("shoevan") + new Vector2(i - 1, -1)).Rest(1);
            Assert.StartsWith(dress, The<WFClickSpawner>("shoevan/" + hanger).SpawnedDraggable!.Name);
        }
    }

    [Fact]
    public void ATapOnTheOpenDoorOfTheVanShutsIt()
    {
        Open("VanYard", 0.1f);
        TapTheDoor();
        // The picture called first shows the shut door, so inactive means open. The second tap
        // lands on another point than the one that opened it.
        Assert.False(The<Transform>("shoevan/door/first").Object.Active);
        finger.Tap(At("shoevan/door") + new Vector2(0.3f, 0.1f)).Rest(1);
        Assert.True(The<Transform>("shoevan/door/first").Object.Active);
    }

    [Theory]
    [InlineData("pets/hamster")]
    [InlineData("pets/bird")]
    public void SmallPetsLookOutOfTheVan(string kind)
    {
        Open("VanYard", 0.1f);
        var pet = Resources.Get<Template>(kind)!.Copy(At("shoevan/seat").At(0)).First<Creature>()!;
        stage.Frames(2);
        Assert.True(The<WFSocket>("shoevan/seat").Receive(pet.DraggableObject));
        stage.Wait(1);
        // The whole head, down to its lower edge, has to be above the lower edge of the glass.
        Assert.True(pet.Head!.Bounds.Bottom > The<SpriteDisplay>("shoevan/door/window/glass").Bounds.Bottom);
    }
}

/// <summary>What was done to somebody's hair is still there wherever they go.</summary>
public sealed class DyedTravellerTests : IDisposable
{
    readonly Days days = new() { Place = "fashion" };

    public void Dispose() => days.Dispose();

    [Fact]
    public void DyedHairStaysDyedInAnotherPlaceAndBackHome()
    {
        var red = Color.Parse("#FF3355");
        days.Open("HairStudio");
        // Coloured directly, without the machine, since only the keeping of the colour matters
        // here.
        Find().ChangeHairColor(red);
        Find().ForceAddToMenu(false, true, false);
        foreach (var (place, room) in new[] { ("mall", "GroundFloor"), ("fashion", "Stage") })
        {
            // Close comes before the new place is set, and Open after it, so the state left in one
            // place is what the next one starts from.
            days.Close();
            days.Place = place;
            days.Open(room);
            Assert.Equal((red, red), (Find().visualData.hairRenderer!.Color, Beard.Of(Find().Object)!.Color));
        }

        // Searches the list at each call by the start of the name, so it finds whoever stands for
        // the person after a change of place.
        static WFECharacterController Find() => WFECharacterController.characters.Find(person => person.Name.StartsWith("model-with-a-white-beard"))!;
    }
}
