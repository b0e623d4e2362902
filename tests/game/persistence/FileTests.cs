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
        foreach (var path in new[] { "Root/v4/a", Path.Combine(folder, "v4/a"), At("../../a"), files.RootPath + "-other/a" })
            Assert.Equal("Using bad path", Assert.Throws<IOException>(() => files.CreateFile(path)).Message);
        Assert.Throws<InvalidOperationException>(() => new SimpleFileInterface(folder).BasePath);
    }

    [Fact]
    public void LinesEndInAnyOfThreeWays()
    {
        Given(("a", "one\r\n\r\ntwo\n"));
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
        mine.Lock();
        Assert.Equal("Cannot lock file", Assert.Throws<IOException>(others.Lock).Message);
        mine.Unlock();
        others.Lock();
        others.Dispose();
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
        Directory.CreateDirectory(Path.Combine(folder, "v4", "b.staged"));
        var staged = new FileInterfaceSandbox(files);
        staged.WriteAllText(At("a"), "new");
        staged.WriteAllText(At("b"), "new");
        Assert.ThrowsAny<Exception>(staged.Finish);
        Assert.Equal("a=1 b=2", World());
    }

    /// <summary>Stops at every single change of a commit, as a power cut would, and looks at what the next one finds.</summary>
    [Fact]
    public void ACommitThatStopsAnywhereIsOldOrNew()
    {
        var seen = new HashSet<string>();
        for (var steps = 0; seen.Count < 2 || steps < 20; steps++)
        {
            Given(("a", "old"), ("b", "old"), ("c", "old"));
            var staged = new FileInterfaceSandbox(new FailingFiles(files, steps));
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
            FileInterfaceSandbox.FinishInterrupted(files);
            foreach (var rest in files.GetFiles(files.BasePath).Where(path => path.EndsWith(".staged") || path.EndsWith(".new"))) files.DeleteFile(rest);
            Assert.Contains(World(), new[] { "a=old b=old c=old", "a=new c=new" });
            seen.Add(World());
        }
    }

    /// <summary>Lets so many changes through and none after them.</summary>
    sealed class FailingFiles(IFileInterface files, int steps) : IFileInterface
    {
        int left = steps;

        IFileInterface Change => left-- > 0 ? files : throw new IOException("The power is gone.");

        public string BasePath => files.BasePath;
        public string RootPath => files.RootPath;
        public void Initialize(string version) => files.Initialize(version);
        public Stream CreateFile(string path) => Change.CreateFile(path);
        public ILockFile CreateLockFile(string path) => files.CreateLockFile(path);
        public Stream OpenFile(string path) => Change.OpenFile(path);
        public Stream OpenFileReadOnly(string path) => files.OpenFileReadOnly(path);
        public void DeleteFile(string path) => Change.DeleteFile(path);
        public void MoveFile(string path, string newPath) => Change.MoveFile(path, newPath);
        public bool FileExists(string path) => files.FileExists(path);
        public void CreateDirectory(string path) => Change.CreateDirectory(path);
        public void DeleteDirectory(string path) => Change.DeleteDirectory(path);
        public bool DirectoryExists(string path) => files.DirectoryExists(path);
        public IReadOnlyList<string> GetFiles(string path, string? filter, SearchOption depth) => files.GetFiles(path, filter, depth);
        public IReadOnlyList<string> GetDirectories(string path, string? filter, SearchOption depth) => files.GetDirectories(path, filter, depth);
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
            ActionQueueRunner.Add(() => ran.Add(2));
        }));
        other.Start();
        other.Join();
        AppFileInterface.FileInterface = files;
        AppFileInterface.FileInterface = files;
        Assert.Empty(changed);
        stage.Frames(1);
        AppFileInterface.FileInterfaceChanged -= changed.Add;
        Assert.Equal([1, 2], ran);
        Assert.Equal([files], changed);
    }
}
