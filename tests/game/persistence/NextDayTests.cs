using Wrenfold.Custom.FireStation;
using Wrenfold.Custom.Home;
using Wrenfold.Custom.Hospital;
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
        thing.Has<WFCHomeFish>() || thing.Has<WFERainDrop>() || thing.Has<WFCGarageSticker>()
        || IsOn<WFEOnReceiveRotation>(thing) || IsOn<WFEOnDragRotate>(thing) || IsOn<WFCStoresHangingToys>(thing)
        || IsOn<WFCHomeSwingSeat>(thing) || IsOn<WFCHomeOnSitAnimation>(thing) || IsOn<WFCHomeJump>(thing)
        || IsOn<Roundabout>(thing) || IsOn<WFCFireStationThreadMill>(thing) || IsOn<WFCHospitalThreadmill>(thing);

    static bool IsOn<T>(SceneObject thing) where T : Component => thing.FirstAbove<T>() != null;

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

    /// <summary>The map and its cars are the same for all places. Another one was played last when its file went.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("damage")]
    public void ALostMapLeavesTheLuggageOnTheFamilyCar(string? damage)
    {
        static int Luggage() => Scenes.All<WFSocket>(inactiveToo: true).Find(static one => one.Name == "luggage-rack" && one.Object.Parent!.Name == "family-car")!.Object.AllBelow<WFDraggableObject>().Count;

        days.Open("Hall");
        var count = Luggage();
        Assert.Equal(2, count);
        days.Place = "farm";
        days.Open("Barn");
        days.Close();
        var map = Directory.GetFiles(days.Folder, "GPS.roominfo", SearchOption.AllDirectories).Single();
        if (damage == null) File.Delete(map);
        else File.WriteAllText(map, damage);
        foreach (var (place, room) in ((string, string)[])[("home", "Hall"), ("farm", "Barn"), ("home", "Hall")])
        {
            days.Place = place;
            days.Open(room);
            Assert.Equal(count, Luggage());
            days.Close();
        }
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

    /// <summary>It was forgotten while a child played the same place in another one.</summary>
    [Fact]
    public void AWindowThatIsTakenUpAgainGoesOnFromWhatWasPlayedLast()
    {
        static ContentMachine Lamp() => Scenes.All<WFDraggableObject>().Find(static thing => thing.Name == "moon-lamp")!.Object.First<ContentMachine>()!;

        days.Open("Hall");
        days.Close();
        var before = new SavedFiles(days.Folder);
        var stage = days.Open("Hall");
        Lamp().Send("OnPointerTap");
        stage.Frames(2);
        var state = Lamp().Current;
        days.Close();
        var played = new SavedFiles(days.Folder);
        before.PutBack();
        var forgotten = days.Open("Hall");
        Assert.NotEqual(state, Lamp().Current);
        played.PutBack();

        World.Focus(true);
        forgotten.WaitUntil(static () => WFSharing.Instance is { HasWorld: true, IsBehind: false });
        Places.Go(forgotten, "Hall");
        Assert.Equal(state, Lamp().Current);
        Lamp().Send("OnPointerTap");
        forgotten.Frames(2);
        days.Open("Hall");
        Assert.NotEqual(state, Lamp().Current);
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

    Dictionary<string, byte[]> Rooms() =>
        Directory.GetFiles(days.Folder, "*.roominfo", SearchOption.AllDirectories).ToDictionary(static path => Path.GetFileNameWithoutExtension(path), File.ReadAllBytes);
}
