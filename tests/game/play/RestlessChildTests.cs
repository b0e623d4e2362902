using Wrenfold.Custom.Home;

namespace Wrenfold.Tests;

/// <summary>Three fingers that never rest, for ten minutes of play. Whatever they do, each place bears it and loses nothing.</summary>
public sealed class RestlessChildTests
{
    const int Fingers = 3, Minutes = 10;

    sealed class RestlessFinger(int id)
    {
        Vector2 place, goal;
        int framesLeft;
        bool isDown;

        public void Move(Random chance, WFDraggableObject[] things)
        {
            if (framesLeft-- > 0)
            {
                if (isDown) Feed(PointerPhase.Moved, place + (goal - place) / (framesLeft + 1));
                return;
            }
            framesLeft = chance.Next(1, 40);
            if (isDown && chance.Next(3) > 0)
            {
                goal = Anywhere(chance);
                return;
            }
            if (!isDown) place = goal = Somewhere(chance, things);
            isDown = !isDown;
            Feed(isDown ? PointerPhase.Began : PointerPhase.Ended, place);
        }

        public void Lift()
        {
            if (isDown) Feed(PointerPhase.Ended, place);
            isDown = false;
        }

        static Vector2 Anywhere(Random chance) => new(chance.Next(Screen.Width), chance.Next(Screen.Height));

        /// <summary>Mostly on something that can be picked up.</summary>
        static Vector2 Somewhere(Random chance, WFDraggableObject[] things)
        {
            var thing = things[chance.Next(things.Length)];
            var view = WFCameraBounds.Instance!.Rect;
            return thing.Live() != null && chance.Next(4) > 0 && thing.WorldPositionX > view.xMin && thing.WorldPositionX < view.xMax && thing.WorldPositionY > view.yMin
                ? Cameras.Main!.WorldToScreen(thing.Physics.DraggableCollider!.Bounds.Centre) : Anywhere(chance);
        }

        void Feed(PointerPhase phase, Vector2 at)
        {
            // The view may just have moved away from what it wanted.
            place = Vector2.Clamp(at, Vector2.Zero, new(Screen.Width, Screen.Height));
            Input.Feed(new(id, phase, place));
        }
    }

    internal static void Play(Stage stage, int seed, int minutes, WFDraggableObject[] things)
    {
        // They lead out of the home, where the same things would be others afterwards.
        if (Scenes.First<WFGoToCharacterBuilder>(inactiveToo: true) is { } mirror) mirror.Active = false;
        if (Scenes.First<WFCHomeTaxiCall>(inactiveToo: true) is { } taxi) taxi.button!.Active = false;
        if (Scenes.First<CrossPromo.CarouselBanner>(inactiveToo: true) is { } balloon) balloon.Object.Active = false;
        var chance = new Random(seed);
        RestlessFinger[] fingers = [.. Enumerable.Range(0, Fingers).Select(id => new RestlessFinger(id))];
        // A child that is stuck at the menu would see little of the place.
        var general = WFGeneralGameManager.Instance!;
        var rooms = Array.FindAll(general.rooms, row => row.RoomName != general.startRoom?.RoomName);
        for (var frame = 0; frame < minutes * 60 * 30; frame++)
        {
            if (frame % 1800 == 0)
            {
                // Somebody calls, and what is in the hands stays behind.
                World.Pause(true);
                World.Pause(false);
                WFCameraManager.Instance!.GoToRoom(rooms[frame / 1800 % rooms.Length], chance.NextSingle(), 0);
            }
            foreach (var finger in fingers) finger.Move(chance, things);
            stage.Frames(1);
        }
        foreach (var finger in fingers) finger.Lift();
    }

    [Theory]
    [MemberData(nameof(Places.Seeded), 2, 40, MemberType = typeof(Places))]
    public void TenWildMinutesHarmNothing(string place, int seed)
    {
        using var stage = new Stage(seed);
        // Stars give presents, which are noted for all apps.
        PersistentUnlockTagsBehaviour.AutoInitialize();
        Places.Open(stage, place);
        WFDraggableObject[] things = [.. WFUtilities.FindAllComponentsOfType<WFDraggableObject>()];
        var open = CountOpen(things);
        Play(stage, seed, Minutes, things);
        // Presents that nobody has chosen yet go back to their rooms.
        WFGiftSystem.Instance!.HideGiftScreen();
        // By then a balloon that was let go last has flown away, and grows again.
        stage.Wait(12);
        // What was sold may just be coming back.
        for (var i = 0; i < 5 && Array.Exists(things, static thing => thing.Live() is { IsFalling: true, Object.IsShown: true }); i++) stage.Wait(1);

        Assert.DoesNotContain(open, static one => one.Value != 0);
        AssertAllAtHome(things);
    }

    /// <summary>Three hands bring what lies about to one place, again and again, and let go at once or one after the other.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void NothingPressedAgainstOthersSinks(int seed)
    {
        using var stage = new Stage(seed);
        Places.Open(stage);
        var chance = new Random(seed);
        Finger[] hands = [.. Enumerable.Range(0, Fingers).Select(stage.Finger)];
        WFDraggableObject[] things = [.. WFUtilities.FindAllComponentsOfType<WFDraggableObject>()];
        foreach (var room in (ReadOnlySpan<string>)["LivingRoom", "ChildrenRoom", "Bedroom", "Wardrobe"])
        {
            WFCameraManager.Instance!.GoToRoom(room, chance.NextSingle(), 0);
            stage.Frames(2);
            for (var round = 0; round < 30; round++)
            {
                var view = WFCameraBounds.Instance!.Rect;
                var near = Array.FindAll(things, thing => thing.Live() != null && thing.Object.IsShown && thing.WorldPositionY is > 0 and < 7 && thing.WorldPositionX > view.xMin + 1 && thing.WorldPositionX < view.xMax - 1);
                var place = new Vector2(view.xMin + 2 + chance.NextSingle() * (view.width - 4), chance.NextSingle() * 2.5f);
                foreach (var hand in hands) hand.Down(MiddleOf(near[chance.Next(near.Length)]));
                foreach (var hand in hands) hand.Move(place + new Vector2(chance.NextSingle() - 0.5f, chance.NextSingle() - 0.5f), 0.2f);
                foreach (var hand in hands) hand.Up().Rest(chance.Next(3) * 0.2f);
            }
            stage.Wait(3);
        }
        AssertAllAtHome(things);
    }

    /// <summary>What was told to begin and not yet to end, or ended more often than it began.</summary>
    static Dictionary<string, int> CountOpen(WFDraggableObject[] things)
    {
        var open = new Dictionary<string, int>();
        void Count(string what, int change) => open[what] = open.GetValueOrDefault(what) + change;
        foreach (var thing in things)
        {
            thing.OnPointerDown += (_, _) => Count($"{thing.Name} held", 1);
            thing.OnPointerUp += (_, _) => Count($"{thing.Name} held", -1);
            thing.OnOverHoverEnter += (_, _) => Count($"{thing.Name} over a region", 1);
            thing.OnOverHoverExit += (_, _) => Count($"{thing.Name} over a region", -1);
        }
        foreach (var pressed in WFUtilities.FindAllComponentsOfType<WFClickableObject>())
        {
            pressed.OnPointerDown += (_, _) => Count($"{pressed.Name} pressed", 1);
            pressed.OnPointerUp += (_, _) => Count($"{pressed.Name} pressed", -1);
        }
        return open;
    }

    static void AssertAllAtHome(WFDraggableObject[] things)
    {
        var newcomers = WFUtilities.FindAllComponentsOfType<WFDraggableObject>().Except(things).Select(static one => one.Name).ToHashSet();
        var lost = things.Where(thing => thing.Live() == null && !(IsInTownCar(thing) && newcomers.Contains(thing.Name)))
            .Select(static thing => $"{thing.Name} is gone from {thing.Object.Parent?.Path}");
        var astray = things.Where(static thing => thing.Live() != null && !IsAtHome(thing)).Select(static thing => $"{thing.Name} is at {thing.WorldPosition} under {thing.Object.Parent?.Path}");
        var faults = string.Join(Environment.NewLine, lost.Concat(astray));
        Assert.True(faults == "", faults);
    }

    /// <summary>The town is read anew whenever somebody has called: who rides there is another object then.</summary>
    static bool IsInTownCar(WFDraggableObject thing) => thing.Object.Parent?.Path.StartsWith("cars/") == true;

    /// <summary>In a room, at rest, where a finger can take it again; or with somebody, who may wait in the tray.</summary>
    static bool IsAtHome(WFDraggableObject thing)
    {
        if (thing.Object.FirstAbove<Creature>() is { } carrier)
        {
            if (carrier.DraggableObject != thing) return IsAtHome(carrier.DraggableObject);
            if (carrier.IsInMenu()) return true;
        }
        // What is packed on a car's roof waits in town with it.
        if (thing.Object.FirstAbove<GPSMapCar>() is { IsVisible: false }) return true;
        // On the trampoline they jump until somebody catches them.
        if (thing.Object.FirstAbove<WFCHomeJump>() != null) return true;
        // The taxi waits behind the fence with its driver.
        if (thing.Object.FirstAbove<WFCHomeTaxiCar>() != null) return true;
        // So does a car that has to be called; guests in it come back when a child looks.
        if (thing.Object.FirstAbove<CalledCar>() != null) return true;
        // The red button of the garage sends its own cars below the street, wheels and all, and brings them back.
        if (thing.Object.FirstAbove<WFCGarageCarTire>() is { } car && Scenes.All<WFCGarageCallCar>(inactiveToo: true).Exists(call => Array.Exists(call.cars, one => one.Target == car.Object))) return true;
        // From tunnel to tunnel a train goes back below the floor, with all that rides on it.
        if (Scenes.All<WFCTrain>().Exists(train => train.socket.Live()?.Object.AllBelow<WFDraggableObject>().Contains(thing) == true)) return true;
        // They fall by themselves, and no finger catches them.
        if (thing.Object.Has<WFERainDrop>()) return true;
        // An empty bag of seeds waits below the garden until its flowers are back.
        if (thing.Object.Has<WFESeedBag>() && thing.WorldPositionY < -50) return true;
        // The other pages of a list wait out of sight.
        if (thing.Object.FirstAbove<WFEScrollableObjectList>() != null) return true;
        // Shelves and racks that are not in use wait above the rooms, with all that hangs on them.
        if (thing.CurrentSocketParent != null && thing.WorldPositionY > 10) return true;
        // A hub cap sits tight until another one takes its place.
        if (thing.CurrentSocketParent?.Object.Has<WFCGarageRimSocket>() == true) return true;
        // The tools of a game beside the rooms lie in their places.
        if (thing.Object.FirstAbove<PowerupDraggablePlacer>()?.targetSocket is { } place) return thing.Object.Parent == place.Object;
        // Presents wait until somebody has won them.
        if (thing.Object.First<RevovUvozUnlockedItemBehaviour>() is { isWaiting: true } || thing.Object.FirstAbove<HiddenGift>() is { Active: false }) return true;
        // What waits in a spawner is nowhere.
        if (!thing.Object.Active && thing.Object.FirstAbove<WFSpawnerBase>() != null) return true;
        // The claw alone gets behind its glass.
        if (thing.Object.FirstAbove<WFCMallClawMachine>()?.items.Contains(thing) == true) return true;
        // What lies in a pile moves with it, and only the top one is for fingers.
        if (thing.Object.First<WFEStackable>()?.GetStackParent() is { } lowest) return IsAtHome(lowest.Object.First<WFDraggableObject>()!);
        if (thing.CurrentSocketParent?.Object is { } pile && (pile.Has<WFEStack>() || pile.Has<WFCHomeBasketBathRoom>())) return true;
        // Breakfast waits below its cover.
        if (thing.CurrentSocketParent is { } tray && tray.Object.First<Custom.Hotel.WFCHotelSmallTable>() is { } table
            && tray.DraggablesList.Any(one => one != thing && one.Object.First<WFEDataHolder>()?.ints == table.rcapac)) return true;
        // Fingers mean the cake, and not what it is decorated with.
        if (thing.Object.Parent?.FirstAbove<SlicedCake>() is { } cake) return IsAtHome(cake.Thing);
        // What is packed is where its bag is.
        if (thing.Object.Parent?.FirstAbove<IContainer>() is Component bag) return IsAtHome(bag.Object.First<WFDraggableObject>()!);
        // The basket of a bicycle at the very edge is outside, and what lies in it comes back with the bicycle.
        var outer = thing;
        while (outer.Object.Parent?.FirstAbove<WFDraggableObject>() is { } around) outer = around;
        var middle = outer.Physics.DraggableCollider!.Bounds.Centre;
        // A pen leans out of a holder that stands at the very edge.
        const float lean = 0.15f;
        var isInside = WFGeneralGameManager.Instance!.rooms.Any(room => middle.X >= room.leftLimit - lean && middle.X <= room.rightLimit + lean);
        return isInside && middle.Y is > 0 and < 7.7f && thing.Object.FirstAbove<WFRoom>() != null && thing.Physics.Velocity.Length() < 0.1f
            && thing.Physics.Simulated && thing.Physics.DraggableCollider!.Enabled;
    }
}
