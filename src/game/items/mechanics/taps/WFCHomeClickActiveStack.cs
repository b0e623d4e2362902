namespace Wrenfold.Custom;

/// <summary>Things that stand neatly in their cupboard take nothing on top of them until they have been touched once.</summary>
public sealed class WFCHomeClickActiveStack : WFBehaviour
{
    public List<WFDraggableObject?> stackables = [];

    protected override void Started()
    {
        foreach (var thing in stackables)
        {
            if (thing.Live() is not { } held) continue;
            held.OnPointerDown += Free;
            held.OnTapped += Free;
        }
    }

    protected override void Removed()
    {
        foreach (var thing in stackables)
            if (thing.Live() is { } held) Leave(held);
    }

    void Free(object sender, Vector2 position)
    {
        var thing = (WFDraggableObject)sender;
        Leave(thing);
        stackables.Remove(thing);
        if (thing.Object.First<WFEStackable>() is { } stackable) stackable.canStackOnTopOfThis = true;
    }

    void Leave(WFDraggableObject thing)
    {
        thing.OnPointerDown -= Free;
        thing.OnTapped -= Free;
    }
}
