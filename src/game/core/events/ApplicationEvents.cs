/*
 * Creates its own object on first use and passes the engine's pause signal on to two ordered
 * lists, where a handler can stop those after it.
 */
namespace Wrenfold.Core;

/// <summary>The app going to the background and coming back, told in order. It outlives every scene.</summary>
public sealed class ApplicationEvents : Behaviour
{
    static ApplicationEvents? instance;
    bool _started;

    public OrderedAction Pause { get; } = new();
    public OrderedAction Unpause { get; } = new();

    /// <summary>
    /// Asks without creating the object, which reading Instance would do.
    /// </summary>
    public static bool Exists => instance.Live() != null;

    public static ApplicationEvents Instance
    {
        get
        {
            if (instance.Live() is { } living) return living;
            var home = new SceneObject("ApplicationEvents");
            Scenes.KeepAlive(home);
            return instance = home.Add<ApplicationEvents>();
        }
    }

    protected override void Started() => _started = true;

    protected override void AppPaused(bool paused)
    {
        // A pause reported before Started has run reaches no handler.
        if (!_started) return;
        if (paused) Pause.Invoke();
        else Unpause.Invoke();
    }
}
