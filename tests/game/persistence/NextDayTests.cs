using System.Globalization;
using Wrenfold.Custom.Home;
using Wrenfold.Custom.Street;

namespace Wrenfold.Tests;

/// <summary>The real places, from one day to the next.</summary>
public sealed class NextDayTests : IDisposable
{
    readonly Days days = new();

    public void Dispose() => days.Dispose();

    readonly record struct Place(string Name, string Room, Vector2 At, float Turn)
    {
        /// <summary>What stood on other things or a cushion may sink a little when it is set down anew.</summary>
        public bool IsSame(Place other) =>
            (Name, Room) == (other.Name, other.Room) && Math.Abs(At.X - other.At.X) < 0.02f && Math.Abs(At.Y - other.At.Y) < 0.15f && Math.Abs(Turn - other.Turn) < 1;
    }

    /// <summary>
    /// Fish, drops that fall, a bag on its hook, and what is in it, whoever swings, jumps, runs or goes round: no two moments are alike.
    /// A sticker on a car is on its way back to the strip.
    /// </summary>
    static bool MovesByItself(SceneObject thing) =>
        thing.Has<WFCHomeFish>() || thing.Has<WFERainDrop>() || thing.FirstAbove<WFEOnReceiveRotation>() != null || thing.FirstAbove<WFEOnDragRotate>() != null
        || thing.FirstAbove<WFCHomeSwingSeat>() != null || thing.FirstAbove<WFCHomeOnSitAnimation>() != null || thing.FirstAbove<Roundabout>() != null || thing.FirstAbove<WFCHomeJump>() != null || thing.FirstAbove<Custom.FireStation.WFCFireStationThreadMill>() != null || thing.FirstAbove<Custom.Hospital.WFCHospitalThreadmill>() != null || thing.Has<WFCGarageSticker>() || thing.FirstAbove<WFCStoresHangingToys>() != null;

    static List<Place> Things() =>
    [
        .. Scenes.All<WFDraggableObject>(inactiveToo: true)
            .Where(static thing => !MovesByItself(thing.Object))
            .Select(static thing => new Place(thing.Object.Name, thing.Object.FirstAbove<WFRoom>()?.Object.Name ?? "", thing.WorldPosition, thing.WorldRotation))
            .OrderBy(static place => place.Name).ThenBy(static place => place.At.X).ThenBy(static place => place.At.Y),
    ];

    [Theory]
    [MemberData(nameof(Places.Rooms), MemberType = typeof(Places))]
    public void AChildTurnsARoomUpsideDownAndFindsItSo(string place, string room)
    {
        days.Place = place;
        var first = days.Open(room);
        var finger = first.Finger();
        var before = Things();
        var middle = WFCameraBounds.Instance!.WorldPosition;
        var near = Scenes.All<WFDraggableObject>().FindAll(thing => Math.Abs(thing.WorldPositionX - middle.X) < 6);
        var inReach = near.Count(static thing => !MovesByItself(thing.Object) && WFCameraManager.Instance!.GetObjectAtPosition(thing.WorldPosition) == thing);
        foreach (var thing in near) finger.Drag(thing.WorldPosition, middle + new Vector2(Chance.Float(-5f, 5f), Chance.Float(-2.5f, 2f)));
        // A hand at the edge moves the view on, as do stairs with somebody on them, and whoever is out of it waits in the tray.
        first.Wait(7);
        Places.Go(first, room);
        first.Wait(3);
        var after = Things();
        Assert.InRange(after.Except(before).Count(), inReach / 2, 1000);

        days.Open(room);
        var next = Things();
        Assert.Equal(after.Count, next.Count);
        var moved = after.Zip(next).Where(static pair => !pair.First.IsSame(pair.Second)).ToList();
        // Something may have lain on the last millimetre of something else.
        Assert.True(moved.Count <= 1, string.Join(Environment.NewLine, moved));
    }

    /// <summary>Lamps, curtains, pictures on the wall: each has a state, and shows it.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void WhatWasPressedIsAsItWasLeft(string place)
    {
        // What runs shows another frame by then.
        static bool IsStill(SpriteDisplay display) => display.Object.FirstAbove<ObjectFrames>() is not { isPlaying: true } frames || !frames.objects.Contains(display.Object);

        static string States() => string.Join("\n", Scenes.All<StateMachineSaver>().OrderBy(static saver => saver.Object.Path).ThenBy(static saver => saver.ID).Select(static saver =>
            $"{saver.Object.Path}: {saver.Object.First<ContentMachine>()!.Current}, {string.Join(" ", saver.Object.AllBelow<SpriteDisplay>().Where(IsStill).Select(static display => display.Name))}"));

        days.Place = place;
        var room = Places.RoomsOf(place).Last();
        var first = days.Open(room);
        var before = States();
        var savers = Scenes.All<StateMachineSaver>();
        foreach (var (turn, saver) in savers.Index())
            for (var presses = turn % 3; presses >= 0; presses--)
            {
                var machine = saver.Object.First<ContentMachine>()!;
                machine.Send(saver.Object.Has<WFDraggableObject>() ? "OnPointerTap" : "OnPointerDown");
                first.Frames(2);
            }
        // A gas ring takes a moment to light.
        first.Wait(1);
        var after = States();
        Assert.InRange(after.Split('\n').Except(before.Split('\n')).Count(), savers.Count / 4, 1000);
        days.Open(room);
        Assert.Equal(after, States());
    }

    /// <summary>The map comes from the first place. All else that the second begins with is new, and nothing in it has to be renewed.</summary>
    [Theory]
    [InlineData("petstore", "PetShop", "haunted", "GhostBath")]
    [InlineData("apartment", "Courtyard", "hospital", "Ward")]
    public void NothingKeepsItsStateTwiceInASecondPlace(string first, string room, string second, string roomThere)
    {
        days.Place = first;
        days.Open(room);
        days.Close();
        days.Place = second;
        Assert.Empty(WarningsOf(() => days.Open(roomThere)));
    }

    [Fact]
    public void WhatSomebodyTookToAnotherPlaceIsNotThereTwiceAtTheNextVisit()
    {
        static WFECharacterController Boy() => Scenes.All<WFECharacterController>(inactiveToo: true).Find(static person => person.Name == "boy-with-a-cast")!;

        days.Place = "hospital";
        days.Open("Ward");
        Assert.True(Boy().socketData.leftHand!.Receive(Scenes.All<WFDraggableObject>().Find(static thing => thing.Name == "jellyfish-bag")!));
        days.Close();
        days.Place = "farm";
        days.Open("Barn");
        Boy().Object.First<WFShareItem>()!.UpdateCurrentGame();
        days.Close();
        days.Place = "hospital";
        Assert.Empty(WarningsOf(() => days.Open("Ward")));
        Assert.Single(Scenes.All<WFDraggableObject>(inactiveToo: true), static thing => thing.Name == "jellyfish-bag");
    }

    static List<string> WarningsOf(Action action)
    {
        var warnings = new List<string>();
        void Note(LogEntry entry)
        {
            if (entry.Kind == LogKind.Warning) warnings.Add(entry.Text);
        }
        Log.Written += Note;
        action();
        Log.Written -= Note;
        return warnings;
    }

    /// <summary>The one that content has in the first room is still there when the second room comes back.</summary>
    [Fact]
    public void ALampThatWasSwitchedOffAndCarriedToAnotherRoomIsNotLitAgain()
    {
        static WFDraggableObject Lamp() => Scenes.All<WFDraggableObject>().Find(static thing => thing.Name == "moon-lamp")!;

        var stage = days.Open("Hall");
        var lamp = Lamp();
        var before = lamp.Object.First<ContentMachine>()!.Current;
        lamp.Object.First<ContentMachine>()!.Send("OnPointerTap");
        lamp.WorldPosition = new(WFCameraBounds.Instance!.WorldPositionX, 1);
        lamp.BeginDrop();
        stage.Wait(1);
        Assert.Empty(WarningsOf(() => days.Open("Hall")));
        Assert.Equal("Hall", Lamp().Object.FirstAbove<WFRoom>()!.RoomTag.RoomName);
        Assert.NotEqual(before, Lamp().Object.First<ContentMachine>()!.Current);
    }

    [Theory]
    [MemberData(nameof(Places.Seeded), 2, 20, MemberType = typeof(Places))]
    public void TwoSavesWithANightBetweenThemAreEqual(string place, int seed)
    {
        days.Place = place;
        var room = Places.RoomsOf(place).Last();
        var first = days.Open(room);
        RestlessChildTests.Play(first, seed, 2, [.. Scenes.All<WFDraggableObject>()]);
        first.Wait(5);
        // Sounds that still play hang on things, and are gone the next day.
        OpenAndClose();
        var evening = Rooms();
        OpenAndClose();
        var morning = Rooms();
        var differences = evening.Keys.SelectMany(room => SavedTree.Differences(evening[room], morning[room]).Select(one => $"{room}: {one}")).ToList();
        Assert.True(differences.Count == 0, string.Join(Environment.NewLine, differences));

        void OpenAndClose()
        {
            days.Open(room);
            // The hour behind the window is drawn by lot each day.
            foreach (var window in Scenes.All<WCFStreetBedroomWeather>(inactiveToo: true))
                foreach (var hour in window.dayCycles) (hour.Active, hour.First<SpriteDisplay>()!.Color) = (false, Color.White);
            days.Close();
        }
    }

    /// <summary>Standing, on the sofa, and in bed.</summary>
    [Theory]
    [InlineData("LivingRoom", null)]
    [InlineData("LivingRoom", @"Default\CharSitArea")]
    [InlineData("Bedroom", @"Default\CharSleepAreaLeft")]
    public void PeopleWearInTheMorningWhatTheyWoreInTheEvening(string room, string? place)
    {
        var stage = days.Open("LivingRoom");
        var person = Sister;
        LookAt(person, stage);
        string[] worn = ["leg-cast", "bandage", "boxing-gloves", "flower-wreath"];
        foreach (var name in worn)
        {
            var side = new Vector2(name == "bandage" ? 0.2f : -0.2f, 0);
            var thing = Resources.Get<Template>("clothes/" + name)!.Copy((person.WorldPosition + side).At(0)).First<WFDraggableObject>()!;
            stage.Frames(1);
            Assert.True(person.socketData.Slots.First(slot => slot.HasTag(thing.socketTags[0].socketTag)).Receive(thing), name);
        }
        if (place != null)
        {
            var places = WFSocket.sockets.Where(socket => socket.socketTag.name == place && socket.Object.FirstAbove<WFRoom>()!.Name == room && socket.DraggableParent == null);
            Assert.True(places.First(socket => socket.CanRecieve(person.DraggableObject)).Receive(person.DraggableObject));
            stage.Wait(0.5f);
        }
        LookAt(person, stage);
        stage.Wait(1);
        var evening = Worn(person);

        stage = days.Open(room);
        person = Sister;
        LookAt(person, stage);
        Assert.Equal(evening, Worn(person));

        // Nothing has grown fast overnight.
        if (person.charState == CharState.Sleeping) return;
        Places.ClearFloors();
        var finger = stage.Finger();
        foreach (var name in worn)
        {
            var thing = person.Object.AllBelow<WFDraggableObject>().Find(thing => thing.Name.StartsWith(name))!;
            finger.Down(thing.Physics.DraggableCollider!.Bounds.Centre.Flat()).Rest(0.3f);
            Assert.True(thing.IsMoving, name);
            finger.Move(WFCameraBounds.Instance!.WorldPosition + new Vector2(0, 3.5f)).Up();
        }
        Assert.All(person.socketData.Hands, static hand => Assert.Equal((true, 2), (hand.Works, hand.maxAcceptedItems)));
    }

    /// <summary>As one that an update brings.</summary>
    [Fact]
    public void ARoomThatBeginsAnewTakesNobodysMemoryAway()
    {
        days.Place = "preschool";
        days.Open("HealthCorner");
        days.Close();
        File.Delete(Directory.GetFiles(days.Folder, "PlayYard.roominfo", SearchOption.AllDirectories).Single());
        days.Open("HealthCorner");
        Assert.NotNull(WFCPreschoolPatients.Instance);
    }

    static WFECharacterController Sister => WFECharacterController.characters.Find(static one => one.Name == "big-sister")!;

    static void LookAt(WFECharacterController person, Stage stage)
    {
        var row = WFGeneralGameManager.Instance!.ReturnReferencedRoom(person.Visibility.Object.FirstAbove<WFRoom>()!.RoomTag.RoomName)!;
        WFCameraManager.Instance!.GoToRoom(row, row.ShareOf(person.Visibility.WorldPositionX), 0);
        stage.Frames(30);
    }

    static string Worn(WFECharacterController person) => string.Join("\n", person.Object.AllBelow<SpriteDisplay>()
        .Where(picture => picture.Enabled && picture.Object.FirstAbove<WFDraggableObject>() != person.DraggableObject)
        .Select(picture => $"{picture.Object.Path[picture.Object.Path.IndexOf("figure", StringComparison.Ordinal)..]} {picture.Sprite?.Name}"));

    Dictionary<string, byte[]> Rooms() =>
        Directory.GetFiles(days.Folder, "*.roominfo", SearchOption.AllDirectories).ToDictionary(static path => Path.GetFileNameWithoutExtension(path), File.ReadAllBytes);
}
