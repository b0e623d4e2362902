namespace Wrenfold.Core;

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
