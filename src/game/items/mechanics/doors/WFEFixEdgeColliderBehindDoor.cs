namespace Wrenfold.Extensions;

/// <summary>A board behind a door: what has come to rest on it stays where it lies, also when the door closes.</summary>
public sealed class WFEFixEdgeColliderBehindDoor : WFBehaviour
{
    const float Rest = 0.2f;

    /// <summary>What touches it, and is still free.</summary>
    readonly Dictionary<WFDraggableObject, Routine> landing = [];

    protected override void ContactBegan(Contact collision)
    {
        if (collision.Other.Object.First<WFDraggableObject>() is { } thing) landing[thing] = Run(Fix(thing));
    }

    /// <summary>A ball that bounces would stay in the air.</summary>
    protected override void ContactEnded(Contact collision)
    {
        if (collision.Other.Object.First<WFDraggableObject>() is { } thing && landing.Remove(thing, out var fixing)) fixing.Stop();
    }

    Steps Fix(WFDraggableObject thing)
    {
        yield return Rest;
        landing.Remove(thing);
        // A hand may have taken it again, or it only brushed against the board on its way down.
        if (thing.Live() is { IsMoving: false } && thing.Object.Parent == Object) thing.Physics.Kinematic = true;
    }
}
