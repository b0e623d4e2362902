/*
 * Times a round trip of scene objects through a binary file, from buttons drawn in Frame or by
 * direct calls to Serialize and Deserialize. Both do their work inside WithDatabase, which swaps
 * in this class's own file interface, locks the asset database and loads its changes, then puts
 * everything back. Created must have run before, as it makes the interface and the database.
 */
using System.Diagnostics;

namespace Wrenfold.Harness;

/// <summary>How long things take into a file and back. It has files of its own, far from the saved world.</summary>
public sealed class SerializeSceneObjectTest : Behaviour
{
    const int BufferSize = 2048;
    /// <summary>Beside the list of pages, which leads on from here.</summary>
    const float Left = 140;
    const float Width = 600, Height = 200;

    public List<SceneObject> targets = [];
    [Stored] string _outputFile = "objects.bin";

    readonly WorldSerializer serializer = new();
    RuntimeAssetDatabase? assetDatabase;
    IFileInterface? own;

    string OutputPath => Path.Combine(Folders.Own, _outputFile);

    protected override void Created()
    {
        Log.Info(OutputPath);
        own = new SimpleFileInterface(Folders.Own);
        own.Initialize("serializer");
        assetDatabase = new($"{own.BasePath}/data.bin", $"{own.BasePath}/data.lock");
    }

    protected override void Frame()
    {
        if (TestButtons.Show(new(Left, 0, Width, Height), "Serialize")) MeasureTime(Serialize, "Serialize ");
        if (TestButtons.Show(new(Left, Height, Width, Height), "Deserialize")) MeasureTime(() => Deserialize(), "Deserialize ");
        // The file is looked for first, so the button shows only while there is something to
        // delete. It sits third in the column, at y 400.
        if (File.Exists(OutputPath) && TestButtons.Show(new(Left, 2 * Height, Width, Height), "Delete save file")) File.Delete(OutputPath);
    }

    public static long MeasureTime(Action action, string text)
    {
        var watch = Stopwatch.StartNew();
        action();
        Log.Info($"{text}  Elapsed miliseconds: {watch.ElapsedMilliseconds}");
        // The log has milliseconds, but the caller gets raw Stopwatch ticks, whose length depends
        // on Stopwatch.Frequency.
        return watch.ElapsedTicks;
    }

    public void Serialize() => WithDatabase(() =>
    {
        var watch = Stopwatch.StartNew();
        using (var file = File.Create(OutputPath))
        {
            var output = new SerializerOutput(BufferSize, file);
            // Targets removed since they were listed are left out, so the file may hold fewer
            // objects than targets.
            serializer.Writer.WriteObjects(output, assetDatabase!, [.. targets.Where(static one => !one.IsRemoved)]);
            // Has to come before the using block closes the file, or what is still buffered could
            // not be written.
            output.Flush();
        }
        Log.Info($"Serialized in:{watch.ElapsedMilliseconds}");
    });

    /// <summary>Answers with what it has made out of the file.</summary>
    public SceneObject?[] Deserialize()
    {
        SceneObject?[] made = [];
        // The result comes out through the captured variable; it stays an empty array when there
        // is no file or the lock is not gained.
        if (File.Exists(OutputPath)) WithDatabase(() => made = Load());
        else Log.Error("Nothing to load!");
        return made;
    }

    SceneObject?[] Load()
    {
        Resources.UnloadUnused();
        assetDatabase!.CleanCacheData();
        var watch = Stopwatch.StartNew();
        using var file = File.OpenRead(OutputPath);
        var input = new SerializerInput(BufferSize, file);
        SceneObject?[] made = [];
        SpriteSerializer.IntoAtlasses(() => made = serializer.Reader.LoadObjects(input, assetDatabase));
        input.FinishRead();
        Log.Info($"Deserialized in:{watch.ElapsedMilliseconds}");
        return made;
    }

    /// <summary>The database is open no longer than somebody works with it.</summary>
    void WithDatabase(Action work)
    {
        // Kept so that the finally block can stage it again, even when work throws or the lock is
        // refused.
        var shared = AppFileInterface.FileInterface;
        AppFileInterface.Stage(own!);
        try
        {
            if (!assetDatabase!.TryLockDatabaseFile()) return;
            assetDatabase.LoadChanges();
            work();
        }
        finally
        {
            assetDatabase!.UnlockDatabaseFile();
            AppFileInterface.Stage(shared);
        }
    }
}
