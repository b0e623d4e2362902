using CrossPromo;

namespace Wrenfold.Tests;

/// <summary>Every place and every room that the content has, so that a test runs over the new ones without being told.</summary>
static class Places
{
    static readonly Lazy<List<(string Place, string Room)>> rooms = new(Find);

    /// <summary>For theories: one case for each place.</summary>
    public static TheoryData<string> All => [.. Names];

    /// <summary>One case for each place, when it has its turn.</summary>
    public static TheoryData<string> Turn => [.. Names.Where(HasTurn)];

    public static IEnumerable<string> Names => rooms.Value.Select(static row => row.Place).Distinct();

    /// <summary>One case for each room, when it has its turn.</summary>
    public static TheoryData<string, string> Rooms => InTurn(rooms.Value);

    /// <summary>One case for each place and seed, when it has its turn: a few seeds as a rule, many with ./test --long.</summary>
    public static TheoryData<string, int> Seeded(int few, int many) =>
        InTurn(from place in Names from seed in Enumerable.Range(1, Stage.Tries(few, many)) select (place, seed));

    static TheoryData<string, T> InTurn<T>(IEnumerable<(string Place, T)> cases)
    {
        var data = new TheoryData<string, T>();
        foreach (var (place, detail) in cases.Where(static (one, number) => HasTurn(one.Place, number))) data.Add(place, detail);
        return data;
    }

    /// <summary>So many rounds of ./test play through every room once. It counts them in TEST_TURN.</summary>
    const int Rounds = 5;

    static int? Round => int.TryParse(Environment.GetEnvironmentVariable("TEST_TURN"), out var round) ? round : null;

    /// <summary>Places that ./test names are played through in every round. Without it everything has its turn.</summary>
    static bool HasTurn(string place, int number) =>
        (number + Round) % Rounds == 0 || Environment.GetEnvironmentVariable("TEST_PLACES")?.Split(' ').Contains(place) != false;

    /// <summary>One of many, another each time that a room has its turn, where trying all would take long.</summary>
    public static List<T> OneInTurn<T>(List<T> all) => Round is { } round && all.Count > 0 ? [all[round / Rounds % all.Count]] : all;

    public static IEnumerable<string> RoomsOf(string place) => rooms.Value.Where(row => row.Place == place).Select(static row => row.Room);

    /// <summary>Opens a place as the start of the program does, up to the first room.</summary>
    /// <param name="withOthers">Whether the title page shows other places, whose pictures take touches.</param>
    public static void Open(Stage stage, string place = "home", bool withOthers = false)
    {
        (Screen.Width, Screen.Height) = (1280, 720);
        // The test before may have chosen one.
        TranslationManager.currentLanguage = null;
        Resources.Open();
        Scenes.Source = Resources.ScenesOf(place);
        Scenes.Load(1);
        stage.WaitUntil(static () => WFGameManager.Instance is { gameStarted: true });
        if (!withOthers) HideOtherPlaces();
        stage.Wait(1);
        // The table of rooms has the name of its place.
        Assert.Equal(Resources.Get<WFGeneralGameManager>(place)!.rooms.Select(static row => row.RoomName), WFGeneralGameManager.Instance!.rooms.Select(static row => row.RoomName));
    }

    /// <summary>A tap on their pictures would lead away from here.</summary>
    internal static void HideOtherPlaces()
    {
        foreach (var enabler in Scenes.All<CrossPromoEnabler>()) enabler.RemoveNow();
        var systems = CrossPromoSystem.Instance;
        systems.CornerBannerSystem.Show = systems.VerticalBannerSystem.Show = systems.HorizontalBannerSystem!.Show = systems.CarouselBannerSystem!.Show = false;
    }

    /// <summary>The camera looks at a stretch of a room, and its objects wake.</summary>
    public static void Go(Stage stage, string room, float share = 0.5f)
    {
        WFCameraManager.Instance!.GoToRoom(room, share, 0);
        stage.Frames(2);
    }

    /// <summary>By a finger that nothing gets in the way of.</summary>
    public static void Carry(Stage stage, WFDraggableObject thing, Vector2 to)
    {
        var from = MiddleOf(thing);
        thing.PointerDown(from);
        for (var frame = 0; frame < 24; frame++)
        {
            stage.Frames(1);
            thing.PointerHold(Vector2.Lerp(from, to, Math.Clamp((frame - 10) / 8f, 0, 1)), 0);
        }
        thing.PointerUp(to);
    }

    /// <summary>What was used up waits down there, such as the packet of a plant that grows, and up there the other pages of a list.</summary>
    const float FarBelow = -50, FarAbove = 1000;

    /// <summary>In some room, not behind its fence as the taxi that waits for a call.</summary>
    public static bool IsInReach(WFBehaviour thing) => thing.WorldPositionY is > FarBelow and < FarAbove && WFGeneralGameManager.Instance!.rooms.Any(room => thing.WorldPositionX >= room.leftLimit && thing.WorldPositionX <= room.rightLimit);

    /// <summary>
    /// Puts away what lies on the floors, so that a test has free room whatever content brings there. What the test asks for by
    /// its name comes back: <see cref="Thing"/>.
    /// </summary>
    public static void ClearFloors()
    {
        foreach (var thing in Scenes.All<WFDraggableObject>())
            if (LiesOnFloor(thing) && !thing.Object.Has<Creature>()) thing.Object.Active = false;
    }

    /// <summary>The one of this name that lies nearest to a place.</summary>
    public static WFDraggableObject Thing(string name, Vector2 near)
    {
        var found = Scenes.All<WFDraggableObject>(inactiveToo: true)
            .Where(thing => thing.Name == name && (thing.Object.IsShown || LiesOnFloor(thing)))
            .MinBy(thing => MathF.Abs(thing.WorldPositionX - near.X))!;
        found.Object.Active = true;
        return found;
    }

    static bool LiesOnFloor(WFDraggableObject thing) => thing.Object.Parent is { IsShown: true, Parent.Name: "Ground" };

    static List<(string, string)> Find()
    {
        using var stage = new Stage();
        Resources.Open();
        return [.. from place in Resources.Places from row in Resources.Get<WFGeneralGameManager>(place)?.rooms ?? [] select (place, row.RoomName)];
    }
}
