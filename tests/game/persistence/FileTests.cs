/*
 * Checks file access from single reads up to saves that are interrupted, and the queue that runs
 * actions once a frame. A save is staged in a FileInterfaceSandbox and takes effect with Finish;
 * what could not be completed is recorded, and a ChangeList carries it out later. FailingFiles
 * refuses chosen changes to bring such states about. Most results are compared as one line from
 * World, which lists every file below the base path, so forgotten helper files fail a test too.
 */
namespace Wrenfold.Tests;

public sealed class FileTests : IDisposable
{
    readonly Stage stage = new();
    readonly string folder = Directory.CreateTempSubdirectory("wrenfold-files-").FullName;
    readonly SimpleFileInterface files;

    public FileTests()
    {
        files = new(folder);
        files.Initialize("v4");
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    string At(string name) => Path.Combine(files.BasePath, name);

    void Given(params (string Name, string Text)[] all)
    {
        foreach (var (name, text) in all) files.WriteAllText(At(name), text);
    }

    /// <summary>All files with what is in them, as one line.</summary>
    string World() => string.Join(" ", files.GetFiles(files.BasePath, null, SearchOption.AllDirectories)
        .Select(path => Path.GetRelativePath(files.BasePath, path) + "=" + files.ReadAllText(path)));

    [Fact]
    public void OnlyPathsOfTheOwnRootAreTouched()
    {
        // Paths must be built from the interface's own root. Refused are a relative path, the real
        // path on disk, one that climbs out of the root, and one that merely begins with the same
        // letters as the root.
        foreach (var path in new[] { "Root/v4/a", Path.Combine(folder, "v4/a"), At("../../a"), files.RootPath + "-other/a" })
            Assert.Equal("Using bad path", Assert.Throws<IOException>(() => files.CreateFile(path)).Message);
        Assert.Throws<InvalidOperationException>(() => new SimpleFileInterface(folder).BasePath);
    }

    [Fact]
    public void LinesEndInAnyOfThreeWays()
    {
        Given(("a", "one\r\n\r\ntwo\n"));
        // A carriage return with a line feed counts as one ending, and the ending after "two"
        // yields a last empty line. Writing puts a line feed between lines and none after the
        // last.
        Assert.Equal(["one", "", "two", ""], files.ReadAllLines(At("a")));
        files.WriteAllLines(At("a"), ["x", "y"]);
        Assert.Equal("x\ny", files.ReadAllText(At("a")));
    }

    [Fact]
    public void ALockHasOneHolder()
    {
        using var mine = files.CreateLockFile(At("lock"));
        var others = files.CreateLockFile(At("lock"));
        mine.Lock();
        // Locking again by the holder is allowed and is not counted: the single Unlock below frees
        // the file for the other.
        mine.Lock();
        Assert.Equal("Cannot lock file", Assert.Throws<IOException>(others.Lock).Message);
        mine.Unlock();
        others.Lock();
        others.Dispose();
        // Disposing the other lock also released it, otherwise this would throw.
        mine.Lock();
        Assert.Throws<ObjectDisposedException>(others.Lock);
        Assert.StartsWith("Failed to open file! ", Assert.Throws<IOException>(() => files.CreateLockFile(At("missing/lock"))).Message);
    }

    [Fact]
    public void AStagedSaveShowsToItselfAloneUntilItIsFinished()
    {
        Given(("old", "1"), ("gone", "2"), ("again", "3"));
        var before = World();
        var staged = new FileInterfaceSandbox(files);
        staged.WriteAllText(At("old"), "new");
        staged.DeleteFile(At("gone"));
        staged.DeleteFile(At("again"));
        staged.CreateDirectory(At("sub"));
        staged.WriteAllText(At("sub/file"), "4");
        Assert.False(staged.FileExists(At("gone")));
        Assert.Throws<FileNotFoundException>(() => staged.OpenFile(At("gone")));
        // Writing a path after deleting it in the same save cancels the deletion.
        staged.WriteAllText(At("again"), "5");
        Assert.Equal("new", staged.ReadAllText(At("old")));
        Assert.Equal([At("again"), At("old")], staged.GetFiles(files.BasePath).Order());
        Assert.Equal([At("sub")], staged.GetDirectories(files.BasePath));
        Assert.Equal(before, World());

        staged.Finish();
        Assert.Equal("again=5 old=new sub/file=4", World());
    }

    [Fact]
    public void WhatCannotBeWrittenLeavesTheOldFiles()
    {
        Given(("a", "1"), ("b", "2"));
        // A folder sits where the staged text of "b" has to go, so Finish fails after "a" could
        // already be staged. World shows that "a" is unchanged and that no staged file of it
        // remains.
        Directory.CreateDirectory(Path.Combine(folder, "v4", "b.staged"));
        var staged = new FileInterfaceSandbox(files);
        staged.WriteAllText(At("a"), "new");
        staged.WriteAllText(At("b"), "new");
        Assert.ThrowsAny<Exception>(staged.Finish);
        Assert.Equal("a=1 b=2", World());
    }

    /// <summary>Stops at every single change of a commit, as a power cut would, and looks at what the next one finds.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACommitThatStopsAnywhereIsOldOrNew(bool isHeldBefore)
    {
        using var patience = new Patience(0);
        var seen = new HashSet<string>();
        // Each round permits one more change than the last, starting with none. It goes on for at
        // least 20 rounds and until both outcomes have been seen, so an endless loop means that
        // one of them never occurs.
        for (var steps = 0; seen.Count < 2 || steps < 20; steps++)
        {
            var left = steps;
            Given(("a", "old"), ("b", "old"), ("c", "old"));
            // Once the permitted changes are used up, every further one is refused: with steps = 2
            // the first two pass and the third throws.
            var folder = new FailingFiles(files, _ => left-- <= 0);
            var staged = new FileInterfaceSandbox(folder);
            if (isHeldBefore)
            {
                Given(("a", "older"), ("c", "older"));
                // An earlier save is left unfinished, with "a" and "c" held. The new save then
                // starts from the view that CarryOut returns, while both are still held. The outer
                // FailingFiles refuses them before the inner one is asked, so those refusals use
                // up none of the steps.
                Save(new FailingFiles(files, path => path == At("a") || path == At("c")), ("a", "old"), ("c", "old"));
                staged = new(new ChangeList(new FailingFiles(folder, path => path == At("a") || path == At("c"))).CarryOut());
            }
            staged.WriteAllText(At("a"), "new");
            staged.DeleteFile(At("b"));
            staged.WriteAllText(At("c"), "new");
            try
            {
                staged.Finish();
            }
            catch (IOException)
            {
            }
            // Plays the next start, with nothing refused any more. It must either complete the
            // save or leave the old state, never a mixture.
            new ChangeList(files).CarryOut();
            // Staged files of a save that did not count may remain; they are cleared so that World
            // compares only the real files.
            foreach (var rest in files.GetFiles(files.BasePath).Where(path => path.EndsWith(".staged") || path.EndsWith(".new"))) files.DeleteFile(rest);
            Assert.Contains(World(), new[] { "a=old b=old c=old", "a=new c=new" });
            seen.Add(World());
        }
    }

    /// <summary>
    /// Makes one save of all changes, a null text meaning deletion. The returned interface shows
    /// the new contents even where files were held, so callers go on with it instead of the folder
    /// they passed in.
    /// </summary>
    static IFileInterface Save(IFileInterface folder, params (string Name, string? Text)[] changes)
    {
        var staged = new FileInterfaceSandbox(folder);
        foreach (var (name, text) in changes)
            if (text == null) staged.DeleteFile(Path.Combine(folder.BasePath, name));
            else staged.WriteAllText(Path.Combine(folder.BasePath, name), text);
        return staged.Finish();
    }

    [Fact]
    public void AVirusScannerThatReadsAFileForAMomentIsWaitedFor()
    {
        Given(("a", "old"), ("b", "old"), ("c", "old"));
        var scans = 0;
        // The counter rises only for "a" and "c", because && stops at other paths. Together they
        // are refused nine times, and Save must keep trying until the tenth succeeds.
        Save(new FailingFiles(files, path => (path == At("a") || path == At("c")) && scans++ < 9), ("a", "new"), ("b", "new"), ("c", null));
        Assert.Equal("a=new b=new", World());
    }

    /// <summary>However many saves come meanwhile, each is all there at once, and none that is older ever comes back.</summary>
    [Fact]
    public void AFileThatIsHeldForLongLosesNothing()
    {
        using var patience = new Patience(30);
        Given(("a", "0"), ("b", "0"), ("gone", "0"));
        var isHeld = true;
        IFileInterface folder = new FailingFiles(files, path => isHeld && (path == At("a") || path == At("gone") || path == At("new")));
        // Reads through the variable as it is at the time of the call, so it follows each new
        // folder assigned below.
        string Seen() => string.Join(" ", folder.GetFiles(folder.BasePath).Select(path => Path.GetFileName(path) + "=" + folder.ReadAllText(path)));

        folder = Save(folder, ("a", "1"), ("b", "1"), ("gone", null), ("new", "1"));
        // On the disk "a" and "gone" are still unchanged; the returned view alone shows the save
        // as complete.
        Assert.Equal("a=1 b=1 new=1", Seen());
        for (var day = 2; day < 6; day++)
        {
            // Each day opens anew on what the day before left pending, then saves over it. The
            // older pending text must not win.
            folder = new ChangeList(folder).CarryOut();
            folder = Save(folder, ("a", $"{day}"), ("b", $"{day}"));
            Assert.Equal($"a={day} b={day} new=1", Seen());
        }
        // Whoever writes without a save.
        folder.WriteAllText(At("a"), "6");
        Assert.Equal("a=6 b=5 new=1", Seen());
        isHeld = false;
        folder = new ChangeList(folder).CarryOut();
        // Checked on the plain files: once nothing is held, the pending texts are in place and
        // neither staged files nor the list remain.
        Assert.Equal("a=6 b=5 new=1", World());
        folder.WriteAllText(At("a"), "7");
        // There is nothing left to carry out, so this must not bring back the 6 over the later 7.
        new ChangeList(folder).CarryOut();
        Assert.Equal("a=7 b=5 new=1", World());
    }

    /// <summary>The new files are all there, whatever the list says.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("1\n-/v4/c\n-/v4/a\n")]
    public void ADamagedListOfChangesCostsNoFile(string damage)
    {
        using var patience = new Patience(0);
        Given(("a", "old"), ("b", "old"), ("c", "old"), ("d", "old"));
        Given(("d.staged", "of a save that never counted"));
        // Refuses every path as long as that of "a", which covers all files with one letter.
        // Longer names such as the list and the staged files pass, so the save counts but none of
        // its changes reaches its place.
        Save(new FailingFiles(files, path => path.Length == At("a").Length), ("a", "new"), ("b", "new"), ("c", null));
        File.WriteAllText(Path.Combine(folder, "v4", "Changes.list"), damage);
        new ChangeList(files).CarryOut();
        // New texts are put in place even if the list does not name them, while deletions from a
        // damaged list are not obeyed: "c" stays, and "a" is not removed. The staged "d" is not
        // mistaken for a new file.
        Assert.Equal("a=new b=new c=old d=old", World());
    }

    [Fact]
    public void AQueuedActionThatFailsLeavesTheRestForTheNextFrame()
    {
        ActionQueueRunner.CheckInstance();
        var ran = 0;
        stage.Expect("I fail");
        ActionQueueRunner.Add(static () => throw new InvalidOperationException("I fail"));
        ActionQueueRunner.Add(() => ran++);
        stage.Frames(1);
        // The failure ends the queue's work for this frame; the second action is kept and runs in
        // the next.
        Assert.Equal(0, ran);
        stage.Frames(1);
        Assert.Equal(1, ran);
    }

    [Fact]
    public void QueuedActionsRunInTheirOrderInOneFrame()
    {
        ActionQueueRunner.CheckInstance();
        var ran = new List<int>();
        var changed = new List<IFileInterface>();
        AppFileInterface.FileInterfaceChanged += changed.Add;
        var other = new Thread(() => ActionQueueRunner.Add(() =>
        {
            ran.Add(1);
            // Added while the queue is running, yet it must still run in the same frame, after the
            // first.
            ActionQueueRunner.Add(() => ran.Add(2));
        }));
        other.Start();
        other.Join();
        AppFileInterface.FileInterface = files;
        AppFileInterface.FileInterface = files;
        // Setting the interface does not raise the event at once. It comes with the next frame,
        // and only once although the same interface was set twice.
        Assert.Empty(changed);
        stage.Frames(1);
        // The event is static and would otherwise keep calling this list in later tests.
        AppFileInterface.FileInterfaceChanged -= changed.Add;
        Assert.Equal([1, 2], ran);
        Assert.Equal([files], changed);
    }
}
