/*
 * Saves and reopens worlds through SharedWorld and checks what stands where afterwards. A test
 * typically opens a world, changes the scene, calls SharedWorld.Save, opens again and compares, so
 * whatever is found then has come through the files or from the furnishing callback. The games
 * WfHere and WfThere live in subfolders of one shared folder, and people and things pass between
 * them by way of it. Things writes each thing as name and place, People writes each share item as
 * name, origin game and current game. Objects have to be looked up anew after each Open, because
 * the scene is then another one.
 */
namespace Wrenfold.Tests;

public sealed class SharingTests : IDisposable
{
    readonly SharedWorld world = new();

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so each case has its own world,
    /// and it is closed here.
    /// </summary>
    public void Dispose() => world.Dispose();

    /// <summary>
    /// The null-forgiving mark only quiets the compiler: the result is null when nothing has that
    /// name, and some tests assert just that. Find stops at the first match, so a doubled thing
    /// goes unnoticed here and has to be counted through Scenes.All.
    /// </summary>
    static WFDraggableObject Thing(string name) => Scenes.All<WFDraggableObject>(inactiveToo: true).Find(thing => thing.Object.Name == name)!;

    [Fact]
    public void EverythingIsWhereItWasTheNextDay()
    {
        world.Open();
        Assert.Equal("thing1:3 thing2:6 thing3:9", SharedWorld.Things());
        // Four kinds of change go into one save: a move within the room (3 + 4 = 7), a move to the
        // second room (6 + 100 = 106), a removal and an addition.
        Thing("thing1").WorldPositionX += 4;
        Thing("thing2").WorldPositionX += 100;
        WFUtilities.SetParent(Thing("thing2").Object, SharedWorld.Hierarchy("Second"));
        Thing("thing3").Object.RemoveNow();
        SharedWorld.Put("new", 9, SharedWorld.Hierarchy(), 11);
        SharedWorld.Save();

        world.Open();
        Assert.Equal("new:11 thing1:7", SharedWorld.Things());
        Assert.Equal("thing2:106", SharedWorld.Things("Second"));
        // A world that was itself loaded must take further changes, so 7 becomes 8 on the third
        // opening.
        Thing("thing1").WorldPositionX += 1;
        SharedWorld.Save();
        world.Open();
        Assert.Equal("new:11 thing1:8", SharedWorld.Things());
    }

    [Fact]
    public void APhotographHangsOnTheWallTheNextDay()
    {
        static SpriteDisplay Frame() => Scenes.All<SpriteDisplay>().Find(static display => display.Object.Name == "frame")!;

        world.Open();
        var sheet = new Texture(40, 20) { Name = "sheet" };
        // White is put only into the right half of the sheet, which is the part that the sprite
        // cuts out from x = 20.
        for (var x = 20; x < 40; x++) sheet[x, 5] = Color.White;
        sheet.Upload();
        var photo = new Sprite(sheet, new(20, 0, 20, 20), new(0.25f, 0.5f)) { Name = "photo" };
        // Both the sheet and the sprite are handed to the database, yet the last assertion of the
        // loop wants no texture among its cached assets.
        RuntimeAssetDatabase.Keep(sheet);
        RuntimeAssetDatabase.Keep(photo);
        new SceneObject("frame", SharedWorld.Hierarchy()).Add<SpriteDisplay>().Sprite = photo;
        // From the second round on, the picture that is saved is itself one that came from a load,
        // so a loss that grows with each save would show.
        for (var day = 0; day < 3; day++)
        {
            SharedWorld.Save();
            world.Open();
            var sprite = Frame().Sprite!;
            // Size, pivot and name have to survive. The position of the rectangle is left out,
            // since it depends on where the picture lies on the atlas.
            Assert.Equal(("photo", new Vector2(20), new Vector2(0.25f, 0.5f)), (sprite.Name, sprite.Rect.Size, sprite.Pivot));
            // Small pictures lie on an atlas after a load, and nowhere else.
            Assert.Equal("RuntimeGeneratedAtlass", sprite.Texture.Name);
            var database = WFSharing.Instance.AssetDatabase;
            // Identities are counted from 1, so the range runs from 1 up to and including Count.
            Assert.DoesNotContain(Enumerable.Range(1, database.Count), identity => database.GetCachedObject(identity, out var asset) && asset is Texture);
        }
    }

    /// <summary>A person with a hat, who may travel.</summary>
    internal static WFDraggableObject Person(SceneObject room)
    {
        // Number 50 stays the same in each furnishing, which lets a test compare a saved Anna with
        // a newly furnished one.
        var anna = SharedWorld.Put("Anna", 50, room, 15);
        // She is inactive while the controller is added, so that its renderers are set before she
        // is active with it.
        anna.Active = false;
        var look = anna.Object.Add<WFECharacterController>().visualData;
        look.eyesLaughRenderer = look.hairRenderer2 = new SceneObject("face", anna.Object).Add<SpriteDisplay>();
        anna.Active = true;
        anna.Object.Add<WFShareItem>().shareInformations.staticObjectID = 70;
        var hat = new SceneObject("hat", anna.Object);
        // The hat has a share item of its own, so People lists it beside Anna and shows whether it
        // changed games with her.
        hat.Add<WFShareItem>().shareInformations.staticObjectID = 71;
        return anna;
    }

    /// <summary>
    /// Inactive items count too, and an empty string means that there is no share item in the scene
    /// at all.
    /// </summary>
    static string People() => string.Join(" ", Scenes.All<WFShareItem>(inactiveToo: true)
        .Select(static item => $"{item.Object.Name}:{item.shareInformations.originGame}:{item.shareInformations.currentGame}"));

    /// <summary>What a child does who takes somebody out of the tray.</summary>
    internal static void TakeIn(string name)
    {
        var item = Thing(name).Object.First<WFShareItem>()!;
        // Once this is done and the world is saved, People names the running game as the current
        // one, for her and for her hat.
        item.UpdateCurrentGame();
        // Whoever is left without a room is still in the tray and leaves the scene at the next
        // save, so she needs a room as parent to stay.
        WFUtilities.SetParent(item.Object, SharedWorld.Hierarchy());
        // The first room begins at world x = 100, so this is place 5 in it.
        item.WorldPosition = new(105, 3);
    }

    [Fact]
    public void SomebodyGoesToAndFroBetweenTwoAppsAndIsNeverLostNorDoubled()
    {
        world.Open("WfHere", static room => Person(room));
        SharedWorld.Save();
        for (var i = 0; i < 100; i++)
        {
            // Round 0 opens WfThere and expects Anna as WfHere left her; round 1 opens WfHere and
            // expects her from WfThere. The origin stays WfHere throughout, only the current game
            // alternates.
            var (here, there) = i % 2 == 0 ? ("WfThere", "WfHere") : ("WfHere", "WfThere");
            // The furnishing is empty, so whoever appears can only have come out of the saved
            // files.
            world.Open(here, static _ => { });
            Assert.Equal($"Anna:WfHere:{there} hat:WfHere:{there}", People());
            // Every third time she is left in the tray at first.
            if (i % 3 == 0)
            {
                // Saving with her still in the tray takes her out of this scene but must keep her
                // in the shared folder, as the next opening shows. The rounds 0, 3, 6 and so on
                // are even and odd by turns, so both apps go through this.
                SharedWorld.Save();
                Assert.Equal("", People());
                world.Open(here, static _ => { });
            }
            TakeIn("Anna");
            SharedWorld.Save();
            // After the save she is still in the scene, because she now belongs to a room, and the
            // current game has become this one.
            Assert.Equal($"Anna:WfHere:{here} hat:WfHere:{here}", People());
        }
    }

    [Fact]
    public void WhatOthersTookIsGoneHereAndWhatTheySendBackReturns()
    {
        world.Open("WfHere", static room => Person(room));
        SharedWorld.Save();
        world.Open("WfThere", static _ => { });
        TakeIn("Anna");
        SharedWorld.Save();
        world.Open("WfHere", static _ => { });
        // At home she is still shown, but with WfThere as her current game, since that game saved
        // her last.
        Assert.Equal("Anna:WfHere:WfThere hat:WfHere:WfThere", People());

        world.Open("WfThere", static _ => { });
        var anna = Thing("Anna").Object.First<WFShareItem>()!;
        // This writes her into the Restore folder of her origin game, WfHere. It has to come
        // before the removal, while she still exists to be written.
        Assert.True(WFSharing.Instance.SaveToRestoreFolder(anna));
        anna.Object.RemoveNow();
        SharedWorld.Save();

        var returned = new List<string>();
        // The listener is registered before the load, because the load is what brings her back. It
        // hears of Anna once and not of the hat, which comes as part of her.
        world.Open("WfHere", static _ => { }, beforeLoad: () => WFSharing.Instance.StartListenLoadObjectFromRestore(item => returned.Add(item.Object.Name)));
        // Her current game is WfHere again without TakeIn having been called.
        Assert.Equal("Anna:WfHere:WfHere hat:WfHere:WfHere", People());
        Assert.Equal(["Anna"], returned);
        WFUtilities.SetParent(Thing("Anna").Object, SharedWorld.Hierarchy());
        SharedWorld.Save();
        // The file in the Restore folder goes away only with a save that holds her. The opening
        // after that shows that she now comes from the saved world.
        Assert.Empty(Directory.GetFiles(Path.Combine(world.Files, "WfHere", "Restore")));
        world.Open("WfHere", static _ => { });
        Assert.Equal("Anna:WfHere:WfHere hat:WfHere:WfHere", People());
    }

    [Fact]
    public void WhoeverIsSentAwayForGoodComesBackFromNoGame()
    {
        world.Open("WfHere", static room => Person(room));
        SharedWorld.Save();
        world.Open("WfThere", static _ => { });
        TakeIn("Anna");
        var anna = Thing("Anna").Object;
        // SendAway takes the place of SaveToRestoreFolder here: it marks her as gone for good, so
        // neither the game that had her nor her home may bring her back. It is called while she
        // still exists.
        WFSharing.SendAway(anna);
        anna.RemoveNow();
        SharedWorld.Save();
        // Each game is opened and saved, and WfThere once more at the end, so that a save in one
        // cannot revive her in the other.
        foreach (var game in (ReadOnlySpan<string>)["WfThere", "WfHere", "WfThere"])
        {
            world.Open(game, static _ => { });
            Assert.Equal("", People());
            SharedWorld.Save();
        }
    }

    [Fact]
    public void ThingsThatAreSentHomeWaitThereUntilSomebodyComes()
    {
        static void SendBallHome(int id)
        {
            var ball = SharedWorld.Put("ball", id, SharedWorld.Hierarchy(), 8).Object;
            // The origin decides where the ball is sent, so naming WfHere while WfThere is running
            // makes it go to the other game's folder.
            ball.Add<WFShareItem>().shareInformations.originGame = "WfHere";
            Assert.True(WFSharing.Instance.SaveToRestoreFolder(ball.First<WFShareItem>()!));
            ball.RemoveNow();
        }

        static int Balls() => Scenes.All<WFDraggableObject>().Count(static thing => thing.Name == "ball");

        // Nobody has ever been at home. Two of them are copies of one thing.
        world.Open("WfThere");
        SendBallHome(50);
        SendBallHome(50);
        var restore = Path.Combine(world.Files, "WfHere", "Restore");
        var first = Directory.GetFiles(restore);
        SendBallHome(51);
        // Single also checks that one sending makes exactly one new file.
        var last = Directory.GetFiles(restore).Except(first).Single();
        // Under another ending the file is not taken up by the next load, so the third ball is
        // held back.
        File.Move(last, last + ".later");
        world.Open("WfHere");
        // The two balls with number 50 both arrive: an equal number does not make one of them
        // disappear.
        Assert.Equal(2, Balls());
        // The third arrives while the others are there, and is not deleted with them.
        File.Move(last + ".later", last);
        for (var day = 0; day < 2; day++)
        {
            // On the first day the save may clear away only what the load had read, so the third
            // file has to survive it and arrive at the opening below. The second day shows that
            // the three are neither lost nor doubled by being saved.
            SharedWorld.Save();
            world.Open("WfHere");
            Assert.Equal(3, Balls());
        }
    }

    [Theory]
    [InlineData("../elsewhere")]
    [InlineData("..")]
    [InlineData("two\nlines")]
    public void NothingIsSentOutOfTheSharedFolder(string home)
    {
        world.Open();
        var ball = SharedWorld.Put("ball", 50, SharedWorld.Hierarchy(), 8).Object.Add<WFShareItem>();
        // The origin becomes part of a path, so a name that climbs out of the folder or has a line
        // break in it has to be refused with false.
        ball.shareInformations.originGame = home;
        Assert.False(WFSharing.Instance.SaveToRestoreFolder(ball));
    }

    /// <summary>What is new stands where content has it; all else is as the child left it, on the next days too.</summary>
    [Fact]
    public void AnUpdateBringsNewThingsAndKeepsTheOldOnesInTheirPlaces()
    {
        static void Old(SceneObject room)
        {
            Person(room);
            SharedWorld.Put("ball", 61, room, 4);
            SharedWorld.Put("cup", 62, Shelf(room), 6);
        }
        static void New(SceneObject room)
        {
            // The numbers 50, 61 and 62 are those of the old furnishing, but the order and some
            // names differ. The names tell whether the saved thing or the newly furnished one
            // stands in the scene.
            SharedWorld.Put("new lamp", 60, room, 20);
            Person(room).Object.Name = "Anna as new";
            SharedWorld.Put("ball", 61, room, 4);
            SharedWorld.Put("cup", 62, Shelf(room), 6).Object.Name = "cup as new";
        }
        static SceneObject Shelf(SceneObject room) => new("shelf", room);

        const int old = 1, later = 2;
        world.Open("WfHere", Old, old);
        // Index 0 is Anna's own share item and index 1 is the hat's.
        Thing("Anna").Object.AllBelow<WFShareItem>()[1].Object.Name = "red hat";
        Thing("ball").WorldPositionX = 109;
        WFUtilities.SetParent(Thing("cup").Object, SharedWorld.Hierarchy("Second"));
        Thing("cup").WorldPositionX = 208;
        SharedWorld.Put("made in play", 63, SharedWorld.Hierarchy(), 12);
        SharedWorld.Save();

        // The furnishing has changed but the edition has not, so the saved world counts as
        // complete and the lamp is not added.
        world.Open("WfHere", New, old);
        Assert.Null(Thing("new lamp"));
        for (var day = 0; day < 3; day++)
        {
            world.Open("WfHere", New, later);
            // The lamp stands where the furnishing puts it, 100 + 20 = 120, while the ball keeps
            // 109 from play instead of 104 from the furnishing.
            Assert.Equal((109, 112, 120), (MathF.Round(Thing("ball").WorldPositionX), MathF.Round(Thing("made in play").WorldPositionX), MathF.Round(Thing("new lamp").WorldPositionX)));
            Assert.Equal("Anna:WfHere:WfHere", People().Split(' ')[0]);
            Assert.NotNull(Scenes.All<WFShareItem>().Find(static item => item.Object.Name == "red hat"));
            // The expression is null only if neither of the two names is found.
            Assert.Null(Thing("Anna as new") ?? Thing("cup as new"));
            // Things gives the world position less 100, in the second room too, so 208 is written
            // as 108.
            Assert.Equal("cup:108", SharedWorld.Things("Second"));
            // A day that ends without a save begins again as it did.
            if (day > 0) SharedWorld.Save();
        }
    }

    /// <summary>What somebody carries in another place is not new at home, though an update gave it another place there.</summary>
    [Fact]
    public void WhatIsAwayWhileAnUpdateMovesItIsNotDoubled()
    {
        static void Furnish(SceneObject room, int ball)
        {
            // The hand hangs below Anna, so what it holds travels with her to the other game.
            WFUtilities.SetParent(Location.Socket("hand", new(115, 3)).Object, Person(room).Object);
            SharedWorld.Put("ball", ball, room, 4).Object.Add<WFShareItem>();
        }

        world.Open("WfHere", static room => Furnish(room, 61), edition: 1);
        // The ball leaves the room for her hand, and from here on it exists only as something that
        // she carries.
        Thing("Anna").Object.FirstBelow<WFSocket>()!.Receive(Thing("ball"));
        SharedWorld.Save();
        world.Open("WfThere", static _ => { });
        TakeIn("Anna");
        SharedWorld.Save();
        // Home is opened and saved once in the old edition while she is away, so its files know of
        // her absence before the update comes.
        world.Open("WfHere", static room => Furnish(room, 61), edition: 1);
        SharedWorld.Save();
        for (var day = 0; day < 2; day++)
        {
            // The ball has number 62 instead of 61 now. Judged by the number alone it would be
            // new, and would stand in the room beside the one that she carries.
            world.Open("WfHere", static room => Furnish(room, 62), edition: 2);
            Assert.Single(Scenes.All<WFDraggableObject>(inactiveToo: true).FindAll(static thing => thing.Name == "ball"));
            SharedWorld.Save();
        }
    }

    /// <summary>An update may take a whole room away, but nothing that was carried there.</summary>
    [Fact]
    public void WhatWasInARoomThatHasGoneIsInAnother()
    {
        static void Furnish(SceneObject room) => SharedWorld.Put("ball", 61, room, 4);

        world.Open("WfHere", Furnish);
        SharedWorld.Put("kite", 62, SharedWorld.Hierarchy("Second"), 6);
        WFUtilities.SetParent(Thing("ball").Object, SharedWorld.Hierarchy("Second"));
        SharedWorld.Save();
        var folder = Path.Combine(world.Files, "WfHere");
        // Renaming the file leaves a saved room that the scene does not have, and takes the saved
        // state away from the second room.
        File.Move(Path.Combine(folder, "Second.roominfo"), Path.Combine(folder, "Cellar.roominfo"));
        for (var day = 0; day < 2; day++)
        {
            world.Open("WfHere", Furnish);
            // Only the names are compared, since a thing that changes rooms may get another place.
            Assert.Equal(["ball", "kite"], SharedWorld.Things().Split(' ').Select(static thing => thing.Split(':')[0]));
            SharedWorld.Save();
            // Once its contents are saved in another room the leftover file has to go, or the
            // second day would bring them again.
            Assert.False(File.Exists(Path.Combine(folder, "Cellar.roominfo")));
        }
    }

    [Theory]
    [InlineData("First")]
    [InlineData("Second")]
    public void ALostRoomDoublesNothingAndCostsNothing(string lost)
    {
        static void Furnish(SceneObject room)
        {
            SharedWorld.Put("ball", 61, room, 4);
            SharedWorld.Put("cup", 62, SharedWorld.Hierarchy("Second"), 110);
            SharedWorld.Put("hat", 63, room, 8);
        }

        world.Open("WfHere", Furnish);
        // Ball and cup change rooms while the hat stays. Without the first file, cup and hat have
        // to come back, but the ball must not be furnished beside the one saved in the second
        // room. Without the second file, the ball has to come back and the cup must not be
        // doubled.
        WFUtilities.SetParent(Thing("ball").Object, SharedWorld.Hierarchy("Second"));
        WFUtilities.SetParent(Thing("cup").Object, SharedWorld.Hierarchy());
        SharedWorld.Save();
        File.Delete(Path.Combine(world.Files, "WfHere", lost + ".roominfo"));
        for (var day = 0; day < 2; day++)
        {
            world.Open("WfHere", Furnish);
            Assert.Equal(["ball", "cup", "hat"], Scenes.All<WFDraggableObject>().Select(static thing => thing.Name).Order());
            SharedWorld.Save();
        }
    }

    /// <summary>A file that was brought back from a backup, or that stayed when the others were replaced, knows nothing of what was carried off since.</summary>
    [Theory]
    [InlineData("First", 0)]
    [InlineData("Second", 0)]
    [InlineData("First", 1)]
    [InlineData("Second", 1)]
    public void AnOldRoomDoublesNobodyAndNothing(string old, int edition)
    {
        static void Furnish(SceneObject room)
        {
            Person(room);
            SharedWorld.Put("ball", 61, SharedWorld.Hierarchy("Second"), 105).Object.Add<WFShareItem>();
            SharedWorld.Put("cup", 62, room, 8).Object.Add<WFShareItem>();
        }
        static void Carry(string name, string room, float x)
        {
            WFUtilities.SetParent(Thing(name).Object, SharedWorld.Hierarchy(room));
            Thing(name).WorldPositionX = x;
        }

        world.Open("WfHere", Furnish);
        SharedWorld.Save();
        var path = Path.Combine(world.Files, "WfHere", old + ".roominfo");
        // The first room's backup holds Anna and the cup, the second's holds the ball.
        var backup = File.ReadAllBytes(path);
        // A saved stop in between lets one of the two pass through the old room after its backup
        // was taken: the ball if that is the first room, Anna if it is the second.
        Carry("Anna", "Second", 210);
        Carry("ball", "First", 112);
        SharedWorld.Save();
        // Both end in the room whose file stays current. With an old first room they stand at 207
        // and 209 in the second, while the backup still claims Anna for the first.
        Carry("Anna", old == "First" ? "Second" : "First", old == "First" ? 207 : 107);
        Carry("ball", old == "First" ? "Second" : "First", old == "First" ? 209 : 109);
        SharedWorld.Save();
        File.WriteAllBytes(path, backup);
        for (var day = 0; day < 2; day++)
        {
            world.Open("WfHere", Furnish, edition);
            var (other, x) = old == "First" ? ("Second", 100) : ("First", 0);
            Assert.Equal(["Anna", "ball", "cup"], Scenes.All<WFDraggableObject>(inactiveToo: true).Select(static thing => thing.Name).Order());
            // With an old first room this reads Anna:107 ball:109, otherwise Anna:7 ball:9. The
            // cup is cut out because it stands in the first room and so appears in only one of the
            // cases.
            Assert.Equal($"Anna:{7 + x} ball:{9 + x}", SharedWorld.Things(other).Replace(" cup:8", ""));
            SharedWorld.Save();
        }
    }

    [Fact]
    public void TheWorldComesAsSoonAsTheFolderIsFree()
    {
        world.Open();
        Thing("thing1").WorldPositionX += 4;
        SharedWorld.Save();
        using var patience = new Patience(10);
        RuntimeAssetDatabase? other = null;
        var app = world.Open(beforeLoad: () =>
        {
            // A second database on the same two files plays another app that holds the lock, and
            // it takes it before the load begins.
            other = new(Path.Combine(AppFileInterface.FileInterface.BasePath, "assetsData.assets"), Path.Combine(AppFileInterface.FileInterface.BasePath, "assetsData.lock"));
            Assert.True(other.TryLockDatabaseFile());
        });
        app.game.gameStarted = true;
        app.game.Run(app.game.LoadData());
        app.stage.Wait(20);
        // As long as the lock is held, the furnished world is shown, with thing1 at 3.
        Assert.StartsWith("thing1:3 ", SharedWorld.Things());
        // This save happens before the saved world has been read, and must not write the 3 over
        // the saved 7.
        SharedWorld.Save();
        other!.UnlockDatabaseFile();
        // Nothing is opened again: the waiting load has to go on by itself once the lock is free.
        app.stage.Wait(5);
        Assert.StartsWith("thing1:7 ", SharedWorld.Things());
    }

    [Fact]
    public void AResetForgetsTheWorldsOfAllGames()
    {
        world.Open("WfThere", static room => Person(room));
        SharedWorld.Save();
        world.Open();
        Thing("thing1").WorldPositionX += 4;
        SharedWorld.Save();
        WFSharing.Instance.DeleteAllSavesOfGames();
        // The scene still holds the old world, so a save straight after the reset must not write
        // it back.
        SharedWorld.Save();
        Assert.Empty(Directory.GetFiles(world.Files, "*.roominfo", SearchOption.AllDirectories));
        world.Open();
        Assert.Equal("thing1:3 thing2:6 thing3:9", SharedWorld.Things());
        Assert.Equal("", People());
    }

    [Fact]
    public void AWorldThatAnotherAppHasForgottenDoesNotComeBackWhenThisOneEnds()
    {
        world.Open();
        Thing("thing1").WorldPositionX += 4;
        SharedWorld.Save();
        // Deleted rooms and a newer reset number in the shared Save.json are what another app
        // leaves behind when it forgets all worlds.
        foreach (var room in Directory.GetFiles(world.Files, "*.roominfo", SearchOption.AllDirectories)) File.Delete(room);
        File.WriteAllText(Path.Combine(world.Files, "Save.json"), "commonData\n{\"lastReset\":1}");
        // The tap makes this app one that was just played in, and even so its save must not bring
        // the old world back.
        world.App!.finger.Tap(world.App.Middle());
        SharedWorld.Save();
        world.Open();
        Assert.Equal("thing1:3 thing2:6 thing3:9", SharedWorld.Things());
        // Having noticed the reset, the app has to be able to save as usual again: 3 + 4 = 7.
        Thing("thing1").WorldPositionX += 4;
        SharedWorld.Save();
        world.Open();
        Assert.StartsWith("thing1:7 ", SharedWorld.Things());
    }

    /// <summary>The scene is opened again instead when another app has saved its world since, or all were forgotten.</summary>
    [Theory]
    [InlineData("WfHere/Save.json", "versioning\n{\"lastAppId\":\"com.lanterby.other\"}", false)]
    [InlineData("WfHere/Save.json", "versioning\n{\"lastAppId\":\"\"}", true)]
    [InlineData("WfHere/LastSave.data", "\u0002x\0", false)]
    [InlineData("Save.json", "commonData\n{\"lastReset\":1}", false)]
    [InlineData("Save.json", "commonData\n{\"lastReset\":0}", true)]
    public void AnAppThatComesBackGoesOnWithItsScene(string file, string text, bool goesOn)
    {
        // An empty lastAppId and a lastReset of 0 leave the app free to go on; another id, another
        // last save or a higher reset number does not.
        world.Open();
        SharedWorld.Save();
        var loads = 0;
        void Count() => loads++;
        WFSharing.onAfterLoad += Count;
        File.WriteAllText(Path.Combine(world.Files, file), text);
        WFSharing.Instance.Load(this);
        // The event is static, so a handler left on it would be called in later tests too.
        WFSharing.onAfterLoad -= Count;
        // When the app goes on with its scene, Load reports its end once. When the scene is opened
        // again instead, this event stays silent.
        Assert.Equal(goesOn ? 1 : 0, loads);
        // Both outcomes have to leave the loading flag cleared and the folder unlocked for others.
        Assert.False(WFSharing.isLoading || WFSharing.Instance.AssetDatabase.IsLocked());
    }

    /// <summary>
    /// Where two windows stand on one place all the same, the forgotten one takes nothing back from the one in which a child played,
    /// not even after a press.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AForgottenWindowWritesNothingOverWhatWasPlayedInAnother(bool isTouched)
    {
        world.Open();
        SharedWorld.Save();
        // Two snapshots of the folder stand in for two windows: the second window loads the state
        // before play, and then the played files are put back beneath it, as if the first had
        // saved in the meantime.
        var before = new SavedFiles(world.Folder);
        Thing("thing1").WorldPositionX += 1;
        WFSaveManager.Instance!.roomInformations.lastRoom = "Second";
        SharedWorld.Save();
        var played = new SavedFiles(world.Folder);
        before.PutBack();
        var forgotten = world.Open();
        // The room differs from the one in the played files, so a save that wrongly writes would
        // show up as a changed file.
        WFSaveManager.Instance!.roomInformations.lastRoom = "First";
        played.PutBack();
        if (isTouched) forgotten.finger.Tap(forgotten.Middle() + new Vector2(5, 2));
        WFSaveManager.Instance.Save();
        SharedWorld.Save();
        Assert.Empty(played.Changed());
    }

    [Fact]
    public void AFailingSubscriberSilencesNobody()
    {
        // The message is announced beforehand, since the failures are expected to be reported
        // while the save goes on.
        world.Open().stage.Expect("I fail");
        var heard = new List<string>();
        void Fail() => throw new InvalidOperationException("I fail");
        void Before() => heard.Add($"before {WFSharing.beforeSave}");
        void After() => heard.Add($"after {WFSharing.beforeSave}");
        void FailForRoom(WFRoom room) => Fail();
        WFSharing.beforeRoomSave += FailForRoom;
        // Fail is subscribed ahead of Before. A plain call of the event would end at the exception
        // and not reach Before, so the handlers have to be called one by one.
        WFSharing.onBeforeSave += Fail;
        WFSharing.onBeforeSave += Before;
        WFSharing.onAfterSave += After;
        SharedWorld.Save();
        WFSharing.beforeRoomSave -= FailForRoom;
        WFSharing.onBeforeSave -= Fail;
        WFSharing.onBeforeSave -= Before;
        WFSharing.onAfterSave -= After;
        // The flag is set while the handlers before the save run, and cleared by the time those
        // after it do.
        Assert.Equal(["before True", "after False"], heard);
        Assert.True(File.Exists(Path.Combine(world.Files, "WfHere", "First.roominfo")));
    }
}
