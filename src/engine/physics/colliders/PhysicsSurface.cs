namespace Wrenfold.Engine;

/// <summary>How rough and how springy the colliders are that share it.</summary>
public sealed class PhysicsSurface : DataAsset
{
    public float Bounciness;
    public float Friction = 0.4f;
}
