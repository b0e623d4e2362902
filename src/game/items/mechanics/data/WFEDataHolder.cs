namespace Wrenfold.Extensions;

/// <summary>Values that content notes on a thing for whoever has to tell it from others.</summary>
public sealed class WFEDataHolder : Behaviour
{
    public bool bools;
    public bool[] boolsArray = [];
    public int ints;
    public float floats;
    public string strings = "";
    public Color colors;
    public SceneObject[] gameObjectsArray = [];
}
