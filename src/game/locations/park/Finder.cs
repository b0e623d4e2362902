namespace Wrenfold.Custom;

/// <summary>Looks through the active scene, also at what is hidden, in the order of the hierarchy.</summary>
public static class Finder
{
    public static SceneObject[] GetRootObjects()
    {
        var tops = new List<SceneObject>();
        foreach (var top in Scenes.Active.Tops) tops.Add(top.Object);
        return [.. tops];
    }

    public static T[] FindObjectsOfType<T>() where T : Component
    {
        var found = new List<T>();
        Scenes.All(Scenes.Active, found, inactiveToo: true);
        return [.. found];
    }

    public static T? FindByName<T>(string name) where T : Component => Array.Find(FindObjectsOfType<T>(), one => one.Object.Name == name);
}
