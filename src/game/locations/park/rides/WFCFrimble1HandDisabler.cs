/*
 * Closes both hand slots of a rider who arrives and opens them when the rider is removed or
 * discarded. The dictionary holds the closed slots of each rider in between, and is the only way
 * back to them. Riders already below are taken in when this is switched on.
 */
namespace Wrenfold.Custom;

/// <summary>Riders need both hands to hold on: they drop what they have, and take nothing until they get off.</summary>
public sealed class WFCFrimble1HandDisabler : WFResponse
{
    readonly Dictionary<WFDraggableObject, ClosedSlots> closed = [];

    protected override void SwitchedOn() => Object.AllBelow<WFDraggableObject>(inactiveToo: true).ForEach(HandleReceivedItem);

    protected override void Removed()
    {
        base.Removed();
        // Nobody else could open these hands once the dictionary is gone with this object.
        foreach (var hands in closed.Values) hands.Open();
    }

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable) => HandleReceivedItem(draggable);

    protected override void OnRemovedObject(object sender, WFDraggableObject draggable) => HandleRemovedItem(draggable);

    protected override void OnDiscardObject(object sender, WFDraggableObject draggable) => HandleRemovedItem(draggable);

    public void HandleReceivedItem(WFDraggableObject draggable)
    {
        // A rider can be reported more than once, and a second entry would replace the slots that
        // must be opened later.
        if (draggable.Object.First<WFECharacterController>() is not { } rider || closed.ContainsKey(draggable)) return;
        var hands = closed[draggable] = new();
        hands.Close(rider.socketData.leftHand, rider.socketData.rightHand);
    }

    public void HandleRemovedItem(WFDraggableObject draggable)
    {
        if (closed.Remove(draggable, out var hands)) hands.Open();
    }
}
