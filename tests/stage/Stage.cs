using System.Diagnostics;

namespace Wrenfold.Engine;

/// <summary>
/// A world for one test: it starts from nothing, runs as fast as it can and ends with the test.
/// A failure in the log fails the test, unless the test said that it would come.
/// </summary>
public sealed class Stage : IDisposable
{
    readonly List<LogEntry> failures = [];
    readonly List<string> expected = [];
    readonly SynchronizationContext? before = SynchronizationContext.Current;
    readonly string files = Directory.CreateTempSubdirectory("wrenfold-").FullName;

    public Stage(int seed = 1)
    {
        World.End();
        Folders.Use(files, "wrenfold");
        Chance.Seed(seed);
        MainThread.Claim();
        Resources.CollectAtOnce = false;
        Log.Written += Note;
    }

    /// <summary>Failures with this text are part of the test. One has to come.</summary>
    public void Expect(string text) => expected.Add(text);

    /// <summary>Whether a failure with this text has come by now.</summary>
    public bool HasSeen(string text)
    {
        lock (failures) return failures.Exists(failure => failure.ToString().Contains(text));
    }

    /// <summary>How often a test tries its luck: a few times as a rule, many times with ./test --long.</summary>
    public static int Tries(int few, int many) => Environment.GetEnvironmentVariable("TEST_LONG") == null ? few : many;

    public Finger Finger(int id = 0) => new(this, id);

    /// <summary>Down and up again.</summary>
    public void Press(Key key)
    {
        Input.Feed(key, true);
        Frames(2);
        Input.Feed(key, false);
    }

    public void Frames(int count)
    {
        // Once more: around a test the runner puts a context of its own, and waits forever for what was begun in it and never ended.
        MainThread.Claim();
        for (var i = 0; i < count; i++) World.Step();
    }

    public void Wait(float seconds) => Frames((int)MathF.Ceiling(seconds * Clock.FramesASecond - 0.01f));

    /// <summary>Lets time pass until something is so; fails when it takes too long.</summary>
    public void WaitUntil(Func<bool> isSo, float atMost = 10)
    {
        for (var frames = (int)(atMost * Clock.FramesASecond); frames > 0 && !isSo(); frames--) Frames(1);
        if (!isSo()) throw new StageFailure($"It was not so after {atMost} s.");
    }

    /// <summary>The same for what happens outside the game, on a disk, in a thread or another process. On a busy machine that takes its time.</summary>
    public void WaitOutside(Func<bool> isSo)
    {
        const int patience = 30;
        for (var begin = Stopwatch.GetTimestamp(); !isSo(); Thread.Sleep(5))
        {
            if (Stopwatch.GetElapsedTime(begin).TotalSeconds > patience) throw new StageFailure($"It was not so after {patience} real seconds.");
            Frames(1);
        }
    }

    public void Dispose()
    {
        World.End();
        // What the test runner awaits from here on would else go on in a world that has ended: never.
        SynchronizationContext.SetSynchronizationContext(before);
        Directory.Delete(files, recursive: true);
        Log.Written -= Note;
        var missing = expected.Where(text => !failures.Exists(failure => failure.ToString().Contains(text))).ToList();
        if (missing.Count > 0) throw new StageFailure("Expected in the log: " + string.Join("; ", missing));
        failures.RemoveAll(failure => expected.Exists(failure.ToString().Contains));
        if (failures.Count > 0) throw new StageFailure(string.Join(Environment.NewLine, failures));
    }

    void Note(LogEntry entry)
    {
        if (!entry.IsFailure) return;
        lock (failures) failures.Add(entry);
    }
}

public sealed class StageFailure(string message) : Exception(message);
