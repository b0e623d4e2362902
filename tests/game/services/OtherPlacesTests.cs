/*
 * Checks how the game shows neighbouring apps and leads to them. Most tests open real scenes
 * through Places or Scenes and drive them with fingers, clicks and waiting on the stage, while
 * others call one system or helper directly. Neighbours records the apps that were launched and
 * the test device records the addresses that were opened, so a test can tell what a tap led to. An
 * app that is here is launched at once, and one that is not has its address opened after a sum for
 * parents. Files come from the program's resources unless UseServer points the client elsewhere.
 */
using CrossPromo;
using Microsoft.AspNetCore.Http;

namespace Wrenfold.Tests;

/// <summary>What the title page shows of the other places.</summary>
public sealed class OtherPlacesTests : IDisposable
{
    const string Own = "com.lanterby.home";

    readonly Stage stage = new();
    readonly Neighbours neighbours = new();
    /// <summary>
    /// The identifier names the configuration file that is asked for, and the place that must not
    /// be offered to itself.
    /// </summary>
    readonly TestDevice device = new() { AppIdentifier = Own };

    public OtherPlacesTests()
    {
        Device.Facts = device;
        Device.Apps = neighbours;
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Acts out leaving for another app and returning: the world pauses, resumes and gets a second
    /// to settle.
    /// </summary>
    void ComeBack()
    {
        World.Pause(true);
        World.Pause(false);
        stage.Wait(1);
    }

    /// <summary>
    /// Turns a position across the screen, at half its height, into the world point that a finger
    /// needs.
    /// </summary>
    static Vector2 OnScreen(float x) => Cameras.Main!.ScreenToWorld(new(x, Screen.Height / 2)).Flat();

    static CrossPromoSystem Systems => CrossPromoSystem.Instance;

    /// <summary>From now on files come from there, and not from the program.</summary>
    static void UseServer(string address)
    {
        // Resources holds the client that the game will use, so its address must be changed after
        // Resources.Open and before a scene loads.
        var client = Resources.Get<AssetWebFileClient>("release-files")!;
        ClassTable.Of(client.GetType()).Find("_configFileUrl")!.Set(client, address);
    }

    [Fact]
    public void ATapOnAPictureOpensThatPlaceAndTheMagnifierShowsAll()
    {
        Places.Open(stage, withOthers: true);
        // Parents chose another language than that of the device.
        Preferences.Set("language", "German");
        // Runs after the language is set, so that the labels checked further down come out in
        // German.
        TranslationManager.Initializer();
        // While a screen is still null, its comparison with a number is false, so this keeps
        // waiting instead of failing.
        stage.WaitOutside(static () => Systems.VerticalBannerSystem.Screen?.ShownGames.Count == 3 && Systems.CornerBannerSystem.Screen?.ShownGames.Count > 20 && Systems.HorizontalBannerSystem!.Screen?.ShownGames.Count > 20);
        Assert.DoesNotContain(Systems.CornerBannerSystem.Screen!.ShownGames, static game => game.Info.BundleIdentifier == Own);

        stage.WaitOutside(static () => Scenes.First<VerticalBannerWebViewElement>()?.Texture != null);
        stage.Wait(2);
        var all = Cameras.Main!.ScreenToWorld(Scenes.First<VerticalBannerWebViewElement>()!.ViewRect.PointAt(new(0.5f)).Flat()).Flat();
        var finger = stage.Finger();
        finger.Tap(all);
        stage.WaitOutside(static () => Scenes.First<PromotionScreen>() != null);
        // Small children tap twice. Nothing of the page that has come meanwhile is meant.
        finger.Tap(all);
        Assert.Empty(neighbours.Launched);
        // The count is needed because TrueForAll is true for an empty list, and the wait would end
        // before a tile exists.
        stage.WaitOutside(static () => Scenes.All<PromotionScreenGameElement>().Count > 20 && Scenes.All<PromotionScreenGameElement>().TrueForAll(static tile => !tile.IsWorking));
        Assert.All(Scenes.All<LabelElement>(), static label => Assert.DoesNotContain("MISSING", label.Text));
        Assert.Contains(Scenes.All<LabelElement>(), static label => label.Text == "Zu Hause");
        Scenes.All<PromotionScreenGameElement>().Find(static tile => tile.GameData!.Value.Info.BundleIdentifier == "com.lanterby.farm")!.Click();
        Assert.Equal(["com.lanterby.farm"], neighbours.Launched);
        ComeBack();
        Scenes.First<PromotionScreen>()!.Close();
        stage.WaitOutside(static () => !Systems.PromotionScreenSystem.IsVisible);
    }

    [Fact]
    public void ABalloonInTheRoomsBringsPagesThatASwipeTurns()
    {
        Places.Open(stage, withOthers: true);
        Places.Go(stage, "LivingRoom");
        // In the rooms the three banners of the title page must be off, and the balloon takes
        // their place.
        Assert.False(Systems.CornerBannerSystem.Show || Systems.VerticalBannerSystem.Show || Systems.HorizontalBannerSystem!.Show);
        stage.WaitOutside(static () => Systems.CarouselBannerSystem!.Screen?.ShownGames.Count > 20);
        stage.Wait(25);
        var balloon = Systems.CarouselBannerSystem!.Screen!;
        stage.WaitOutside(() => balloon.Object.FirstBelow<RawPicture>()?.Texture != null || balloon.Object.AllBelow<RawPicture>().Exists(static picture => picture.Texture != null));
        balloon.Clicked();
        stage.WaitOutside(static () => Scenes.First<CarouselScreen>() != null);
        var carousel = Scenes.First<CarouselScreen>()!;
        var first = carousel.GetClosestIndex();
        carousel.NextClicked();
        carousel.NextClicked();
        stage.Wait(3);
        // Two clicks go two pages on, or stop at the last page if fewer are left.
        Assert.Equal(Math.Min(first + 2, carousel.ShownGames.Count - 1), carousel.GetClosestIndex());

        // A short swipe turns the page, and a slow pull lets it come back.
        var (page, finger) = (carousel.GetClosestIndex(), stage.Finger());
        // Moves 150 to the right in 0.15 seconds and lifts at once, which goes back one page. The
        // two clicks before made sure that there is a page to go back to.
        finger.Down(OnScreen(500)).Move(OnScreen(650), 0.15f).Up();
        stage.Wait(2);
        Assert.Equal(page - 1, carousel.GetClosestIndex());
        // This pull goes 350, more than twice as far as the swipe, but rests before lifting. It
        // must not turn the page, so distance alone does not decide.
        finger.Down(OnScreen(500)).Move(OnScreen(850)).Rest(0.3f).Up();
        stage.Wait(2);
        Assert.Equal(page - 1, carousel.GetClosestIndex());
        carousel.Close();
        stage.WaitOutside(static () => !Systems.CarouselScreenSystem!.IsVisible);
    }

    [Fact]
    public void TwoPicturesThatAreTappedAtOnceOpenOnePlaceAndTheWayBackIsKept()
    {
        Places.Open(stage, withOthers: true);
        Places.Go(stage, "LivingRoom");
        Assert.True(ApplicationHandler.OpenApp("com.lanterby.farm"));
        // No pause comes between the two calls, as when two fingers land together. The second call
        // also returns true but must launch nothing.
        Assert.True(ApplicationHandler.OpenApp("com.lanterby.beach"));
        Assert.Equal(["com.lanterby.farm"], neighbours.Launched);
        // The room has to be saved by the time another app opens, so that the child returns to it.
        Assert.Equal("LivingRoom", WFSaveManager.Instance!.roomInformations.lastRoom);
    }

    [Fact]
    public void NothingLeadsAwayFromTheMirrorOrTheToyTown()
    {
        Places.Open(stage, withOthers: true);
        // Shows that the banner was on before, so that finding it off in the next scene means
        // something.
        Assert.True(Systems.CornerBannerSystem.Show);
        Scenes.Load("CharacterBuilder");
        stage.Frames(2);
        Assert.False(Systems.CornerBannerSystem.Show || Systems.VerticalBannerSystem.Show || Systems.HorizontalBannerSystem!.Show);
        stage.Wait(2);
        Assert.False(Systems.CarouselBannerSystem!.Show);

        Scenes.Load(1);
        stage.WaitUntil(static () => WFGameManager.Instance is { gameStarted: true });
        stage.Wait(1);
        Places.Go(stage, "LivingRoom");
        // Without this check the last one would also pass if the balloon had never been on.
        Assert.True(Systems.CarouselBannerSystem.Show);
        Scenes.Load("RoadTown");
        stage.Frames(2);
        Assert.False(Systems.CarouselBannerSystem.Show);
    }

    /// <summary>
    /// Each row holds a name for the fault, the configuration, the answer for the farm and the
    /// complaint to expect. A null configuration means that the server never answers, a null farm
    /// gives a 404, and a null complaint means that none is waited for.
    /// </summary>
    public static TheoryData<string, string?, string?, string?> BadFiles => new()
    {
        { "never comes", null, null, null },
        { "is cut", """{ "Groups": [{ "GroupKey": "corner", "Items": [{ "Ga""", null, "Failed to " },
        { "is of another version", """{ "Format": 7, "Groups": { "corner": ["farm"] } }""", null, null },
        { "names places that nobody knows", """{ "Groups": [{ "GroupKey": "corner", "Items": [{ "GameInfoKey": "moon.json" }] }] }""", null, "Could not get game info! moon.json" },
        { "names pictures that nobody has", """{ "Groups": [{ "GroupKey": "corner", "Items": [{ "GameInfoKey": "farm.json" }] }] }""", """{ "BundleIdentifier": "com.lanterby.farm", "ABAssetOptions": [{ "Key": "corner_icon", "Values": [{ "Weight": 1, "Value": "moon.png" }] }] }""", null },
        { "names a tile that nobody has", """{ "Groups": [{ "GroupKey": "column", "AssetOptions": [{ "Key": "web_icon", "Value": "moon.png" }], "Items": [{ "GameInfoKey": "farm.json" }] }] }""", """{ "BundleIdentifier": "com.lanterby.farm", "ABAssetOptions": [{ "Key": "game_icon", "Values": [{ "Weight": 1, "Value": "moon.png" }] }] }""", null },
        { "names a strip that nobody has", """{ "Groups": [{ "GroupKey": "strip", "Items": [{ "GameInfoKey": "farm.json" }] }] }""", """{ "BundleIdentifier": "com.lanterby.farm", "ABAssetOptions": [{ "Key": "horizontal_banner_icon", "Values": [{ "Weight": 1, "Value": "moon.png" }] }] }""", null },
    };

    [Theory, MemberData(nameof(BadFiles))]
    public void TheTitlePageIsPlayableWhatEverTheServerSays(string fault, string? configuration, string? farm, string? complaint)
    {
        using var server = new FileServer();
        // Both files are listed in each case, so the client knows them and the fault lies in their
        // answers.
        server.List(($"CrossPromo/{Own}.json", "1"), ("CrossPromo/farm.json", "1"));
        // Without a configuration the request hangs until the client drops it, since a delay of -1
        // never ends by itself.
        if (configuration != null) server.Serve($"CrossPromo/{Own}.json", configuration);
        else server.Fail($"CrossPromo/{Own}.json", static context => Task.Delay(-1, context.RequestAborted));
        if (farm != null) server.Serve("CrossPromo/farm.json", farm);
        if (complaint != null) stage.Expect(complaint);
        Resources.Open();
        UseServer(server.ListAddress);
        (Screen.Width, Screen.Height) = (1280, 720);
        Scenes.Source = Resources.ScenesOf("home");
        Scenes.Load("Home");
        stage.WaitUntil(static () => WFGameManager.Instance is { gameStarted: true });
        // A few frames more, for what comes of the answer.
        var frames = 0;
        // The check for white boxes runs each time the condition is asked, so a box that shows
        // only for a moment between the first and last frame is caught too.
        stage.WaitOutside(() =>
        {
            // Each would be a white box.
            Assert.DoesNotContain(Scenes.All<RawPicture>(), static picture => picture is { Texture: null, Enabled: true, Object.IsShown: true, Color.A: > 0, Layout.Size.X: > 0 } && picture.Object.FirstAbove<BaseBanner>() != null);
            // The order matters: frames are counted only after the server was asked and the
            // complaint was seen, because && stops at the first false part.
            return server.Asked($"CrossPromo/{Own}.json") > 0 && (complaint == null || stage.HasSeen(complaint)) && ++frames > 60;
        });
        Assert.Equal("MainMenu", WFCameraManager.Instance!.CurrentRoom!.RoomName);
        stage.Finger().Tap(Scenes.All<WFRoomNavigator>().Find(static one => one.Name == "play")!);
        stage.Wait(1);
        // A press of play must still lead out of the menu. The fault is passed along as the
        // message, so a failure names its row.
        Assert.True(WFCameraManager.Instance.CurrentRoom!.RoomName == "FrontYard", fault);
    }

    [Fact]
    public void OnlyTheRightSumLeadsOut()
    {
        Places.Open(stage, withOthers: true);
        var gate = Resources.Get<Template>("banners/sum")!;
        // The fixed seed gives the same taps on each run, so a failure can be repeated.
        var taps = new Random(3);
        for (var i = 0; i < Stage.Tries(300, 10_000); i++)
        {
            var view = gate.Copy();
            stage.Frames(1);
            var numbers = view.AllBelow<LabelElement>().Where(static label => label.Name is "first" or "second").Sum(static label => int.Parse(label.Text));
            bool? isRight = null;
            // The scheduler brings the answer back to this thread during the frames below. Until
            // then isRight is null, which equals neither true nor false and would fail the
            // comparison.
            view.First<ParentalGate>()!.ShowAsync(default).ContinueWith(task => isRight = task.Result, TaskScheduler.FromCurrentSynchronizationContext());
            // Gives 0 to 8, which stand for the numbers 1 to 9. If the labels show 3 and 4, only a
            // tapped 6 is right.
            var tapped = taps.Next(9);
            view.First<ParentalGate>()!.ClickedNumber(tapped);
            stage.Frames(3);
            Assert.Equal(numbers == tapped + 1, isRight);
            // The view must go after a wrong answer as well as after a right one.
            Assert.True(view.IsRemoved);
        }
    }

    [Fact]
    public void WhatIsNotHereOpensItsAddressAfterTheSumAndLeavesANote()
    {
        Places.Open(stage, withOthers: true);
        // The address takes values from several places: {SENDER} from the game's own options, the
        // identifier with its dots removed, and {NOBODY}, which has no value and stays as it is.
        var game = new GameInfo { BundleIdentifier = "com.lanterby.moon", StringOptions = [new() { Key = "{SENDER}", Value = "me" }] };
        var group = new GamesGroup { GroupKey = "corner", StringOptions = [new() { Key = "click_url", Value = "https://example.org/{TARGET_IDENTIFIER_URL_SAFE}/{SENDER}/{NOBODY}" }] };
        stage.Expect("Failed to connect to file service!");
        // The wrong answer comes first and must open nothing. The list of opened addresses is not
        // emptied between rounds, so after the right answer it must hold exactly one.
        foreach (var isRight in (ReadOnlySpan<bool>)[false, true])
        {
            Systems.ListenGameClick(group, new(new(), game), new("cornerbanner"));
            stage.WaitOutside(static () => Scenes.First<ParentalGate>() != null);
            // A second click while the sum is showing must not open the address a second time.
            Systems.ListenGameClick(group, new(new(), game), new("cornerbanner"));
            var gate = Scenes.First<ParentalGate>()!;
            var sum = gate.Object.AllBelow<LabelElement>().Where(static label => label.Name is "first" or "second").Sum(static label => int.Parse(label.Text));
            // Buttons count from zero, so the right one is sum - 1. The remainder stays within 0
            // to 8 and never equals it: a sum of 7 gives 7 instead of 6, and 9 gives 0 instead of
            // 8.
            gate.ClickedNumber(isRight ? sum - 1 : sum % 9);
            stage.WaitOutside(static () => !Systems.ParentalViewSystem.IsVisible);
            stage.Frames(5);
            Assert.Equal(isRight ? ["https://example.org/comlanterbymoon/me/{NOBODY}"] : [], device.Opened);
        }
    }

    [Fact]
    public void OfTwoLoadsTheLaterOneCounts()
    {
        Resources.Open();
        var settings = Resources.Get<CrossPromoSettings>(nameof(CrossPromoSettings))!;
        var files = new FileClientWrapper(settings.FileClient!, settings.LocalPathInProvider);
        var tracker = new CrossPromoConfigTracker(files);
        var system = new BannerSystem<CornerBanner>(files, settings.DefaultCornerBanner, tracker) { Show = true };
        system.SetProvider(settings.DefaultCornerBanner);
        // Starts another load straight after the first. When both are done, one banner must be
        // left and not two.
        system.SetProvider(settings.DefaultCornerBanner);
        stage.WaitOutside(() => system.Screen != null);
        // The wait above ends with the first screen. These frames give the other load time to
        // finish, so that a second banner would be seen.
        stage.Frames(20);
        // Inactive ones count too, as a banner that is merely hidden would still be a leftover.
        Assert.Single(Scenes.All<CornerBanner>(inactiveToo: true));
        system.LoadBanner = false;
        stage.Frames(2);
        Assert.Empty(Scenes.All<CornerBanner>(inactiveToo: true));
    }

    [Fact]
    public void APlaceThatWasFetchedLearnsOnceFromWhereAChildCame()
    {
        ActionQueueRunner.CheckInstance();
        Device.HostFiles = new DesktopHostFiles
        {
            Hosts = [Own],
            Start = static folder =>
            {
                // The server runs on a background thread, which does not keep the process alive
                // when the tests end.
                new Thread(() => HostFileServer.Run(folder)) { IsBackground = true }.Start();
                return true;
            },
        };
        var sender = new AndroidFileInterfaceInstallTracker();
        // The two ages lie on either side of an hour: a note of 59 minutes is still found and one
        // of 61 is not.
        Add("com.lanterby.museum", TimeSpan.FromMinutes(59));
        Add("com.lanterby.farm", TimeSpan.FromMinutes(61));
        stage.Expect("names no app");
        // A target that is no plain app name is refused with a complaint. No note is read for it
        // afterwards.
        Add("../museum", TimeSpan.Zero);

        Assert.Equal("cornerbanner", Read("com.lanterby.museum")?.Sender);
        // Reading uses the note up, so the same arrival is not counted twice.
        Assert.Null(Read("com.lanterby.museum"));
        Assert.Null(Read("com.lanterby.farm"));

        void Add(string target, TimeSpan age)
        {
            var entry = CrossPromoUtils.CreateTrackEntry(target, new("cornerbanner"));
            // Creating the entry comes first and the time is then set back, so age is tested
            // without waiting.
            entry.Time = DateTime.Now - age;
            var task = sender.AddInstallTrackEntry(entry);
            stage.WaitOutside(() => task.IsCompleted);
        }

        InstallTrackEntry? Read(string app)
        {
            // The reader finds the note by the identifier of the app that is running, so the
            // device takes on the name of the target. The tracker is new, so the note must have
            // come through the host files.
            device.AppIdentifier = app;
            InstallTrackEntry? found = null;
            var task = new AndroidFileInterfaceInstallTracker().TryGetInstallTrackEntry().ContinueWith(task => found = task.Result);
            stage.WaitOutside(() => task.IsCompleted);
            return found;
        }
    }

    [Theory]
    [InlineData(0.3, 0.5, 1, 1, 1)]
    [InlineData(0.6, 0.5, 1, 1, 0)]
    [InlineData(0.5, 0.5, 2, 1, 1)]
    [InlineData(0, 0.01, 0, 3, 1)]
    [InlineData(0, 0, 0, 3, 0)]
    public void EachChildAlwaysSeesTheSameOfSeveralPictures(double offset, double lot, int first, int second, int chosen)
    {
        // The rows fit adding offset and lot, and taking off 1 when the sum is above 1. 0.3 + 0.5
        // = 0.8 lies in the upper half and picks the second, while 0.6 + 0.5 leaves 0.1 and picks
        // the first. A sum of exactly 1 stays 1 and gets the last. With a first weight of zero,
        // 0.01 passes on to the second, but 0 itself still gets the first.
        var option = new ABTextureAssetDynamicProperty { Offset = offset, Values = [new() { Weight = first }, new() { Weight = second }] };
        option.GetEntry(lot, out var index);
        Assert.Equal(chosen, index);
    }

    [Fact]
    public void WhatWasSeenFitsIntoShortMessages()
    {
        var batcher = new ImpressionBatcher();
        for (var i = 0; i < 30; i++) batcher.AddImpression("corner", 0, "abc");
        batcher.AddImpression("strip", -1, "a");
        // The 30 impressions of one group split after 16, which leaves 14. The strip gets a batch
        // of its own although there was room, so groups are not mixed.
        Assert.Equal([16, 14, 1], batcher.IterateImpressions().Select(static batch => batch.Targets.Count));
        Assert.Equal("a:-1", batcher.IterateImpressions().Last().GetTargetString());
    }

    [Fact]
    public void NewPlacesComeFirst()
    {
        var group = new GamesGroup { BooleanOptions = [new() { Key = "order_new", Value = true }] };
        string[] names = ["a", "B", "c", "D"];
        // The group sets no order_old, so the names must stay as they are.
        group.CheckOrder(names, "order_old", static name => char.IsUpper(name[0]));
        Assert.Equal(["a", "B", "c", "D"], names);
        group.CheckOrder(names, "order_new", static name => char.IsUpper(name[0]));
        // The array is changed in place. The result fits swapping each match into the next front
        // position: B trades with a, then D trades with a. The matches keep their order but the
        // rest do not, as c now stands before a.
        Assert.Equal(["B", "D", "c", "a"], names);
    }
}
