namespace CrossPromo;

/// <summary>Tells those that are no part of a scene when the app goes to the background, and when it comes back.</summary>
public sealed class CrosspromoEvents : Behaviour
{
    static CrosspromoEvents? instance;

    event Action<bool>? ApplicationPause;

    public static CrosspromoEvents? Instance => instance.Live();

    public static void AddApplicationPauseListener(Action<bool> handler)
    {
        if (Instance == null)
        {
            var holder = new SceneObject(nameof(CrosspromoEvents));
            Scenes.KeepAlive(holder);
            instance = holder.Add<CrosspromoEvents>();
        }
        instance!.ApplicationPause += handler;
    }

    public static void RemoveApplicationPauseListener(Action<bool> handler)
    {
        if (Instance is { } relay) relay.ApplicationPause -= handler;
    }

    protected override void AppPaused(bool paused) => ApplicationPause?.Invoke(paused);
}
