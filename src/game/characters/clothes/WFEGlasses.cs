namespace Wrenfold.Extensions;

/// <summary>Glasses stay within reach while they are worn.</summary>
public sealed class WFEGlasses : WFEClothItem
{
    protected override ClothType OwnType => ClothType.GLASSES;

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        base.OnOverSocketRecieve(sender, socket);
        Physics.SetTouchable(true);
    }
}
