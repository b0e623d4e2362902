namespace Wrenfold.Custom;

/// <summary>Several passengers share a seat side by side. In a car of the map, which takes them along, none of them goes into the tray.</summary>
public sealed class GPSMapCarSocketOffseter : Behaviour
{
    public WFSocket? socket;
    public float offsetPerItem;

    protected override void Created() => Sockets.Hear(this, socket, Received, Left);

    void Received(object sender, WFDraggableObject draggable) => Arrange(draggable, Object.FirstAbove<GPSMapCar>() == null);

    void Left(object sender, WFDraggableObject draggable) => Arrange(draggable, true);

    void Arrange(WFDraggableObject changed, bool addToMenu)
    {
        var inside = socket!.DraggablesList;
        for (var i = 0; i < inside.Count; i++) inside[i].LocalPositionX = offsetPerItem * (inside.Count - 1 - i);
        if (changed.Object.First<Creature>() is { } passenger) passenger.addToMenu = addToMenu;
    }
}
