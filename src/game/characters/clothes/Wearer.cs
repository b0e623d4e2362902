namespace Wrenfold.Extensions;

/// <summary>Who wears a thing: a person, or a shop dummy.</summary>
public readonly record struct Wearer(WFECharacterController? Character, WFECharacterMannequin? Mannequin)
{
    /// <summary>The wearer whose body a place belongs to; none on a shelf.</summary>
    public static Wearer Of(Component place) =>
        place.Object.FirstAbove<WFECharacterController>() is { } character ? new(character, null) : new(null, place.Object.FirstAbove<WFECharacterMannequin>());

    /// <summary>Whose own place it is: what lies in a bag that somebody carries is held by nobody.</summary>
    public static Wearer Holding(WFSocket place)
    {
        var wearer = Of(place);
        for (var above = place.Object.Parent; above != null && above != wearer.Object; above = above.Parent)
            if (above.Has<WFSocket>()) return default;
        return wearer;
    }

    public bool Exists => Character.Live() != null || Mannequin.Live() != null;

    public SceneObject? Object => Character.Live()?.Object ?? Mannequin.Live()?.Object;

    public CharacterBodyType BodyType => Character?.bodyType ?? Mannequin?.bodyType ?? CharacterBodyType.Adult;

    /// <summary>A dummy has no gender: the rows of men count for it.</summary>
    public CharacterGender Gender => Character?.gender ?? CharacterGender.Male;

    public CharState Posture => Character?.charState ?? Mannequin?.outfitState switch
    {
        WFEClothing.ClothStateType.Standing => CharState.Standing,
        WFEClothing.ClothStateType.Sitting => CharState.Sitting,
        _ => CharState.None,
    };

    public WFECharacterController.CharacterSocketData? Slots => Character.Live()?.socketData ?? Mannequin.Live()?.socketData;

    /// <summary>Puts hair, hat and mask into order. What is not given is taken from the wearer's own places.</summary>
    public void SortHead(WFEHat? hat = null, WFEMask? mask = null, WFEWig? wig = null)
    {
        if (Character.Live() is { } character) character.SortHatMaskAndWig(hat, mask, wig);
        else Mannequin.Live()?.SortHatAndMask(hat, mask, wig);
    }

    /// <summary>Draws shoes, casts and gloves before or behind the outfit.</summary>
    public void SortShoesAndGloves(WFEClothing? outfit = null, WFEShoes? shoes = null, WFEGloves? left = null, WFEGloves? right = null)
    {
        Slots?.SortShoesAndGloves(outfit, shoes, left, right);
        Character.Live()?.SortLegcast(null);
    }
}
