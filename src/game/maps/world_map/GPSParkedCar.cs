namespace Wrenfold.Custom;

/// <summary>
/// A car that always stands before its house. Whoever sits in it when a child drives off comes along all the same, in the car of
/// the map that looks like it.
/// </summary>
public sealed class GPSParkedCar : WFBehaviour
{
    /// <summary>The name of that car.</summary>
    public string twin = "";

    /// <summary>Also those who wait in the tray while the map shows.</summary>
    List<Creature> Passengers =>
        [.. Object.AllBelow<WFSocket>(inactiveToo: true).Where(GPSMapCar.IsSeat).SelectMany(static seat => seat.DraggablesList).Select(static one => one.Object.First<Creature>()).OfType<Creature>()];

    /// <summary>None when nobody sits here.</summary>
    internal GPSMapCar? SendTwin(GPSMap map)
    {
        if (Passengers is not { Count: > 0 } passengers || !map.TryGetCar(out var car, one => one.Name == twin)) return null;
        car.StandAt(WorldPositionX);
        foreach (var passenger in passengers)
        {
            if (car.FindOtherSocket() is not { } free) break;
            passenger.PullOutFromMenu();
            passenger.DraggableObject.CurrentSocketParent!.Remove(passenger.DraggableObject);
            free.Receive(passenger.DraggableObject);
        }
        return car;
    }
}
