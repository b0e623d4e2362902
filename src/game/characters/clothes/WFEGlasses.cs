namespace Wrenfold.Extensions;

/// <summary>Glasses stay within reach while they are worn.</summary>
public sealed class WFEGlasses : WFEClothItem
{
    protected override ClothType OwnType => ClothType.GLASSES;

    /// <summary>They are flat: a finger would miss them on the floor. On a face they leave the mouth free.</summary>
    protected override Vector2? LooseGrowth => new(1, 2);

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        base.OnOverSocketRecieve(sender, socket);
        Physics.SetTouchable(true);
    }
}
