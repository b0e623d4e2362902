namespace Wrenfold;

/// <summary>Glasses stay within reach while they are worn.</summary>
public sealed class WFEGlasses : WFEClothItem
{
    protected override void Created()
    {
        type = ClothType.GLASSES;
        base.Created();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        base.OnOverSocketRecieve(sender, socket);
        SetTouchable(true);
    }
}
