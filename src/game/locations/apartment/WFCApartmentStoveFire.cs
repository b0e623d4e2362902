/*
 * Joins a knob, a flame and one socket, on which either a kettle or a pan may stand. The knob ends
 * in Show, which sets the flame and then tries both Cook and Boil. Things that arrive call the
 * same two methods, so it does not matter whether the fire or the pot comes first. Each of them
 * checks for itself that the fire burns and that its pot is there.
 */
namespace Wrenfold.Custom.Apartment;

/// <summary>A knob and its flame. While that burns, it cooks whatever lies in the pan on it, and a kettle whistles.</summary>
public sealed class WFCApartmentStoveFire : WFBehaviour
{
    const float TimeToBoil = 0.4f;

    static readonly NameWords pans = new(["pan", "Pan"]);

    /// <summary>Where the pan stands.</summary>
    public WFSocket? socket;

    /// <summary>The picture of the knob, which is turned round when it is off.</summary>
    public SpriteDisplay? handle;
    public bool isOff = true;
    public SpriteDisplay? fireSprite;

    [Unsaved] public WFDraggableObject? dob;

    readonly OneRun boiling;
    WFSocket? inPan;
    WhileHeld? kettle;

    public WFCApartmentStoveFire() => boiling = new(this);

    protected override void Started()
    {
        // A kettle is known by its WFEOnReceiveRotation, a pan further down by its name.
        kettle = WhileHeld.In(this, socket, _ => Boil(), Cool, static thing => thing.Object.Has<WFEOnReceiveRotation>());
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), !isOff, Show);
        WhileHeld.In(this, socket, OnReceieved, OnRemoved, static thing => pans.FindIn(thing.Name));
        AtEnd(LeavePan);
    }

    void Show(bool on)
    {
        isOff = !on;
        if (fireSprite.Live() is { } flame) flame.Object.Active = on;
        if (handle.Live() is { } knob) knob.MirrorX = isOff;
        Cook();
        Boil();
    }

    void Boil()
    {
        if (kettle?.Thing.Live() is not { } pot) return;
        if (isOff) Cool(pot);
        else boiling.Start(YBoil(pot.Object.First<WFEOnReceiveRotation>()!));
    }

    static Steps YBoil(WFEOnReceiveRotation whistle)
    {
        yield return TimeToBoil;
        whistle.StartRotate();
    }

    void Cool(WFDraggableObject pot)
    {
        // Stopping the run covers a kettle that leaves within the 0.4 seconds, before it whistles;
        // StopRotate covers one that whistles already.
        boiling.Stop();
        pot.Object.First<WFEOnReceiveRotation>()?.StopRotate(0);
    }

    void OnReceieved(WFDraggableObject pan)
    {
        dob = pan;
        inPan = pan.Object.FirstBelow<WFSocket>(inactiveToo: true);
        // Food may be put in after the pan stands on the fire, so the pan's own socket is heard
        // too, until LeavePan lets go of it.
        if (inPan.Live() is { } place) place.OnReceivedObject += DraggableOnReceive;
        Cook();
    }

    void OnRemoved(WFDraggableObject pan)
    {
        LeavePan();
        dob = null;
    }

    void LeavePan()
    {
        if (inPan.Live() is { } place) place.OnReceivedObject -= DraggableOnReceive;
        // Forgotten here, so that a second call, as at the end after a removal, does nothing.
        inPan = null;
    }

    void DraggableOnReceive(object sender, WFDraggableObject food) => Cook();

    void Cook()
    {
        if (isOff || dob.Live() is not { } pan) return;
        foreach (var food in pan.Object.AllBelow<WFEFoodItem>())
        {
            // Cook runs again at each change of knob, pan or food, so what is done already must be
            // passed over.
            if (food.isCooked) continue;
            food.CookFood(withParticle: true);
            WFCDebugLogDisplayer.OwnPrinter(food.Name);
        }
    }
}
