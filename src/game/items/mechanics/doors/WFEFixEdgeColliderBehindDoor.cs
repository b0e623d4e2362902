namespace Wrenfold.Extensions;

/// <summary>A board behind a door: what falls onto it stays where it lies, also when the door closes.</summary>
public sealed class WFEFixEdgeColliderBehindDoor : WFBehaviour
{
    const float Rest = 0.2f;

    Routine? fixing;

    protected override void ContactBegan(Contact collision)
    {
        if (collision.Other.Object.First<WFDraggableObject>() is not { } thing) return;
        fixing?.Stop();
        fixing = Run(Fix(thing));
    }

    Steps Fix(WFDraggableObject thing)
    {
        yield return Rest;
        // A hand may have taken it again, or it only brushed against the board on its way down.
        if (thing.Live() is { IsMoving: false } && thing.Object.Parent == Object) thing.Physics.Kinematic = true;
    }
}
