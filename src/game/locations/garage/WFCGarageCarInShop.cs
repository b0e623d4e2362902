namespace Wrenfold.Extensions;

/// <summary>A car of the showroom.</summary>
public sealed class WFCGarageCarInShop : WFBehaviour
{
    /// <summary>What the child gets.</summary>
    public RObject realCar = new();

    /// <summary>Its picture that drives out, and that on the screen.</summary>
    public SceneObject? carPreview, carOnScreen;
}
