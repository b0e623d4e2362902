namespace Wrenfold.Custom.FireStation;

public sealed partial class WFCFireStationMissionButton
{
    /// <summary>The faces of somebody who needs help, and who has got it.</summary>
    const int Weak = 3, Relieved = 2;

    public RObject mudSpot = new();

    /// <summary>How often of a thousand times the street is muddy.</summary>
    public int mudChance;

    /// <summary>The stretcher, and what is seen of the blanket when somebody lies there.</summary>
    public RObject characterPosition = new(), blanket = new();

    /// <summary>One of them stands beside a patient who has just been found.</summary>
    public RObject[] equipment = [];

    /// <summary>The tree, and the places in it where a pet waits.</summary>
    public RObject petPlace = new();
    public RObject[] petPositions = [];

    /// <summary>For whoever wants to see a certain patient.</summary>
    [Unsaved] public WFECharacterController? testChar;

    WFSocket? charSocket => characterPosition.Target?.FirstBelow<WFSocket>(inactiveToo: true);

    void ShowMud() => mudSpot.Target?.Active = Chance.Int(0, 1000) < mudChance;

    void PrepareStreet()
    {
        Lamps.GetTarget<WFCMissionLamps>()?.SetLamps();
        ShowMud();
        var (isPatient, isFire, isPet) = (missionNum == ForPatient, missionNum == ForFire, missionNum == ForPet);
        if (!isPatient && charSocket?.FirstChild is { } cured) LetDown(cured);
        characterPosition.Target?.Active = isPatient;
        if (!isPet) ClearTree();
        petPlace.Target?.Active = isPet;
        housePos = isFire ? ForFire : Chance.Int(0, houses.Length);
        ShowHouse();
        LightFires(isFire);
        foreach (var one in equipment) one.Target?.Active = false;
        if (isPet) GetRandomPet();
        if (!isPatient || charSocket is not { Count: 0 }) return;
        if (GetRandomCharacter() is { } patient) LayDown(patient);
        if (equipment.Length > 0) Chance.Pick(equipment).Target?.Active = true;
    }

    void LightFires(bool burning)
    {
        foreach (var one in fires) one.GetTarget<WFCMissionFire>()?.Set(burning);
    }

    /// <summary>No baby, nobody who drives along, nobody whom a finger holds or a spell hides, and nobody who would be missed in another place.</summary>
    WFECharacterController? GetRandomCharacter()
    {
        if (testChar.Live() is { } wanted) return wanted;
        var candidates = WFECharacterController.characters.FindAll(one => one.bodyType != CharacterBodyType.Baby && !one.IsVisitor && !one.forcedHidden && CanBeFetched(one) && !SitsIn(one, fireTruck) && !SitsIn(one, ambulanceTruck));
        return candidates.Count > 0 ? Chance.Pick(candidates) : null;
    }

    /// <summary>Not from under the eyes of a child, unless the view changes at that moment.</summary>
    bool CanBeFetched(Creature one) => !one.DraggableObject.IsMoving && (IsWatched || ShowsMenu || one.IsInMenu());

    static bool SitsIn(WFECharacterController one, WFCFireStationFireAmbulanceTruck? vehicle) =>
        vehicle != null && one.DraggableObject.CurrentSocketParent is { } seat && Array.IndexOf(vehicle.charSockets, seat) >= 0;

    void LayDown(WFECharacterController patient)
    {
        Fetch(patient);
        charSocket!.Receive(patient.DraggableObject);
    }

    /// <summary>Out of the tray, and out of whatever holds it.</summary>
    static void Fetch(Creature one)
    {
        one.PullOutFromMenu();
        one.DraggableObject.CurrentSocketParent?.Remove(one.DraggableObject);
    }

    /// <summary>Whoever waits in the tree already stays the only one.</summary>
    void GetRandomPet()
    {
        CleanAllPets();
        if (petPositions.Length == 0 || PetInTree() != null || Chance.Pick(petPositions).Target is not { } branch) return;
        var candidates = Scenes.All<WFEPetController>().FindAll(pet => pet.bodyType != WFEPetController.PetBodyType.Bird && CanBeFetched(pet));
        if (candidates.Count == 0) return;
        var pet = Chance.Pick(candidates);
        Fetch(pet);
        pet.DraggableObject.Physics.Kinematic = true;
        WFUtilities.SetParent(pet.Object, branch);
        pet.LocalPosition = Vector2.Zero;
    }

    static void CleanAllPets()
    {
        foreach (var pet in Scenes.All<WFEPetController>(inactiveToo: true)) pet.ResetDirtPatterns();
    }

    /// <summary>While it is out of view it is in the tray, and its place is kept.</summary>
    WFEPetController? PetInTree() =>
        petPlace.Target is { } tree ? Scenes.All<WFEPetController>(inactiveToo: true).Find(pet => pet.Transform.IsWithin(tree.Transform) || pet.Visibility.Transform.IsWithin(tree.Transform)) : null;

    /// <summary>
    /// Neither the pet goes away with the tree, nor whoever climbed after it, nor what lies on a branch. The first kitten stays
    /// there until somebody comes for it.
    /// </summary>
    void ClearTree()
    {
        if (petPlace.Target is not { Active: true, Transform: var tree }) return;
        foreach (var away in Scenes.All<Creature>().FindAll(one => one.Visibility.Transform.IsWithin(tree))) away.PullOutFromMenu();
        // What somebody holds comes along.
        foreach (var one in tree.Object.AllBelow<WFDraggableObject>(inactiveToo: true))
            if (one.Transform.IsWithin(tree)) LetDown(one);
    }

    /// <summary>Onto the street.</summary>
    static void LetDown(WFDraggableObject one)
    {
        one.Object.First<Creature>()?.PullOutFromMenu();
        RoomHop.To(one.Object, one.WorldPosition with { Y = 1 }, withCamera: false);
    }

    WFECharacterController? Patient => charSocket?.FirstChild?.Object.First<WFECharacterController>();

    void WatchPatient()
    {
        if (charSocket is not { } bed) return;
        Sockets.Hear(this, bed, HandleRecieve, HandleRemoved);
        // In another place nobody would help them.
        SaveCare.Of(this).Settle(() =>
        {
            if (Patient is { } patient) Look(patient, Relieved);
        });
        SetBlanket(bed.Count > 0);
        if (bed.FirstChild is { } patient) HandleRecieve(bed, patient);
    }

    void HandleRecieve(object sender, WFDraggableObject thing)
    {
        if (thing.Object.First<WFECharacterController>() is not { } patient) return;
        patient.OnBecameVisible += LookWeak;
        patient.OnStateChanged += LookWeak;
        SetBlanket(true);
        LookWeak(patient);
    }

    void HandleRemoved(object sender, WFDraggableObject thing)
    {
        SetBlanket(false);
        if (thing.Object.First<WFECharacterController>() is not { } patient) return;
        patient.OnBecameVisible -= LookWeak;
        patient.OnStateChanged -= LookWeak;
        patient.GetUp();
        Look(patient, Relieved);
    }

    /// <summary>In the morning they fall asleep anew.</summary>
    void LookWeak(CharState state)
    {
        if (Patient is { } patient) LookWeak(patient);
    }

    /// <summary>Awake, but not well.</summary>
    static void LookWeak(object sender)
    {
        var patient = (WFECharacterController)sender;
        patient.Wake();
        Look(patient, Weak);
    }

    static void Look(WFECharacterController patient, int face) => patient.Object.FirstBelow<WFEEmotions>(inactiveToo: true)?.UpdateFace(face);

    void SetBlanket(bool on) => blanket.Target?.Active = on;
}
