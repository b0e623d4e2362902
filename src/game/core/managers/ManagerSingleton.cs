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
