namespace Wrenfold.Extensions;

/// <summary>A shop dummy: it is dressed like a person and stands still.</summary>
public sealed class WFECharacterMannequin : WFBehaviour
{
    public CharacterBodyType bodyType;

    /// <summary>Its pose.</summary>
    public WFEClothing.ClothStateType outfitState;
    public WFECharacterController.CharacterSocketData socketData = new();
    public WFECharacterController.CharacterVisualData visualData = new();

    protected override void Created()
    {
        WFECharacterDataHolder.Instance?.GetData(this);
        foreach (var hand in socketData.Hands) TwoInHand.In(this, hand);
    }

    public void HideWig() => socketData.ShowWig(false);

    public void ShowWig() => socketData.ShowWig(true);

    /// <summary>Brings hair, wig, hat and mask into order. What is not given is what is worn.</summary>
    public void SortHatAndMask(WFEHat? hat, WFEMask? mask, WFEWig? wig)
    {
        (hat, mask, wig) = socketData.HeadWear(hat, mask, wig);
        socketData.SortHead(hat, mask);
        visualData.SortHead(hat, mask, wig);
        socketData.ShowWig((hat == null || hat.effect.HasFlag(WFEHat.HatEffect.HideNothing)) && mask is not { keepHairAndWig: false });
    }
}
