namespace Wrenfold.Custom.FireStation;

/// <summary>The places behind the glass of a vending machine: what lights each of them, and the ring around it.</summary>
public sealed class WFCVendingObject : WFBehaviour
{
    static readonly int cutoff = Properties.Number("_Cutoff");

    public int id, col;
    public SpriteDisplay[] obj = [], rings = [];
    public Vector2[] startPos = [];

    public void Setup(Material material, Vector2[] positions)
    {
        for (var i = 0; i < rings.Length; i++)
        {
            rings[i].SharedMaterial = material;
            Wipe(rings[i], 0);
            if (i < startPos.Length && i < positions.Length) startPos[i] = positions[i];
        }
    }

    /// <summary>Shows the first so many places.</summary>
    public void SetElements(int count)
    {
        for (var i = 0; i < obj.Length; i++)
        {
            obj[i].Object.Active = rings[i].Object.Active = i < count;
            Wipe(rings[i], 0);
        }
    }

    /// <param name="share">How much of the ring is gone, from 0 to 1.</param>
    internal static void Wipe(SpriteDisplay? ring, float share) => ring.Live()?.Own.Set(cutoff, Math.Clamp(share, 0, 1));
}
