/*
 * Lists what pets can wear and the pets or pet mannequins to try it on. TagOf turns a category
 * into a socket tag, by which FindItems picks the wearables, while PlaceFor turns the same
 * category into the socket to fill. Dressed must have run on a copy before PlaceFor can find any
 * sockets. A new category needs an entry in both switches.
 */
namespace Wrenfold.Harness;

/// <summary>Pets, and what they wear.</summary>
public sealed class AutoTest_Wearables2 : AutoTestFitting
{
    /// <summary>
    /// Both are read from the same copy by Dressed; PlaceFor asks the pet first and then the
    /// mannequin.
    /// </summary>
    WFEPetController? currentPet;
    WFEPetMannequin? currentMannequin;

    public IEnumerable<WFEPetController> pets => people.OfType<WFEPetController>();
    public IEnumerable<WFEPetMannequin> mannequins => people.OfType<WFEPetMannequin>();
    public bool isPet => isCharacter;

    protected override Creature? Current => currentPet.Live();

    /// <summary>
    /// Choice 0 shows pets, and any other shows mannequins.
    /// </summary>
    protected override bool ShowsDolls(int filter) => filter != 0;

    static string TagOf(string eqtype) => eqtype switch
    {
        "OUTFITS" => @"Pets\PetWearOutfit",
        "FEET" => @"Pets\PetWearFeetFront",
        "HATS" => @"Pets\PetWearHats",
        "COLLARS" => @"Pets\PetWearCollar",
        "GLASSES" => @"Pets\PetWearGlasses",
        _ => "",
    };

    /// <summary>
    /// One matching tag is enough, so a wearable with several tags is listed under several
    /// categories. The draggable has to sit on the same object.
    /// </summary>
    public static bool IsValidWearable(WFEPetWearable wearable, string tag) =>
        wearable.Object.First<WFDraggableObject>() is { } thing && Array.Exists(thing.socketTags, one => one.socketTag.name == tag);

    /// <summary>
    /// The picture comes from the first worn entry only. A wearable without entries is still
    /// listed, with a null picture.
    /// </summary>
    protected override IEnumerable<(WFDraggableObject? Item, SpriteDisplay? Picture)> FindItems(string eqtype) =>
        GetSortedComponentList<WFEPetWearable>().Where(one => IsValidWearable(one, TagOf(eqtype)))
            .Select(static one => (one.Object.First<WFDraggableObject>(), one.worn.FirstOrDefault()?.wearableStand.Live()?.FirstBelow<SpriteDisplay>(inactiveToo: true)));

    protected override IEnumerable<WFBehaviour> FindPeople() => isCharacter
        ? GetSortedComponentList<WFEPetController>().Where(one => !IsFiltered((int)one.bodyType))
        : GetSortedComponentList<WFEPetMannequin>().Where(one => !IsFiltered((int)one.bodyType));

    protected override void Dressed(SceneObject copy) => (currentPet, currentMannequin) = (copy.First<WFEPetController>(), copy.First<WFEPetMannequin>());

    public void SpawnPet(int index) => SpawnPerson(index);

    protected override WFSocket? PlaceFor(string eqtype)
    {
        var places = currentPet.Live()?.socketData ?? currentMannequin.Live()?.socketData;
        if (places == null) return null;
        // Shoes take two sockets, and only the front one is returned. The back one is emptied
        // here, so this call changes the pet as well as answering.
        if (eqtype == "FEET") EmptySocket(places.shoesBack);
        return eqtype switch
        {
            "OUTFITS" => places.outfit,
            "FEET" => places.shoesFront,
            "HATS" => places.hat,
            "COLLARS" => places.neck,
            "GLASSES" => places.glasses,
            _ => null,
        };
    }
}
