namespace Wrenfold.Custom.Apartment;

/// <summary>Runs from one press of its button to the next. Its rack takes dishes one by one, lays plates on their edge, and lets what lay on them fall.</summary>
public sealed class WFCApartmentDishWasher : WFBehaviour
{
    static readonly NameWords dishes = new(["bowl", "dish", "Dish", "plate", "Plate", "glass", "Glass", "cup", "Cup"]), plates = new(["plate", "Plate", "dish", "Dish"]);

    /// <summary>Turns it on and off.</summary>
    public WFClickableObject? dishwasherTop;

    /// <summary>Shut on its first frame. Nobody opens it while the machine runs.</summary>
    public WFEClickObjectAnimation? dishwasherDoor;
    public SoundClip? soundWorking;

    /// <summary>How a plate stands in the rack.</summary>
    public float plateRotation, plateYpoint, dishScale = 1;

    /// <summary>Shows while it runs.</summary>
    public SceneObject? working;
    public bool isOn;

    readonly WorkLock door;
    readonly Hold laid = new();
    OwnedSound? aud;
    WFSocket? sock;

    public WFCApartmentDishWasher() => door = new(this);

    protected override void Created()
    {
        if (!Fill(out sock)) return;
        SocketFilter.Refuse(this, sock, static thing => !dishes.FindIn(thing.Name));
        SocketFilter.Refuse(this, sock, static thing => thing.Object.First<WFEStackable>() is not { stack.Count: 0 });
    }

    protected override void Started()
    {
        if (sock.Live() is not { } rack) return;
        aud = new(this, soundWorking, loop: true);
        new StateGate(this).WhenOpen(rack).Follow(dishwasherDoor);
        SocketPose.In(this, rack, thing => plates.FindIn(thing.Name) ? new(new Vector2(thing.LocalPosition.X, plateYpoint), Angle: plateRotation, Scale: new(dishScale)) : null);
        Sockets.Hear(this, rack, Lay, Free);
        AtEnd(laid.Release);
        HoldPlaces();
        _ = new TapSwitch(this, dishwasherTop, isOn, Show);
    }

    void Show(bool on)
    {
        isOn = on;
        door.Release();
        if (on) door.Take(dishwasherDoor.Live()?.Object.First<WFClickableObject>());
        // Nobody washes with an open door.
        if (on) dishwasherDoor.Shut();
        aud!.Set(on && sock!.Count > 0);
        if (working.Live() is { } foam) foam.Active = on;
    }

    void Lay(object sender, WFDraggableObject dish)
    {
        if (plates.FindIn(dish.Name))
        {
            dish.Object.FirstBelow<WFSocket>()?.DiscardAll();
            if (dish.Object.First<WFEStackable>() is { } pile) pile.Enabled = false;
        }
        HoldPlaces();
    }

    void Free(object sender, WFDraggableObject dish)
    {
        if (dish.Object.First<WFEStackable>() is { } pile) pile.Enabled = true;
        HoldPlaces();
    }

    /// <summary>Nothing is laid onto a plate that stands on its edge.</summary>
    void HoldPlaces()
    {
        laid.Release();
        foreach (var dish in sock!.DraggablesList)
            if (dish.Live() != null && plates.FindIn(dish.Name) && dish.Object.FirstBelow<WFSocket>() is { } place) laid.Take(place);
    }
}
