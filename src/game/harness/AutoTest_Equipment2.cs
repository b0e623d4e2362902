/*
 * Lists the clothes of one category and the people or mannequins to try them on, and steps through
 * them in a slide show. The category key, such as "HATS", runs through LoadItems, FindItems and
 * PlaceFor, where it decides the usable body filters, the components to list and the socket to
 * fill. Dressed keeps the character and the mannequin of a copy, and Current and PlaceFor read
 * them afterwards.
 */
namespace Wrenfold.Harness;

/// <summary>People, and what they wear.</summary>
public sealed class AutoTest_Equipment2 : AutoTestFitting
{
    /// <summary>
    /// Choices of the filter drop-down: 1 and 2 each leave out the other gender, and from 3 on
    /// mannequins are shown.
    /// </summary>
    const int OnlyMales = 1, OnlyFemales = 2, Dolls = 3;

    WFECharacterController? currentCharacter;
    WFECharacterMannequin? currentMannequin;

    public IEnumerable<WFECharacterController> characters => people.OfType<WFECharacterController>();
    public IEnumerable<WFECharacterMannequin> mannequins => people.OfType<WFECharacterMannequin>();

    /// <summary>
    /// Null without a living character, so Advance then leaves out the change of posture.
    /// </summary>
    protected override Creature? Current => currentCharacter.Live();

    protected override void SwitchedOff() => personObject.Live()?.Remove();

    protected override bool ShowsDolls(int filter) => filter >= Dolls;

    public override void LoadItems(string eqtype)
    {
        for (var i = 0; i < tglFilters.Length; i++)
        {
            // A toggle's index is its body type. "OUTFITS" bars only the baby toggle, "OUTFITS2"
            // all the others, and other categories bar none.
            var isBaby = i == (int)CharacterBodyType.Baby;
            tglFilters[i].Usable = eqtype switch { "OUTFITS" => !isBaby, "OUTFITS2" => isBaby, _ => true };
            // A toggle that is chosen but no longer usable loses its mark, though not its choice.
            if (tglFilters[i].Mark.Live() is { } mark) mark.Active = tglFilters[i].Live() is { Usable: true, Chosen: true };
        }
        base.LoadItems(eqtype);
    }

    protected override IEnumerable<(WFDraggableObject? Item, SpriteDisplay? Picture)> FindItems(string eqtype) => eqtype switch
    {
        "WIGS" => Worn<WFEWig>(),
        "HATS" => Worn<WFEHat>(),
        "MASKS" => Worn<WFEMask>(),
        "GLASSES" => Worn<WFEGlasses>(),
        "NECKS" => Worn<WFENeck>(),
        "GLOVES" => Worn<WFEGloves>(),
        "SHOES" => GetSortedComponentList<WFEShoes>().Select(static shoes => (shoes.Object.First<WFDraggableObject>(), shoes.shoesStates.LeftRenderer)),
        "OUTFITS" => Outfits(forBabies: false),
        "OUTFITS2" => Outfits(forBabies: true),
        _ => [],
    };

    IEnumerable<(WFDraggableObject?, SpriteDisplay?)> Worn<T>() where T : WFEClothItem =>
        GetSortedComponentList<T>().Select(static one => (one.Object.First<WFDraggableObject>(), one.GetSpriteRenderer() ?? one.Object.FirstBelow<SpriteDisplay>(inactiveToo: true)));

    /// <summary>
    /// The size picks the clothes and also the set the picture comes from, so baby clothes show
    /// their baby look.
    /// </summary>
    IEnumerable<(WFDraggableObject?, SpriteDisplay?)> Outfits(bool forBabies) =>
        GetSortedComponentList<WFEClothing>().Where(one => one.babySize == forBabies)
            .Select(one => (one.Object.First<WFDraggableObject>(), (forBabies ? one.babySet : one.adultSet).standing.Live()?.FirstBelow<SpriteDisplay>(inactiveToo: true)));

    protected override IEnumerable<WFBehaviour> FindPeople()
    {
        // Mannequins are sorted out by body type alone; gender counts for characters only.
        if (!isCharacter) return GetSortedComponentList<WFECharacterMannequin>().Where(one => !IsFiltered((int)one.bodyType));
        var gender = ddnFilters!.Chosen;
        // Each choice shuts out the opposite gender instead of asking for its own, so a character
        // that is neither Male nor Female passes both.
        return GetSortedComponentList<WFECharacterController>().Where(one =>
            !(gender == OnlyMales && one.gender == CharacterGender.Female) && !(gender == OnlyFemales && one.gender == CharacterGender.Male) && !IsFiltered((int)one.bodyType));
    }

    protected override void Dressed(SceneObject copy) => (currentCharacter, currentMannequin) = (copy.First<WFECharacterController>(), copy.First<WFECharacterMannequin>());

    protected override WFSocket? PlaceFor(string eqtype)
    {
        var places = currentCharacter.Live()?.socketData ?? currentMannequin.Live()?.socketData;
        if (places == null) return null;
        // Gloves fill two sockets but only the left one is returned, so the right one is emptied
        // here. Asking for the place of gloves thus changes what is worn.
        if (eqtype == "GLOVES") EmptySocket(places.gloveRight);
        return eqtype switch
        {
            "HATS" => places.hat,
            "SHOES" => places.shoes,
            "OUTFITS" or "OUTFITS2" => places.outfit,
            "WIGS" => places.wig,
            "NECKS" => places.neck,
            "MASKS" => places.mask,
            "GLASSES" => places.glasses,
            "GLOVES" => places.gloveLeft,
            _ => null,
        };
    }

    /// <summary>What the show changes is a choice: postures, things or people.</summary>
    protected override bool Advance(int firstItem, int turn)
    {
        var mode = (isCharacter ? ddnSlideShow0 : ddnSlideShow1)!.Chosen;
        // On even turns modes 0, 2 and 5 change the posture. On odd turns 0 and 2 go on to the
        // next person, while 5 changes nothing.
        if (isCharacter && mode is 0 or 2 or 5 && Current is { } living && turn % 2 == 0)
        {
            StateCharacters(living.charState == CharState.Sitting ? CharState.Standing : CharState.Sitting);
            return false;
        }
        if (isCharacter ? mode is 1 or 4 : mode == 2)
        {
            AdvanceItem(1);
            // In mode 1 of characters the next person comes only when the item is firstItem again,
            // so each one wears the whole round first.
            if (item != firstItem) return false;
        }
        // Modes that never change the person end here: 4 and 5 for characters, 2 for mannequins.
        // True is returned only after a change of person.
        if (isCharacter ? mode >= 4 : mode > 1) return false;
        AdvancePerson(1);
        return true;
    }
}
