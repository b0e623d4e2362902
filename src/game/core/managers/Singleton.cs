namespace Wrenfold.Core;

/// <summary>A behaviour that is searched for once and kept.</summary>
public class Singleton<T> : Behaviour where T : Behaviour
{
    static T? _instance;

    public static T? instance => _instance.Live() ?? (_instance = Scenes.First<T>());
}
