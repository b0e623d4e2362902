namespace Wrenfold.Custom.Hotel;

/// <summary>The car of the hotel. Its front seats can be reached only through the open door.</summary>
public sealed class WFCHotelCar : CalledCar
{
    public WFEDoor? door;

    StateGate? gate;

    protected override void Started()
    {
        if (door.Live() is not { } leaf) return;
        gate = new StateGate(this, leaf.isOpen).WhenOpen(frontSeat);
        WFBehaviour.Delegate open = _ => gate.Set(true), shut = _ => gate.Set(false);
        leaf.onOpening += open;
        leaf.onClosing += shut;
        AtEnd(() =>
        {
            leaf.onOpening -= open;
            leaf.onClosing -= shut;
        });
    }

    public override void CloseDoor()
    {
        if (door.Live() is not { isOpen: true } leaf) return;
        leaf.Close(true);
        gate?.Set(false);
    }

    /// <summary>Shows or hides all that a seat holds.</summary>
    public void SetSocketElements(WFSocket socket, bool show)
    {
        foreach (var held in socket.DraggablesList) held.Object.Active = show;
    }
}

/// <summary>Marks the luggage cart of the hotel.</summary>
public sealed class WFCHotelCart : WFBehaviour;
