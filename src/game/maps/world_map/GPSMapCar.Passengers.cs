namespace Wrenfold.Custom;

/// <summary>Those who sit in the car: what they hold is put away meanwhile, and their instruments are silent.</summary>
public sealed partial class GPSMapCar
{
    /// <summary>Where nobody sees what a passenger holds.</summary>
    static readonly Vector2 putAway = new(0, 9999);

    readonly Dictionary<Creature, CharacterSaveData> characterMaterials = [];

    /// <summary>What has to be as before when somebody gets out.</summary>
    sealed class CharacterSaveData
    {
        public readonly List<(Display Display, Material? Before)> materials = [];
        public readonly List<WFEInstrument> instruments = [];
        public readonly List<WFSocket> sockets = [];
        public readonly Dictionary<WFDraggableObject, Vector2> heldPositions = [];
    }

    public static bool ShouldIgnoreDraggable(WFDraggableObject draggable, Vector2 point) => !draggable.Object.Has<Creature>();

    IEnumerable<Creature> Passengers => sockets.SelectMany(static seat => seat.DraggablesList).Select(static one => one.Object.First<Creature>()).OfType<Creature>();

    internal bool HasPassengers => Array.Exists(sockets, static seat => seat.Count > 0);

    void SocketReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<Creature>() is not { } passenger) return;
        Seat(passenger);
        passenger.OnBecameInvisible += CharacterEnterMenu;
        passenger.OnBecameVisible += CharacterExitMenu;
    }

    void SocketRemovedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<Creature>() is not { } passenger) return;
        Release(passenger);
        passenger.OnBecameInvisible -= CharacterEnterMenu;
        passenger.OnBecameVisible -= CharacterExitMenu;
    }

    void CharacterEnterMenu(object sender)
    {
        if (sender is Creature passenger) Release(passenger);
    }

    void CharacterExitMenu(object sender)
    {
        if (sender is Creature passenger) Seat(passenger);
    }

    /// <summary>An item that leaves a hidden hand comes back into the world where that hand is.</summary>
    void SocketRemoveItem(object sender, WFDraggableObject item)
    {
        foreach (var data in characterMaterials.Values)
            if (data.heldPositions.Remove(item) && sender is WFSocket hand) item.WorldPosition = hand.WorldPosition;
        foreach (var seat in sockets)
            foreach (var passenger in seat.DraggablesList.ToArray())
            {
                SocketRemovedObject(seat, passenger);
                SocketReceivedObject(seat, passenger);
            }
    }

    void Seat(Creature passenger)
    {
        Release(passenger);
        var data = characterMaterials[passenger] = new();
        foreach (var hand in (passenger as WFECharacterController)?.socketData.Hands ?? [])
            foreach (var item in hand.DraggablesList)
            {
                // A baby in the arms looks out of the window too.
                if (item.Object.Has<Creature>()) continue;
                data.heldPositions[item] = item.LocalPosition;
                item.LocalPosition = putAway;
            }
        if (maskedMaterial.Live() != null)
            foreach (var display in passenger.Object.AllBelow<SpriteDisplay>(inactiveToo: true))
            {
                if (display.Object.FirstAbove<WFEEmotions>() != null) continue;
                data.materials.Add((display, display.SharedMaterial));
                display.SharedMaterial = maskedMaterial;
            }
        Run(Silence(passenger, data));
        passenger.Object.AllBelow(true, data.sockets);
        foreach (var socket in data.sockets) socket.OnRemovedObject += SocketRemoveItem;
    }

    static Steps Silence(Creature passenger, CharacterSaveData data)
    {
        yield return Wait.EndOfFrame;
        if (passenger.Live() == null) yield break;
        foreach (var instrument in passenger.Object.AllBelow<WFEInstrument>())
        {
            if (!instrument.isPlaying) continue;
            instrument.StopEffects();
            data.instruments.Add(instrument);
        }
    }

    void Release(Creature passenger)
    {
        if (!characterMaterials.Remove(passenger, out var data)) return;
        foreach (var socket in data.sockets)
            if (socket.Live() != null) socket.OnRemovedObject -= SocketRemoveItem;
        foreach (var (item, place) in data.heldPositions)
            if (item.Live() != null) item.LocalPosition = place;
        foreach (var (display, before) in data.materials)
            if (display.Live() != null) display.SharedMaterial = before;
        foreach (var instrument in data.instruments)
            if (instrument.Live() != null && instrument.Transform.IsWithin(passenger.Transform)) instrument.PlayEffects();
    }

    /// <summary>Nobody drives out of a child's reach: whoever sits in a car that is away can be had from the tray, and is back in the seat when it comes.</summary>
    void OfferPassengers()
    {
        foreach (var passenger in Passengers)
        {
            passenger.addToMenu = true;
            passenger.Visibility.isVisibleStatus = WFEVisibility.VisibleStatus.Unknown;
        }
    }

    /// <summary>Back in a car that is here, they stay in their seats while the child looks elsewhere.</summary>
    void KeepPassengers()
    {
        foreach (var passenger in Passengers)
            if (!passenger.IsInMenu()) passenger.addToMenu = false;
    }

    /// <summary>People are saved in a room of this place, and travel by themselves: the car only remembers who sat where. Pets are saved in their seats, and travel with the car.</summary>
    public void BeforeSave()
    {
        WFRoom.TryGet(out var room, static one => one.SaveHierarchy.Live() != null && one.RoomTag.RoomName != GPSMap.RoomName);
        socketData.Clear();
        foreach (var passenger in WFECharacterController.characters.ToArray())
        {
            var seat = Array.IndexOf(sockets, passenger.DraggableObject.CurrentSocketParent);
            if (seat < 0) continue;
            sockets[seat].Remove(passenger.DraggableObject);
            WFUtilities.SetParent(passenger.Object, room?.SaveHierarchy);
            if (passenger.Object.First<WFShareItem>() is { } identity) socketData.Add(new(seat, identity.shareInformations.Key));
        }
    }

    /// <summary>A car that looks new since yesterday stands where the old one stood, with the same people in it.</summary>
    void IHeir.Inherit(Component former)
    {
        var old = (GPSMapCar)former;
        (socketData, lastGame, lastGamePosition, targetFrontGame) = (old.socketData, old.lastGame, old.lastGamePosition, old.targetFrontGame);
    }

    /// <summary>Those who are here take their seats again.</summary>
    public void ReassignCharactersToSockets()
    {
        var people = StaticIdToCharacterMap();
        foreach (var (seat, character) in socketData)
        {
            if (!people.TryGetValue(character, out var passenger)) continue;
            if (BottomMenu.Instance?.RemoveIfInMenu(passenger.GetGroupString(), passenger.Object) == true) passenger.PullOutFromMenu();
            var free = seat >= 0 && seat < sockets.Length && sockets[seat].FirstChild == null ? sockets[seat] : FindOtherSocket();
            free?.Receive(passenger.DraggableObject);
            passenger.Object.First<WFShareItem>()?.UpdateCurrentGame();
        }
    }

    public static Dictionary<int, WFECharacterController> StaticIdToCharacterMap()
    {
        var people = new Dictionary<int, WFECharacterController>();
        foreach (var person in WFECharacterController.characters)
            if (person.Object.First<WFShareItem>() is { ImDone: false } identity) people[identity.shareInformations.Key] = person;
        return people;
    }

    public WFSocket? FindOtherSocket() => Array.Find(sockets, static seat => seat.FirstChild == null);
}
