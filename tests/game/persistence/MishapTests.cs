/*
 * Disturbs the saving and loading of a world by killing processes, filling the disk, holding files
 * and locks, taking rights away or damaging bytes, and checks what is left. The usual path is to
 * open a world, move a thing, save, cause the mishap, and then open the world anew and compare
 * positions with those noted before. Things are moved away from where the scene begins, because a
 * world that started afresh could otherwise pass for a loaded one. Where the files themselves must
 * stay as they are, Contents is compared before and after.
 */
using System.Diagnostics;

namespace Wrenfold.Tests;

/// <summary>What happens to a world when the power goes, the disk is full or a file is broken.</summary>
public sealed class MishapTests : IDisposable
{
    readonly SharedWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Moves a thing, and tells where all of them are now.</summary>
    static string Play()
    {
        Scenes.All<WFDraggableObject>()[0].WorldPositionX += 5;
        return SharedWorld.Things();
    }

    /// <summary>Processes that do nothing but save, a few at a time.</summary>
    [Fact]
    public void AProcessKilledInTheMiddleOfASaveLeavesTheOldWorldOrTheNewOne()
    {
        var random = new Random(5);
        var savers = Enumerable.Range(0, 4).Select(static _ => new SharedWorld()).Select(static world => (World: world, Process: StartSaver(world), Last: 0)).ToArray();
        for (var kills = Stage.Tries(12, 200); kills > 0; kills--)
        {
            // A ref into the array, since the tuple is a value: Last and Process set below would
            // otherwise be lost with a copy. With 12 kills the index runs 0, 3, 2, 1, 0 and so on.
            ref var saver = ref savers[kills % savers.Length];
            // Blocks until the process has written its first line, so that the kill does not hit
            // one that is still starting.
            saver.Process.StandardOutput.ReadLine();
            Thread.Sleep(random.Next(20));
            saver.Process.Kill();
            saver.Process.WaitForExit();
            // The last complete line names the last turn reported. "7\n8\n" splits into 7, 8 and
            // an empty rest, so last is 8, and a line cut off by the kill ends up in the discarded
            // rest. Without another complete line, only the one read above was written, which
            // stands for Last + 1.
            var saved = saver.Process.StandardOutput.ReadToEnd().Split('\n') is [.., var last, _] ? int.Parse(last) : saver.Last + 1;
            saver.Process.Dispose();

            saver.World.Open(furnish: OtherApp.Furnish);
            saver.Last = OtherApp.Turn();
            // The kill may come after a save was finished and before it was reported, so one turn
            // more is right as well. One less would be a lost save.
            Assert.InRange(saver.Last, saved, saved + 1);
            // The next process saves to the same folder, so this one has to let go of the world
            // first.
            saver.World.Close();
            saver.Process = StartSaver(saver.World);
        }
        foreach (var saver in savers)
        {
            saver.Process.Kill();
            saver.Process.WaitForExit();
            saver.Process.Dispose();
            saver.World.Dispose();
        }
    }

    static Process StartSaver(SharedWorld world) => OtherApp.Start(world.Folder, nameof(OtherApp.SaveForEver));

    /// <summary>Each file of a save in turn is the one for which there is no space any more.</summary>
    [Fact]
    public void AFullDiskLeavesTheOldWorldAndTheNextSaveMakesUpForIt()
    {
        using var disk = new FullDisk();
        var app = world.Open();
        SharedWorld.Save();
        var old = Contents();
        var moved = Play();
        // These are the paths at which the next save will find the full device. Empty files are
        // left out, because writing nothing needs no space and would not fail.
        var stumbles = old.Where(file => file.Value != "" && Path.GetDirectoryName(file.Key) != world.Files).Select(static file => file.Key + ".staged").ToList();
        // With an empty list the loop would hardly test anything.
        Assert.InRange(stumbles.Count, 5, 100);
        app.stage.Expect("No space left on device");
        foreach (var path in stumbles.Append(Path.Combine(world.Files, "Changes.list.new")))
        {
            disk.Put(path);
            SharedWorld.Save();
            // Paths are compared too, so a link to the full device that a failed save left behind
            // would show here.
            Assert.Equal(old, Contents());
        }
        // Coming back to a world that could not be saved leaves it as it is, and saves it if there is space by now.
        WFSharing.Instance.Load(this);
        Assert.Equal(moved, SharedWorld.Things());
        world.Open();
        Assert.Equal(moved, SharedWorld.Things());
    }

    [Fact]
    public void AFullDiskTakesNoNewAssetsAndKeepsTheLockFree()
    {
        using var disk = new FullDisk();
        var app = world.Open();
        SharedWorld.Save();
        var frame = new SceneObject("frame", SharedWorld.Hierarchy()).Add<SpriteDisplay>();
        frame.Sprite = Picture("drawing", 100);
        var assets = Path.Combine(world.Files, "assetsData.assets");
        // The path has to be free for the link. After the save the real file comes back and
        // replaces it.
        File.Move(assets, assets + ".away");
        disk.Put(assets);
        app.stage.Expect("No space left on device");
        SharedWorld.Save();
        File.Move(assets + ".away", assets, overwrite: true);
        using (var free = new FileLock(Path.Combine(world.Files, "assetsData.lock"))) Assert.True(free.TryTake());
        // Nothing of the picture for which there was no space gets into the next one.
        frame.Sprite = Picture("photo", 200);
        WFSharing.Instance.SaveIfMissed(this);
        world.Open();
        var saved = Scenes.All<SpriteDisplay>().Find(static display => display.Object.Name == "frame")!.Sprite!;
        Assert.Equal(("photo", 200f), (saved.Name, saved.Rect.Width));

        // The sizes differ so that the width, and not only the name, tells which picture was
        // saved.
        static Sprite Picture(string name, int size)
        {
            var texture = new Texture(size, size) { Name = name, [0, 0] = Color.White };
            RuntimeAssetDatabase.Keep(texture);
            var sprite = new Sprite(texture) { Name = name };
            RuntimeAssetDatabase.Keep(sprite);
            return sprite;
        }
    }

    /// <summary>
    /// Maps full paths to the bytes as hex text. Two results are equal only if no file was added,
    /// removed or changed; an empty file gives an empty text.
    /// </summary>
    Dictionary<string, string> Contents() =>
        Directory.GetFiles(world.Files, "*", SearchOption.AllDirectories).Order().ToDictionary(static path => path, static path => Convert.ToHexString(File.ReadAllBytes(path)));

    [Fact]
    public void WithoutRightsTheGameIsPlayedWithoutSaves()
    {
        world.Open();
        var saved = Play();
        SharedWorld.Save();
        var files = Contents();
        using (new NoRights(world.Files))
        {
            // This second move cannot be saved, so the position noted in saved, from before it,
            // has to come back at the end.
            Play();
            WFSharing.Instance.SetupSharing();
            WFSharing.Instance.Load(this);
            SharedWorld.Save();
        }
        Assert.Equal(files, Contents());
        world.Open();
        Assert.Equal(saved, SharedWorld.Things());
    }

    /// <summary>Something in the folder that no app can get past.</summary>
    public enum Obstacle { PeopleOfAnotherGameAreMissing, ARoomIsInUse, AFinishedSaveCannotBeCarriedOut }

    [Theory]
    [InlineData(Obstacle.PeopleOfAnotherGameAreMissing)]
    [InlineData(Obstacle.ARoomIsInUse)]
    [InlineData(Obstacle.AFinishedSaveCannotBeCarriedOut)]
    public void AnObstacleCostsNothingButItself(Obstacle obstacle)
    {
        // The person has to be saved in WfThere first, so that WfHere can take Anna in from there.
        world.Open("WfThere", static room => SharingTests.Person(room));
        SharedWorld.Save();
        world.Open("WfHere");
        SharedWorld.Put("lamp", 9, SharedWorld.Hierarchy("Second"), 105);
        SharingTests.TakeIn("Anna");
        if (obstacle == Obstacle.PeopleOfAnotherGameAreMissing) File.Delete(Path.Combine(world.Files, "SharedObjects", "WfThere.objects"));
        SharedWorld.Save();
        // Stays open to the end of the test, so both days meet it. For the other obstacles it is
        // null, which using accepts.
        using var used = obstacle == Obstacle.ARoomIsInUse ? File.Open(Path.Combine(world.Files, "WfHere", "First.roominfo"), FileMode.Open, FileAccess.ReadWrite, FileShare.None) : null;
        if (obstacle == Obstacle.AFinishedSaveCannotBeCarriedOut)
        {
            var files = AppFileInterface.FileInterface;
            var staged = new FileInterfaceSandbox(files);
            // WfHere is already a folder, so the finished save wants to put a file where none can
            // go.
            staged.WriteAllText(files.BasePath + "/WfHere", "This is a folder.");
            staged.Finish();
        }
        // Nothing is furnished here, so lamp and Anna can only come from files. The second day
        // also loads what the first one saved in spite of the obstacle. A single character means
        // that Anna was neither lost nor doubled.
        for (var day = 0; day < 2; day++)
        {
            world.Open("WfHere", static _ => { });
            Assert.Equal("lamp:105", SharedWorld.Things("Second"));
            Assert.Single(Scenes.All<WFECharacterController>(inactiveToo: true));
            SharedWorld.Save();
        }
    }

    /// <summary>A virus scanner or a backup has the file of a room at the end of a save: for a moment, or for days.</summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(int.MaxValue, 0)]
    [InlineData(int.MaxValue, 2)]
    public void ARoomThatCannotBeReplacedLosesAndDoublesNothing(int tries, int days)
    {
        static void Furnish(SceneObject room)
        {
            SharingTests.Person(room);
            SharedWorld.Put("ball", 61, SharedWorld.Hierarchy("Second"), 105);
        }
        // Only this room uses up tries, because && stops before the countdown for other paths.
        // With 3, the first three attempts fail and the fourth goes through.
        void Hold() => AppFileInterface.FileInterface =
            new FailingFiles(AppFileInterface.FileInterface, path => path.EndsWith("/First.roominfo") && tries-- > 0);

        using var patience = new Patience(100);
        world.Open("WfHere", Furnish);
        SharedWorld.Save();
        var (anna, ball) = (Scenes.All<WFDraggableObject>().Find(static one => one.Name == "Anna")!, Scenes.All<WFDraggableObject>().Find(static one => one.Name == "ball")!);
        // The two swap rooms. If Second were replaced and First were not, Anna would be in both
        // files and the ball in neither.
        WFUtilities.SetParent(anna.Object, SharedWorld.Hierarchy("Second"));
        WFUtilities.SetParent(ball.Object, SharedWorld.Hierarchy());
        (anna.WorldPositionX, ball.WorldPositionX) = (210, 105);
        Hold();
        SharedWorld.Save();
        for (var day = 0; day < 4; day++)
        {
            world.Open("WfHere", Furnish, beforeLoad: day < days ? Hold : null);
            // Things shows positions 100 lower than WorldPositionX: 105 becomes ball:5 and 210
            // becomes Anna:110. The ball moves on by one each day, so day 3 expects ball:8, and a
            // day that was not saved would show.
            Assert.Equal(($"ball:{5 + day}", "Anna:110"), (SharedWorld.Things(), SharedWorld.Things("Second")));
            Scenes.All<WFDraggableObject>().Find(static one => one.Name == "ball")!.WorldPositionX++;
            SharedWorld.Save();
        }
        Assert.Empty(Directory.GetFiles(world.Files, "*.staged", SearchOption.AllDirectories));
    }

    [Fact]
    public void ARoomThatIsInUseForAMomentIsNotTakenForADamagedOne()
    {
        world.Open();
        var saved = Play();
        SharedWorld.Save();
        world.Close();
        var used = File.Open(Path.Combine(world.Files, "WfHere", "First.roominfo"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        // Fires once, after 300 milliseconds, and frees the room. Open has to outlast that time
        // instead of starting the room afresh.
        using var end = new Timer(_ => used.Dispose(), null, 300, Timeout.Infinite);
        world.Open();
        Assert.Equal(saved, SharedWorld.Things());
    }

    /// <summary>A backup reads what all places share while the game is hidden and taken up again.</summary>
    [Fact]
    public void CommonRecordsThatAreInUseKeepNobodyFromTheirWorld()
    {
        world.Open();
        SharedWorld.Save();
        var saved = Play();
        // Save.json is out of reach in this block, yet the save still counts as made, since the
        // rooms could be written.
        using (File.Open(Path.Combine(world.Files, "Save.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            SharedWorld.Save();
            Assert.False(WFSharing.Instance.HasMissedSave);
            WFSharing.Instance.Load(this);
        }
        world.Open();
        Assert.Equal(saved, SharedWorld.Things());
    }

    /// <summary>It must not be written over either, so nothing is saved that day, and parents hear of it.</summary>
    [Fact]
    public void ARoomThatCanNeitherBeReadNorSetAsideDoesNotLetPlayBeginAnewForEver()
    {
        static void Furnish(SceneObject _) => SharedWorld.Put("lamp", 9, SharedWorld.Hierarchy("Second"), 105);

        world.Open("WfHere", Furnish);
        SharedWorld.Save();
        var room = Path.Combine(world.Files, "WfHere", "First.roominfo");
        File.WriteAllText(room, "damage");
        // A folder under the name for damaged rooms keeps the broken file from being moved there.
        Directory.CreateDirectory(room + ".damaged");

        var app = world.Open("WfHere", Furnish);
        var notes = new SceneObject("notes").Add<Notification>().values;
        app.game.gameStarted = true;
        app.game.Run(app.game.LoadData());
        app.stage.Wait(5);
        Scenes.All<WFDraggableObject>().Find(static thing => thing.Name == "lamp")!.WorldPositionX += 3;
        app.stage.Wait(5);
        // Beginning anew would have put the lamp back to 105. 105 + 3 shows that play simply went
        // on.
        Assert.Equal("lamp:108", SharedWorld.Things("Second"));
        Assert.Equal(["not-saved"], notes);
        SharedWorld.Save();
        Assert.Equal("damage", File.ReadAllText(room));
    }

    [Fact]
    public void WhileAnotherAppIsAtWorkNothingIsLostAndPlayGoesOn()
    {
        using var patience = new Patience(50);
        world.Open();
        var saved = Play();
        SharedWorld.Save();

        using (LockElsewhere())
        {
            world.Open();
            Assert.NotEqual(saved, SharedWorld.Things());
            // What the scene began with must not take the place of the world that could not be loaded.
            SharedWorld.Save();
        }
        // The lock is free by now, but the scene still holds what it began with. If that were
        // written here, the Load below could not bring saved back.
        SharedWorld.Save();
        WFSharing.Instance.Load(this);
        Assert.Equal(saved, SharedWorld.Things());

        saved = Play();
        var notes = new SceneObject("notes").Add<Notification>().values;
        using (LockElsewhere()) SharedWorld.Save();
        Assert.Equal(["not-saved"], notes);
        // Asking to quit gives the missed save another chance, and its success takes the note
        // away.
        World.AskToQuit();
        Assert.Empty(notes);
        world.Open();
        Assert.Equal(saved, SharedWorld.Things());
    }

    [Fact]
    public void AResetThatCannotBeDoneChangesNothing()
    {
        using var patience = new Patience(50);
        world.Open();
        var saved = Play();
        SharedWorld.Save();
        var rooms = WFSaveManager.Instance!.roomInformations;
        rooms.lastRoom = "Second";
        // The reset has to fail before it touches what is in memory, or lastRoom would no longer
        // fit the world on disk.
        using (LockElsewhere()) WFGameManager.Reset();
        Assert.Equal("Second", rooms.lastRoom);
        // The next start would greet a fresh world.
        Assert.False(Preferences.Has("RESET"));
        world.Open();
        Assert.Equal(saved, SharedWorld.Things());
    }

    [Fact]
    public void AResetThatFindsNoSpaceForgetsNobodyWhoWasSentAway()
    {
        using var disk = new FullDisk();
        var app = world.Open();
        var common = WFSaveManager.Instance!.commonData;
        common.sentAway.Add(new());
        SharedWorld.Save();
        // Makes the reset fail while it writes, so the records in memory must end up as before: no
        // reset noted, and the one entry still in sentAway.
        disk.Put(Path.Combine(world.Files, "Changes.list.new"));
        app.stage.Expect("No space left on device");
        app.stage.Expect("Error while deleting all datas");
        Assert.False(app.game.ResetGame());
        Assert.Equal((0, 1), (common.lastReset, common.sentAway.Count));
    }

    /// <summary>Has another process hold the lock until it is disposed of.</summary>
    Held LockElsewhere()
    {
        var path = Path.Combine(world.Files, "assetsData.lock");
        // The shell runs only once flock has the lock, so its echo is the sign that the lock is
        // taken, and ReadLine waits for it. The sleep ends the hold after 60 seconds if nobody
        // kills it.
        var holder = Process.Start(new ProcessStartInfo("flock", [path, "sh", "-c", "echo; exec sleep 60"]) { RedirectStandardOutput = true })!;
        holder.StandardOutput.ReadLine();
        return new(holder);
    }

    sealed record Held(Process Holder) : IDisposable
    {
        public void Dispose()
        {
            // The child of flock inherits the open lock file, so killing flock alone would leave
            // the lock held by the sleep.
            Holder.Kill(entireProcessTree: true);
            Holder.WaitForExit();
            Holder.Dispose();
        }
    }

    /// <summary>Cuts one file of a save or changes some of its bytes, again and again, and each time the rest of the world comes back.</summary>
    [Fact]
    public void ADamagedFileCostsNothingButItself()
    {
        world.Open("WfThere", static room => SharingTests.Person(room));
        SharedWorld.Save();
        world.Open("WfHere", Furnish);
        // Takes things away from where Furnish puts them. The cup begins at 100 + 3 and is saved
        // at 105, the plate at 100 + 6 and is saved at 108.
        foreach (var thing in SharedWorld.Hierarchy().AllBelow<WFDraggableObject>()) thing.WorldPositionX += 2;
        Ben().WorldPositionX = 208;
        WFUtilities.SetParent(Ben().Object, SharedWorld.Hierarchy("Second"));
        SharedWorld.Put("lamp", 9, SharedWorld.Hierarchy("Second"), 105);
        SharedWorld.Save();
        world.Close();

        var whole = Contents();
        var paths = whole.Where(static file => file.Value.Length > 0).Select(static file => file.Key).ToList();
        var random = new Random(7);
        for (var i = Stage.Tries(100, 1000); i > 0; i--)
        {
            var path = paths[i % paths.Count];
            var damaged = Damage(Convert.FromHexString(whole[path]), random);
            File.WriteAllBytes(path, damaged);
            // About one case in five gets a second day, which loads what was saved over the
            // damage.
            for (var days = random.Next(5) == 0 ? 2 : 1; days > 0; days--)
            {
                // Whatever is logged about it is allowed here.
                world.Open("WfHere", Furnish).stage.Expect("");
                // Some damage may go unnoticed by the log, so this gives the expectation an error
                // in any case.
                Log.Error("There is damage.");
                if (!path.EndsWith("First.roominfo")) Assert.Equal("cup:105 plate:108", Places("cup", "plate"));
                if (!path.EndsWith("Second.roominfo")) Assert.Equal("Ben:208 lamp:205", Places("Ben", "lamp"));
                // Play in WfHere must leave the files of WfThere byte for byte alone, and a
                // damaged one keeps its damage.
                foreach (var (other, bytes) in whole)
                    if (other.Contains("WfThere")) Assert.Equal(other == path ? Convert.ToHexString(damaged) : bytes, Convert.ToHexString(File.ReadAllBytes(other)));
                if (days > 1) SharedWorld.Save();
            }
            world.Close();
            // Builds the folder anew from whole, so that damage and later saves do not pile up
            // from one try to the next.
            Directory.Delete(world.Files, recursive: true);
            foreach (var (other, bytes) in whole)
            {
                Directory.CreateDirectory(Path.GetDirectoryName(other)!);
                File.WriteAllBytes(other, Convert.FromHexString(bytes));
            }
        }

        // A floor of a wrong size may catch things of other rooms.
        static string Places(params string[] names) => string.Join(" ", Scenes.All<WFDraggableObject>(inactiveToo: true)
            .Where(thing => names.Contains(thing.Name)).OrderBy(static thing => thing.Name).Select(static thing => $"{thing.Name}:{thing.WorldPositionX:0}"));

        static void Furnish(SceneObject room)
        {
            SharedWorld.Put("cup", 1, room, 3);
            SharedWorld.Put("plate", 2, room, 6);
            var ben = SharingTests.Person(room);
            ben.Name = "Ben";
            // Moves Ben's ids away from those that SharingTests.Person gives, which the person in
            // WfThere still has.
            foreach (var item in ben.Object.AllBelow<WFShareItem>()) item.shareInformations.staticObjectID += 10;
        }

        static WFDraggableObject Ben() => Scenes.All<WFDraggableObject>().Find(static thing => thing.Name == "Ben")!;
    }

    /// <summary>
    /// One time in three the file is cut: of 10 bytes, 0 to 9 remain. Otherwise 1 to 7 bytes of a
    /// copy are overwritten, where a place may be hit twice or get the value it had. The input must
    /// not be empty, as there would be no byte to overwrite; the caller picks only files with
    /// content.
    /// </summary>
    static byte[] Damage(byte[] bytes, Random random)
    {
        if (random.Next(3) == 0) return bytes[..random.Next(bytes.Length)];
        var damaged = bytes.ToArray();
        for (var count = random.Next(1, 8); count > 0; count--) damaged[random.Next(damaged.Length)] = (byte)random.Next(256);
        return damaged;
    }
}
