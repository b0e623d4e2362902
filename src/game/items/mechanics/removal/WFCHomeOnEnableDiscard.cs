namespace Wrenfold.Custom;

/// <summary>Drops what it holds as soon as it shows.</summary>
public sealed class WFCHomeOnEnableDiscard : WFBehaviour
{
    protected override void SwitchedOn() => Run(Drop());

    /// <summary>All of them have to be there before one can fall.</summary>
    Steps Drop()
    {
        yield return Wait.Frame;
        foreach (var thing in Object.AllBelow<WFDraggableObject>())
            if (thing.CurrentSocketParent.Live() is { } store) store.Discard(thing);
            else thing.BeginDrop();
    }
}
