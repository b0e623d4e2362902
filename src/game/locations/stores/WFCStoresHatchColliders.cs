namespace Wrenfold.Custom;

/// <summary>What lies behind a hatch is within reach only while that is open.</summary>
public sealed class WFCStoresHatchColliders : WFBehaviour
{
    const float Away = 5000;

    static readonly Vector2 counterPlace = new(0, 0), supplyPlace = new(6.5f, 6);

    public RObject colliders = new(), spawners = new();

    /// <summary>The closed hatch, which is larger than the open one and opens by a press anywhere.</summary>
    public WFClickableObject? shut;

    /// <summary>Heard while it is open.</summary>
    public SoundClip? loop;

    OwnedSound? loopContr;
    StateGate? gate;

    protected override void Started()
    {
        loopContr = new(this, loop, loop: true);
        gate = new StateGate(this).Follow(Object.First<WFEClickObjectAnimation>()).WhenOpen([.. colliders.Target?.AllOwn<WFSocket>() ?? []]).Then(Show);
        Taps.Hear(this, Object.First<WFClickableObject>(), Touch);
        Taps.Hear(this, shut, () =>
        {
            if (Object.First<WFClickableObject>() is not { } hatch) return;
            hatch.SimulatePointerDown(hatch.WorldPosition);
            hatch.SimulatePointerUp(hatch.WorldPosition);
        });
        SaveCare.Of(this).Refresh(_ => Show(gate.IsOpen));
    }

    /// <summary>Nobody reaches through a hatch that moves, and nothing appears only when it is up.</summary>
    void Touch()
    {
        if (gate!.IsOpen) Put(spawners, supplyPlace, false);
        else Put(colliders, counterPlace, true);
    }

    void Show(bool open)
    {
        Put(colliders, counterPlace, open);
        Put(spawners, supplyPlace, open);
        loopContr!.Set(open);
    }

    static void Put(RObject part, Vector2 place, bool within)
    {
        if (part.Target is { } moved) moved.Transform.LocalPosition = new(place.X, within ? place.Y : Away, 0);
    }
}
