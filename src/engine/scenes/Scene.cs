namespace Wrenfold.Engine;

/// <summary>One loaded scene and the objects at its top.</summary>
public sealed class Scene(string name, int number)
{
    internal readonly List<Transform> Roots = [];

    public string Name => name;

    /// <summary>Its place in the list of scenes that the app was built with.</summary>
    public int Number => number;

    public ChildList Tops => new(Roots);
}
