namespace Wrenfold.Custom;

/// <summary>The chute of the crane. For each toy that lands in it a prize that looks like it comes out in another room.</summary>
[Record]
public sealed class Output
{
    /// <summary>The floor of the chute.</summary>
    public WFPlacementCollider? place;

    /// <summary>Kept for saves.</summary>
    public RComponent rSocket = new();
    public RComponent rSpawner = new();

    /// <summary>Where the prize comes out.</summary>
    public WFGeneralGameManager.RoomInformations? prizeRoom;
    public float startLocation = 1, delay = 0.2f;
    [Unsaved] public Sprite? spawnedSprite;

    WFClickSpawner? bound;

    public WFClickSpawner? Spawner => rSpawner.GetTarget<WFClickSpawner>();

    public void Init()
    {
        Destroy();
        if (place.Live() is not { } floor) return;
        floor.OnCollision += Place_OnCollision;
        if ((bound = Spawner) != null) bound.OnDraggableSpawned += Spawner_OnDraggableSpawned;
    }

    public void Destroy()
    {
        if (place.Live() is { } floor) floor.OnCollision -= Place_OnCollision;
        if (bound.Live() is { } spawner) spawner.OnDraggableSpawned -= Spawner_OnDraggableSpawned;
    }

    void Place_OnCollision(object sender, Contact collision)
    {
        if (collision.Object.FirstBelow<WFCFrimble1ClawMachineItem>(inactiveToo: true) is not { IsActive: true } item) return;
        spawnedSprite = item.GetSprite;
        Spawner?.GenerateNewItem();
        if (prizeRoom != null && InRoom.IsWatched(item)) WFCameraManager.Instance!.GoToRoom(prizeRoom, startLocation, delay);
        item.Disable();
        item.Reset();
    }

    void Spawner_OnDraggableSpawned(object sender, WFDraggableObject draggable)
    {
        if (spawnedSprite.Live() == null || draggable.Sprites?.MainSprite is not { } picture) return;
        picture.Sprite = spawnedSprite;
        draggable.Physics.Refit();
    }
}
