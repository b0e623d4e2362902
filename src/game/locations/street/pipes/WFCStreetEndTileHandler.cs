namespace Wrenfold.Custom.Street;

/// <summary>Grows where the water comes to its end.</summary>
public sealed class WFCStreetEndTileHandler : WFBehaviour
{
    public float size = 1;

    /// <summary>Upright, however its pipe was turned.</summary>
    public void ScaleUp()
    {
        Transform.Angles = Vector3.Zero;
        Glide.Scale(this, Object, new(size));
    }

    public void ScaleDown()
    {
        Glide.Stop(this);
        Scale = Vector2.Zero;
    }
}
