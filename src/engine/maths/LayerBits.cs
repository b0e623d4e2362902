namespace Wrenfold.Engine;

/// <summary>A choice among the 32 layers.</summary>
public record struct LayerBits(int Mask)
{
    public int Mask = Mask;

    public static LayerBits All => new(-1);

    public readonly bool Contains(int layer) => (Mask & 1 << layer) != 0;

    public static implicit operator int(LayerBits layers) => layers.Mask;
    public static implicit operator LayerBits(int mask) => new(mask);
}
