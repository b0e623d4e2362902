namespace Wrenfold.Core;

/// <summary>
/// Stands its thing on the surface right below it, so that content only has to say roughly where. Far from any it falls.
/// What somebody wears stays on them.
/// </summary>
public sealed class WFStartsAtRest : WFBehaviour
{
    /// <summary>Once is enough: later it lies where a child put it.</summary>
    [Stored] bool hasSettled;

    protected override void Started()
    {
        var isNew = !hasSettled;
        hasSettled = true;
        if (!Fill<WFDraggableObject>(out var thing) || thing.HaveASocketParent() || IsWorn) return;
        // A hand or a spawner may hold it by now.
        if (isNew && thing.Physics.Kinematic) return;
        if (!isNew) thing.RiseOntoSurface();
        else if (!IsShutIn || !thing.SettleBehindDoor()) thing.SettleDown();
    }

    /// <summary>On a board that begins behind a closed door.</summary>
    bool IsShutIn => Object.Parent?.First<WFPlacementCollider>() is { Collider: { Enabled: false } };

    bool IsWorn => Object.Parent?.FirstAbove<WFECharacterController>() != null;
}
