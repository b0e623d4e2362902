namespace Wrenfold.Custom;

/// <summary>Materials are alike when they paint with the same shader.</summary>
public sealed class MaterialComparer : IEqualityComparer<Material>
{
    public bool Equals(Material? one, Material? other) => ReferenceEquals(one?.Shader, other?.Shader);

    public int GetHashCode(Material material) => material.GetHashCode();
}
