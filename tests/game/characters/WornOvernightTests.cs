/*
 * Dresses somebody, notes how they look, opens the room again as the next day and compares.
 * Days.Open gives a new Stage each time, and the objects of the day before must not be used after
 * it, so people are found again by name. Most tests go through Somebody, Give and TheNextDay, with
 * a child copied into the room. The test of casts and bandages uses the big sister, who already
 * lives there, and needs LookAt to bring the camera to her first.
 */
namespace Wrenfold.Tests;

/// <summary>People look in the morning as they did in the evening.</summary>
public sealed class WornOvernightTests : IDisposable
{
    /// <summary>
    /// All of these go onto one body in this order, so each must still find a working place after
    /// those before it. One that closes a later one's place makes Give fail.
    /// </summary>
    static readonly string[] clothes = ["raincoat", "trainers", "cat-ears", "sunglasses", "scarf", "mittens", "fairy-wings", "plaits", "moustache"];

    readonly Days days = new();
    /// <summary>
    /// Replaced at each Days.Open. It is null until then, so a room has to be opened before Give or
    /// LookAt is called.
    /// </summary>
    Stage stage = null!;

    public void Dispose() => days.Dispose();

    /// <summary>
    /// Opens the room and puts a girl in the middle of the view. Her name is what TheNextDay
    /// searches for, and the 20 frames let her get ready before she is given anything.
    /// </summary>
    SceneObject Somebody(string room)
    {
        stage = days.Open(room);
        var body = Resources.Get<Template>("people/child-girl")!.Copy(new Vector3(WFCameraBounds.Instance!.WorldPositionX, 1.1f, 0));
        body.Name = "somebody";
        stage.Frames(20);
        return body;
    }

    /// <summary>
    /// Opens the room once more and returns the new object of the same person. Callers have to go
    /// on with this one. If she was not kept, nothing is found and the call fails.
    /// </summary>
    SceneObject TheNextDay(string room)
    {
        stage = days.Open(room);
        stage.Frames(30);
        return Scenes.All<WFECharacterController>().Find(static person => person.Name == "somebody")!.Object;
    }

    /// <summary>Puts it where it belongs, or into a hand.</summary>
    void Give(SceneObject body, string name, WFSocket? hand = null)
    {
        var thing = Resources.Get<Template>("clothes/" + name)!.Copy(new Vector3(body.Transform.Position.X + 3, 2, 0)).First<WFDraggableObject>()!;
        stage.Frames(2);
        // Takes the first working place whose tag the thing accepts. Hands are left out, since a
        // garment held in one would pass as worn. Whoever wants a hand must name it.
        var place = hand ?? body.AllBelow<WFSocket>().Find(slot => slot.Works && thing.ContainsSocketTag(slot.socketTag) != null && !slot.Name.EndsWith("-hand"))!;
        Assert.True(place.Receive(thing), name);
    }

    [Theory]
    [InlineData("Wardrobe", null)]
    [InlineData("Hall", @"Default\CharSitArea")]
    [InlineData("Bedroom", @"Default\CharSleepAreaLeft")]
    public void ClothesAreWornAsBefore(string room, string? seat)
    {
        var body = Somebody(room);
        foreach (var name in clothes) Give(body, name);
        if (seat != null)
            Assert.True(Scenes.All<WFSocket>().Find(socket => socket.socketTag.name == seat && socket.Count == 0 && socket.Object.Path.StartsWith(room))!.Receive(body.First<WFDraggableObject>()!));
        // The evening look is taken after two seconds, when the clothes and a change of posture
        // have settled.
        stage.Wait(2);
        var evening = WardrobeTests.Look(body);

        WardrobeTests.AssertSame(evening, TheNextDay(room), "a night");
    }

    /// <summary>Standing, on the sofa, and in bed.</summary>
    [Theory]
    [InlineData("LivingRoom", null)]
    [InlineData("LivingRoom", @"Default\CharSitArea")]
    [InlineData("Bedroom", @"Default\CharSleepAreaLeft")]
    public void WhatIsFastenedToABodyIsWornAsBeforeAndStillComesOff(string room, string? place)
    {
        // The sister starts in the living room in every case. Where she spends the night is
        // decided further down.
        stage = days.Open("LivingRoom");
        var person = Sister;
        LookAt(person);
        string[] worn = ["leg-cast", "bandage", "boxing-gloves", "flower-wreath"];
        foreach (var name in worn)
        {
            // The side on which a cast lies decides its leg. The bandage goes 0.2 right and the
            // leg cast 0.2 left, so they take different legs and neither replaces the other.
            var side = new Vector2(name == "bandage" ? 0.2f : -0.2f, 0);
            var thing = Resources.Get<Template>("clothes/" + name)!.Copy((person.WorldPosition + side).At(0)).First<WFDraggableObject>()!;
            stage.Frames(1);
            // The socket is chosen by the first tag of the thing. First throws if no slot has it,
            // and Receive must still agree.
            Assert.True(person.socketData.Slots.First(slot => slot.HasTag(thing.socketTags[0].socketTag)).Receive(thing), name);
        }
        if (place != null)
        {
            // Seats that are part of something draggable are left out, and the room is checked by
            // name, as the same tag is used in more than one room.
            var places = WFSocket.sockets.Where(socket => socket.socketTag.name == place && socket.Object.FirstAbove<WFRoom>()!.Name == room && socket.DraggableParent == null);
            Assert.True(places.First(socket => socket.CanRecieve(person.DraggableObject)).Receive(person.DraggableObject));
            stage.Wait(0.5f);
        }
        // She may be in another room by now, so the camera has to follow her before her look is
        // noted.
        LookAt(person);
        stage.Wait(1);
        var evening = Worn(person);

        stage = days.Open(room);
        // The sister of yesterday belongs to the closed stage, so she is looked up again.
        person = Sister;
        LookAt(person);
        Assert.Equal(evening, Worn(person));

        // Nothing has grown fast overnight.
        if (person.charState == CharState.Sleeping) return;
        Places.ClearFloors();
        var finger = stage.Finger();
        foreach (var name in worn)
        {
            var thing = person.Object.AllBelow<WFDraggableObject>().Find(thing => thing.Name.StartsWith(name))!;
            finger.Down(MiddleOf(thing)).Rest(0.3f);
            Assert.True(thing.IsMoving, name);
            // Each thing is dropped well above the middle of the view, to be out of the way when
            // the finger reaches for the next.
            finger.Move(WFCameraBounds.Instance!.WorldPosition + new Vector2(0, 3.5f)).Up();
        }
        // With the boxing gloves off, both hands must be open and take two items again, also after
        // a night in which they were closed.
        Assert.All(person.socketData.Hands, static hand => Assert.Equal((true, 2), (hand.Works, hand.maxAcceptedItems)));
    }

    static WFECharacterController Sister => WFECharacterController.characters.Find(static one => one.Name == "big-sister")!;

    /// <summary>
    /// Brings the camera to the person's room and to their place along it, with a time of 0, and
    /// then runs 30 frames so the room can catch up.
    /// </summary>
    void LookAt(WFECharacterController person)
    {
        var row = WFGeneralGameManager.Instance!.ReturnReferencedRoom(person.Visibility.Object.FirstAbove<WFRoom>()!.RoomTag.RoomName)!;
        WFCameraManager.Instance!.GoToRoom(row, row.ShareOf(person.Visibility.WorldPositionX), 0);
        stage.Frames(30);
    }

    /// <summary>
    /// Lists the enabled pictures whose nearest draggable is not the person, which leaves what they
    /// wear or hold. Paths are cut to begin at "figure", because what stands above it changes with
    /// room and seat. A path without it would throw.
    /// </summary>
    static string Worn(WFECharacterController person) => string.Join("\n", person.Object.AllBelow<SpriteDisplay>()
        .Where(picture => picture.Enabled && picture.Object.FirstAbove<WFDraggableObject>() != person.DraggableObject)
        .Select(picture => $"{picture.Object.Path[picture.Object.Path.IndexOf("figure", StringComparison.Ordinal)..]} {picture.Sprite?.Name}"));

    /// <summary>It covered its wearer, whom no finger could take any more.</summary>
    [Fact]
    public void AWornSatchelIsNoLargerToTheTouch()
    {
        static Vector2 Touched(SceneObject body) => body.AllBelow<WFDraggableObject>().Find(static one => one.Name.StartsWith("satchel"))!.Physics.DraggableCollider!.Bounds.Size.Flat();

        var body = Somebody("Wardrobe");
        Give(body, "satchel");
        stage.Wait(1);
        var evening = Touched(body);
        // A difference up to 0.05 is allowed, as the bounds are measured anew the next day.
        Assert.Equal(evening, Touched(TheNextDay("Wardrobe")), static (a, b) => Vector2.Distance(a, b) < 0.05f);
    }

    [Fact]
    public void AWigUnderAHatFallsOffAtBedtimeOnTheSecondDayToo()
    {
        var body = Somebody("Bedroom");
        Give(body, "pink-wig");
        // The cap comes second, so that it covers the wig. That is the state which has to survive
        // the night.
        Give(body, "cap");
        stage.Wait(1);
        body = TheNextDay("Bedroom");
        body.First<WFECharacterController>()!.ChangeState(CharState.Sleeping, false);
        // A wig under a cap is hidden. Without inactiveToo the search would miss it and the test
        // would pass even if it had stayed on.
        Assert.Empty(body.First<WFECharacterController>()!.socketData.wig!.Object.AllBelow<WFEWig>(inactiveToo: true));
    }

    [Fact]
    public void AParachuteInAHandIsFoldedInTheMorning()
    {
        static string Shown(SceneObject body) => string.Join(", ", body.AllBelow<WFEParachuteFixer>().Single().Object.AllBelow<SpriteDisplay>().Select(static picture => picture.Name));

        var body = Somebody("Hall");
        // The hand is named here, because Give passes over hands when it looks for a place.
        Give(body, "parachute", body.First<WFECharacterController>()!.socketData.leftHand);
        stage.Wait(1);
        var evening = Shown(body);
        Assert.Equal(evening, Shown(TheNextDay("Hall")));
    }

    [Fact]
    public void ADiaperThatWasJustUsedWorksTheNextDay()
    {
        Somebody("ChildrenRoom");
        // As it is while it fades away.
        foreach (var diaper in Scenes.All<WFEDiaper>()) diaper.Enabled = false;
        TheNextDay("ChildrenRoom");
        // Assert.All passes on an empty list, so this first makes sure that there are diapers at
        // all.
        Assert.NotEmpty(Scenes.All<WFEDiaper>());
        Assert.All(Scenes.All<WFEDiaper>(), static diaper => Assert.True(diaper.IsOn));
    }

    [Fact]
    public void WhoHidesInTheTepeeComesOutIntoTheLight()
    {
        var body = Somebody("ChildrenRoom");
        Assert.True(Scenes.First<WFEShadingCharacters>()!.Object.First<WFSocket>()!.Receive(body.First<WFDraggableObject>()!));
        body = TheNextDay("ChildrenRoom");
        var look = body.FirstBelow<SpriteDisplay>()!;
        Assert.Equal("Shaded", look.SharedMaterial?.Name);
        // Let go through the socket that holds her on the new day, so the link between shade and
        // sitter must have been restored too.
        body.First<WFDraggableObject>()!.CurrentSocketParent!.DiscardAll();
        // Her pictures have no material of their own in the light, so null means the shade is gone
        // completely.
        Assert.Null(look.SharedMaterial);
    }
}
