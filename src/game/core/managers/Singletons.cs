namespace Wrenfold.Core;

/// <summary>A manager asset. It publishes itself when the game manager of a location wakes it, and stays until the next does.</summary>
public abstract class ManagerSingleton<T> : DataAsset, IManager where T : ManagerSingleton<T>
{
    static T? instance;

    public static T? Instance => instance.Live();

    public virtual void HandleAwake() => instance = this as T;
    public virtual void HandleLateUpdate() { }
    public virtual void HandleDisable() { }
    public virtual void HandleStart() { }
    public virtual void HandleUpdate() { }
}

/// <summary>A behaviour that stands once in a scene, hidden or not.</summary>
public abstract class SceneSingleton<T> : WFBehaviour where T : SceneSingleton<T>
{
    static T? instance;

    public static T? Instance => instance.Live() ?? (instance = WFUtilities.FindComponent<T>());

    protected override void Created()
    {
        if (instance.Live() == null) instance = this as T;
    }

    protected override void Removed() => instance = null;
}

/// <summary>A behaviour that outlives every scene. Each that comes takes the place of the one before.</summary>
public abstract class LastingSingleton<T> : Behaviour where T : LastingSingleton<T>
{
    public static T? Instance { get; private set; }

    protected override void Created()
    {
        Scenes.KeepAlive(Object);
        if (Instance.Live() is { } older) older.Object.Remove();
        Instance = this as T;
    }
}

/// <summary>A data asset that publishes itself when it is loaded.</summary>
public abstract class AssetSingleton<T> : DataAsset where T : AssetSingleton<T>
{
    static T? instance;

    public static T? Instance => instance.Live();

    protected override void SwitchedOn() => instance = this as T;
}

/// <summary>A behaviour that is searched for once and kept.</summary>
public class Singleton<T> : Behaviour where T : Behaviour
{
    static T? _instance;

    public static T? instance => _instance.Live() ?? (_instance = Scenes.First<T>());
}
