namespace Wrenfold.Engine;

/// <summary>The one world of this process. The window steps it in real time, tests as fast as they can.</summary>
public static class World
{
    const int PhysicsStepsAFrame = 2;

    /// <summary>Raised when the world ends, for static state that would outlive it.</summary>
    public static event Action? Ended;

    public static bool IsPaused { get; private set; }

    /// <summary>Advances everything by one frame. What reads what decides the order.</summary>
    public static void Step()
    {
        Clock.Advance();
        MainThread.Run();
        Input.Step();
        LifeCycle.RunStarts();
        for (var i = 0; i < PhysicsStepsAFrame && Clock.Scale > 0; i++)
        {
            LifeCycle.RunPhysicsSteps();
            Physics.Step();
            Routines.RunPhysicsStep();
        }
        // Before the frame steps, since a finger that holds a thing wins over its glide,
        // and before waits resume, since a wait as long as a glide must find it finished.
        Tweens.Step();
        // The world asks what lies on elements before it looks at a finger.
        Interface.Step();
        LifeCycle.RunFrames();
        DelayedCalls.Run();
        Routines.RunFrame();
        TaggedRoutines.RunFrame();
        ContentMachines.Step();
        Animators.Step();
        LifeCycle.RunLateFrames();
        TaggedRoutines.RunLate();
        Sounds.Step();
        Particles.Step();
        Cameras.Draw();
        Routines.RunEndOfFrame();
        Removals.Run();
        Scenes.RunOrders();
    }

    /// <summary>Tells everybody that the app went to the background, or came back. No frame runs in between.</summary>
    public static void Pause(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        Sounds.Pause(paused);
        Tell(behaviour => behaviour.AppPaused(paused));
        if (!paused) return;
        Input.LetGo();
        Preferences.Save();
    }

    public static void Focus(bool focused) => Tell(behaviour => behaviour.AppFocused(focused));

    public static void AskToQuit() => Tell(behaviour => behaviour.QuitRequested());

    /// <summary>Ends the world, so that the next one starts from nothing.</summary>
    public static void End()
    {
        Scenes.Reset();
        Resources.Reset();
        Preferences.Save();
        Routines.Reset();
        DelayedCalls.Reset();
        Tweens.Reset();
        Particles.Reset();
        TaggedRoutines.StopAll();
        Removals.Reset();
        MainThread.Reset();
        Input.Reset();
        Interface.Reset();
        LifeCycle.Reset();
        Physics.Reset();
        Sounds.Reset();
        Clock.Reset();
        WebRequest.AnswerFrom(null);
        Device.Reset();
        IsPaused = false;
        Ended?.Invoke();
    }

    static void Tell(Action<Behaviour> notice)
    {
        foreach (var behaviour in Scenes.All<Behaviour>())
        {
            if (behaviour.IsRemoved) continue;
            try
            {
                notice(behaviour);
            }
            catch (Exception error)
            {
                Log.Exception(error, behaviour);
            }
        }
    }
}
