using System.Diagnostics;

namespace Wrenfold.Desktop;

/// <summary>Steps the world in real time while the window can be seen, and sends it to the background when it cannot.</summary>
sealed class Play(Window window, Turn turn, Options options, ProgramBefore? before)
{
    const double Frame = 1.0 / Clock.FramesASecond;

    /// <summary>When more than this was missed, the rest of the lost time is dropped.</summary>
    const int MostStepsAtOnce = 3;

    /// <summary>So many frames after the saved world came in, nobody holds what it replaced any more.</summary>
    const int LettingGo = 3;

    readonly Stopwatch clock = Stopwatch.StartNew();
    readonly IRound? round = options switch
    {
        { Walks: true } => new Walk(),
        { Draws: true, App: "home" } => new Drawing(),
        { Draws: true } => new Moments(options.App),
        { Travels: true } => new Trip(),
        _ => null,
    };
    double next;
    bool isShown, hasRoom, hasNewScene = true;
    int framesOfWorld;

    bool IsClosed => window.IsClosed || turn.IsOver;

    static bool AppEnded => Device.Facts is DesktopFacts { WantsToQuit: true };

    public void Run()
    {
        Window.BeforeScreenIsLost(Leave);
        Scenes.Opened += _ => hasNewScene = true;
        while (!IsClosed && !AppEnded && clock.Elapsed.TotalSeconds < options.Seconds)
        {
            if (window.IsAway != World.IsPaused) World.Pause(window.IsAway);
            if (window.IsAway)
            {
                window.TakeEvents(wait: 250);
                next = clock.Elapsed.TotalSeconds;
                continue;
            }
            var begin = Stopwatch.GetTimestamp();
            StepToNow();
            if (Device.Apps is DesktopApps { Next: { } place } apps)
            {
                if (IsFollowedBy(place)) break;
                apps.Stay();
            }
            window.Show();
            if (!hasRoom) Begin();
            else if (WFSharing.Instance.HasWorld)
            {
                if (framesOfWorld++ == LettingGo) GiveBack();
                round?.GoOn(Stopwatch.GetElapsedTime(begin));
            }
            if (hasRoom && options.Measures || round is { IsOver: true }) break;
            WaitForNext();
        }
        try
        {
            if (options.Picture != null) SavePicture(options.Picture);
        }
        finally
        {
            // Whatever became of the picture, the world is saved.
            Leave();
            World.End();
            Engine.Sounds.Output = null;
        }
    }

    static void Leave()
    {
        World.Pause(true);
        World.AskToQuit();
    }

    /// <summary>The last picture, the road to the next place, stays until that place has a window of its own.</summary>
    bool IsFollowedBy(Task<bool> place)
    {
        // Below it the next one takes its size unseen.
        window.IsOnTop = true;
        while (!place.IsCompleted && !IsClosed)
        {
            var size = Screen.Size;
            window.TakeEvents(wait: 15);
            if (Screen.Size != size) DrawAgain();
        }
        if (!place.IsCompleted || window.IsClosed || place.Result)
        {
            window.Hide();
            return true;
        }
        window.IsOnTop = false;
        World.Pause(true);
        World.Pause(false);
        return false;
    }

    void StepToNow()
    {
        var now = clock.Elapsed.TotalSeconds;
        var steps = Math.Clamp((int)((now - next) / Frame) + 1, 1, MostStepsAtOnce);
        next = Math.Max(next + steps * Frame, now);
        while (steps-- > 0)
        {
            // Buttons that belong elsewhere only hide at the end of a scene's first frame.
            if (steps == 0 && hasNewScene)
            {
                steps++;
                next += Frame;
            }
            hasNewScene = false;
            Cameras.SkipsWindow = steps > 0;
            World.Step();
        }
    }

    void WaitForNext()
    {
        do window.TakeEvents((int)Math.Max(0, (next - clock.Elapsed.TotalSeconds) * 1000));
        while (next - clock.Elapsed.TotalSeconds > 0.001);
    }

    static void SavePicture(string file)
    {
        // What the window showed is gone by now, and a scene that has just come in has drawn nothing yet.
        World.Step();
        File.WriteAllBytes(file, DrawTarget.Window.Capture().EncodePng());
    }

    /// <summary>Up to the one that shows a room, frames follow each other at once. What may take its time comes after it.</summary>
    void Begin()
    {
        if (!isShown) SayHowLong("first-picture");
        isShown = true;
        next = 0;
        hasRoom = WFCameraManager.Instance?.CurrentRoom != null;
        if (!hasRoom) return;
        if (before != null && !TakesPlaceOf(before))
        {
            // Who closes the window on the way has closed the game.
            window.Close();
            return;
        }
        SayHowLong("first-room");
        Engine.Sounds.Output = options.Sound != null ? new FileSoundOutput(options.Sound) : DeviceSoundOutput.Open();
        Prepare();
        NativeMemory.EndStart();
        next = clock.Elapsed.TotalSeconds;
    }

    bool TakesPlaceOf(ProgramBefore before)
    {
        if (before.Window is not { } state) return false;
        window.Appear(state);
        // The first picture may still have the size that the window had while it was hidden.
        DrawAgain();
        DrawAgain();
        before.TellSeen();
        return true;
    }

    /// <summary>The same moment, for a window of another size.</summary>
    void DrawAgain()
    {
        Cameras.Draw();
        window.Show();
    }

    /// <summary>
    /// What only the start and the load needed goes while the child takes in the first picture of the saved world. Any sooner, and
    /// the load would have to ask for new memory.
    /// </summary>
    void GiveBack()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        next = clock.Elapsed.TotalSeconds;
    }

    /// <summary>Where the processor draws, the first drawing into a picture, and the first of such a picture, take longer than a frame: a child's shall not.</summary>
    static void Prepare()
    {
        // Such a driver compiles anew for sizes that are no powers of two.
        var (paper, print) = (new DrawTarget(20, 20), new DrawTarget(20, 20));
        paper.Fill(new(0, 0, 20, 20), Color.White);
        print.Draw(paper, new Rect(0, 0, 8, 8));
        print.ReadPixel(0, 0);
        paper.RemoveNow();
        print.RemoveNow();
        Cameras.Prepare();
    }

    void SayHowLong(string what)
    {
        if (!options.Measures) return;
        var since = DateTime.Now - Process.GetCurrentProcess().StartTime;
        Console.WriteLine($"{what}: {since.TotalMilliseconds:0} ms");
    }
}
