namespace Wrenfold.Tests;

/// <summary>The town shows every place, in every window.</summary>
public sealed class TownTests : IDisposable
{
    readonly Days days = new();

    public void Dispose() => days.Dispose();

    static List<GPSMapGame> Pins => GPSMap.instance!.Object.AllBelow<GPSMapGame>();

    Stage Open(int width = 1280)
    {
        var stage = days.Open("FrontYard");
        Screen.Width = width;
        stage.Frames(2);
        Device.Apps = new Neighbours();
        Places.Go(stage, GPSMap.RoomName);
        stage.Wait(1);
        return stage;
    }

    static Vector2 Head(GPSMapGame pin) => pin.Transform.Position.Flat() + new Vector2(0, 0.3f);

    static bool IsSeen(Vector2 place) => WFCameraBounds.Instance!.Rect is var view && place.X > view.xMin && place.X < view.xMax && place.Y > view.yMin && place.Y < view.yMax;

    [Theory]
    [InlineData(960)]
    [InlineData(1280)]
    [InlineData(1680)]
    public void EveryPlaceHasAHouseAPinAndAWayThatAFingerReaches(int width)
    {
        var stage = Open(width);
        foreach (var pin in Pins)
            if (!pin.IsThisGame() && IsSeen(Head(pin))) Assert.Equal(pin.button, Finger.TakenAt!(Head(pin)));
        var (town, view) = (GPSMap.instance!.Object.FirstBelow<GPSMapSlider>()!, WFCameraBounds.Instance!.Rect);
        var home = Pins.Find(static pin => pin.IsThisGame())!;
        var finder = GPSMap.instance.Object.FirstBelow<GPSPathFinder>()!;
        Assert.Equal(Places.Names.Order(), Pins.Select(static pin => pin.androidIdentifier.Split('.')[^1]).Order());
        foreach (var pin in Pins)
        {
            Assert.NotNull(pin.House);
            Assert.NotEmpty(finder.CalculateBestPath(home.ClosestPoint!, pin.ClosestPoint!));
            // As near to the middle as a finger can drag it.
            town.TryToMove(town.Transform.Position + view.center.At(0) - pin.Transform.Position);
            stage.Frames(1);
            var seen = pin.Transform.Position.Flat();
            Assert.InRange(seen.X, view.xMin + 0.4f, view.xMax - 0.4f);
            Assert.InRange(seen.Y, view.yMin + 0.4f, view.yMax - 0.4f);
            Assert.Equal(pin.button, Finger.TakenAt!(Head(pin)));
        }
    }

    [Fact]
    public void TheMapStaysUnderTwoFingersAndFollowsTheOneThatIsLeft()
    {
        var stage = Open();
        var town = GPSMap.instance!.Object.FirstBelow<GPSMapSlider>()!.Transform;
        var (walker, duck) = (At("dogwalker"), At("duck"));
        var place = town.Position.X;
        var (first, second) = (stage.Finger().Down(walker).Rest(0.4f), stage.Finger(1).Down(duck).Rest(0.4f));
        second.Up().Rest(1);
        Assert.Equal(place, town.Position.X);
        first.Move(walker + Vector2.UnitX).Rest(0.2f).Up().Rest(1);
        Assert.Equal(place + 1, town.Position.X, 0.01f);

        Vector2 At(string name) => MiddleOf(town.Child(name)!);
    }

    [Fact]
    public void TheMapBeginsWithTheNameOfThisPlaceInView()
    {
        Open(1152);
        var (device, view, hidden) = (new TestDevice(), WFCameraBounds.Instance!.Rect, new List<string>());
        Device.Facts = device;
        foreach (var pin in Pins)
        {
            device.AppIdentifier = pin.androidIdentifier;
            GPSMap.instance!.UpdateGamesStatus();
            if (pin.Transform.Position.Y < view.yMin + 0.8f) hidden.Add(pin.gameName);
        }
        Assert.Empty(hidden);
    }

    [Fact]
    public void TheBoardOpensTheListOfPlacesAndClosesItAgain()
    {
        var stage = Open();
        var list = Scenes.All<ContentMachine>().Find(static one => one.Name == "list")!;
        var (board, drawer) = (list.Transform.Child("board")!.Position.Flat(), list.Transform.Child("drawer")!.Object);
        foreach (var isOpen in new[] { true, false, true })
        {
            stage.Finger().Tap(board).Rest(0.5f);
            Assert.Equal(isOpen, drawer.IsShown);
        }
        Assert.Equal(drawer.First<WFClickableObject>(), Finger.TakenAt!(board - new Vector2(0, 1.2f)));
    }

    static void Speak(Stage stage, string language)
    {
        Preferences.Set("language", language);
        TranslationManager.Initializer();
        foreach (var translator in Scenes.All<UserInterfaceTranslatorRichText>()) translator.Translate();
        stage.Frames(2);
    }

    [Fact]
    public void TheNamesOfThePlacesFollowTheLanguageAndTheirPlatesFit()
    {
        var stage = Open();
        var label = Pins.Find(static pin => pin.gameName == "Bakery")!.Object.FirstBelow<WorldText>()!;
        var plate = label.Object.FirstBelow<SpriteDisplay>()!;
        foreach (var (language, name) in new[] { ("German", "Bäckerei"), ("French", "Boulangerie"), ("English", "Bakery") })
        {
            Speak(stage, language);
            Assert.Equal(name, label.Text);
            Assert.InRange(plate.Size.X - label.Bounds.Size.X, 0.3f, 0.4f);
        }
    }

    [Fact]
    public void NoNameRunsIntoAnotherInAnyLanguage()
    {
        var stage = Open();
        var crowded = new List<string>();
        foreach (var table in TranslationManager.ReadTables().ToList())
        {
            Speak(stage, table.languageName);
            var plates = Pins.ConvertAll(static pin => pin.Object.FirstBelow<GPSNamePlate>()!.Object.First<SpriteDisplay>()!);
            foreach (var (i, one) in plates.Index())
                foreach (var other in plates.Skip(i + 1))
                {
                    var way = Vector2.Abs((one.Transform.Position - other.Transform.Position).Flat());
                    if (way.X < (one.Size.X + other.Size.X) / 2 && way.Y < one.Size.Y) crowded.Add($"{table.languageName}: {Name(one)}, {Name(other)}");
                }
        }
        Assert.Empty(crowded);

        static string Name(SpriteDisplay plate) => plate.Object.FirstAbove<WorldText>()!.Text;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.88f)] // between two columns
    [InlineData(0, 400)]
    public void TheListOfHousesScrollsUnderAFingerAndItsLastHouseDrawsTheWay(float aside, int width = 1280)
    {
        var stage = Open(width);
        var list = Scenes.First<GPSList>(inactiveToo: true)!;
        stage.Finger().Tap(list.Object.Parent!.Parent!.First<WFClickableObject>()!);
        stage.Wait(0.5f);
        var houses = list.Object.AllBelow<GPSMapGameHandler>();
        Assert.Equal(Pins.Count - 1, houses.Count);
        var (last, view) = (houses[^1], WFCameraBounds.Instance!.Rect);
        for (var swipes = 0; swipes < 5; swipes++)
        {
            var from = new Vector2(houses[0].WorldPositionX + aside, view.yMin + 1);
            stage.Finger().Down(from).Move(from + new Vector2(0.5f, 5)).Up();
        }
        Assert.Equal(houses[0].WorldPositionX, list.Transform.Position.X - 1.75f * list.Transform.WorldScale.X, 0.01f);
        Assert.True(houses[0].Object.First<Collider>()!.Bounds.Left > view.xMin);
        Assert.InRange(last.WorldPosition.Y, view.yMin, view.yMin + 1.5f);
        stage.Finger().Tap(last.gameButton!);
        stage.WaitUntil(static () => GPSMap.instance!.goButton!.Object.IsShown, 30);
        Assert.False(list.Object.IsShown);
    }
}
