namespace Wrenfold;

/// <summary>A shop dummy: it is dressed like a person and stands still.</summary>
public sealed class WFECharacterMannequin : WFBehaviour
{
    public CharacterBodyType bodyType;

    /// <summary>Its pose.</summary>
    public WFEClothing.ClothStateType outfitState;
    public WFECharacterController.CharacterSocketData socketData = new();
    public WFECharacterController.CharacterVisualData visualData = new();

    protected override void Created() => WFECharacterDataHolder.Instance?.GetData(this);

    public void HideWig() => ShowWig(false);

    public void ShowWig() => ShowWig(true);

    void ShowWig(bool on)
    {
        if (socketData.wig.Live() is { } wig) wig.Active = on;
    }

    /// <summary>Brings hair, wig, hat and mask into order. What is not given is what is worn.</summary>
    public void SortHatAndMask(WFEHat? hat, WFEMask? mask, WFEWig? wig)
    {
        hat ??= WFECharacterController.CharacterSocketData.Worn<WFEHat>(socketData.hat);
        mask ??= WFECharacterController.CharacterSocketData.Worn<WFEMask>(socketData.mask);
        wig ??= WFECharacterController.CharacterSocketData.Worn<WFEWig>(socketData.wig);
        socketData.SortHead(hat, mask);
        visualData.SortHead(hat, mask, wig);
        ShowWig((hat == null || hat.effect.HasFlag(WFEHat.HatEffect.HideNothing)) && mask is not { keepHairAndWig: false });
    }
}
