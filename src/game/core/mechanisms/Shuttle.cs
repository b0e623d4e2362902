namespace Wrenfold.Core;

/// <summary>
/// A car, truck, lift or boat that comes, stops and goes again, one drive at a time, with whoever sits in it. The owner keeps
/// in a saved field where it stands, and puts it there at the start. A save ends the drive at its goal. Wheels turn by a
/// <c>TurningWheels</c> beside it.
/// <code>bus = new(this, Transform, motor);
/// bus.Go(() => isHere = true, new(stop, 1), new(null, 0.2f) { Then = OpenDoor });</code>
/// </summary>
public sealed class Shuttle
{
    readonly Transform? moving;
    readonly OwnedSound motor;
    readonly WorkLock work;
    readonly Way way;
    readonly List<Creature> riders = [];
    IHoldable?[] locked = [];

    /// <param name="motor">Sounds for as long as it drives.</param>
    public Shuttle(WFBehaviour owner, Transform? moving, SoundClip? motor = null)
    {
        (this.moving, this.motor, work, way) = (moving, new(owner, motor, loop: true), new(owner), new(owner));
        SaveCare.Of(owner).Settle(Finish);
        RoomChange.Hear(owner, _ => FreeRiders());
    }

    public bool IsMoving => way.IsOpen;

    /// <summary>Nobody can use these while it drives: its button, its doors, who sits in it.</summary>
    public Shuttle Locks(params IHoldable?[] things)
    {
        locked = things;
        return this;
    }

    /// <summary>Sets off; false while it drives already.</summary>
    /// <param name="arrived">Always comes, also when a save cuts the drive short: what has to be so at the end.</param>
    public bool Go(Action? arrived, params Leg[] legs)
    {
        if (IsMoving || moving.Live() is not { } vehicle) return false;
        if (InRoom.IsWatched(vehicle)) KeepRiders(vehicle);
        motor.Play();
        way.Go(vehicle, () =>
        {
            motor.Stop();
            FreeRiders();
            arrived?.Invoke();
        }, legs);
        if (IsMoving && locked.Length > 0) work.Until(way.Run!, locked);
        return true;
    }

    /// <summary>Where it stood yesterday, or waits for its next drive.</summary>
    public void Put(Vector2 place)
    {
        Stop();
        if (moving.Live() is { } vehicle) vehicle.Position = place.At(vehicle.Position.Z);
    }

    /// <summary>At the end of its drive at once.</summary>
    public void Finish() => way.Finish();

    /// <summary>Calls the drive off; it stays where it is.</summary>
    public void Stop()
    {
        way.CallOff();
        motor.Stop();
        FreeRiders();
    }

    /// <summary>Whoever drives out of a child's view comes back by themselves, and not out of the tray. From another room they can be called.</summary>
    void KeepRiders(Transform vehicle)
    {
        Creature.CallBackTo(vehicle);
        vehicle.Object.AllBelow(false, riders);
        // Some drivers never go there.
        riders.RemoveAll(static one => !one.addToMenu);
        foreach (var one in riders) one.KeepFromTray(true);
    }

    void FreeRiders()
    {
        foreach (var one in riders)
            if (one.Live() != null) one.KeepFromTray(false);
        riders.Clear();
    }
}
