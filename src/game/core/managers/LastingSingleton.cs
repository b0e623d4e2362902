namespace Wrenfold.Core;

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
