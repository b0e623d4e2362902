/*
 * Lets a subclass judge whether a thing counts at one spot of a region. ShouldValidate tells
 * whether a region is of a kind this target serves, and ValidateDraggable gives the verdict, for
 * which IsDraggableInRadius supplies the distance test.
 */
namespace Wrenfold.Core;

/// <summary>Narrows where, and for which things, the region above it counts. A bench has one for each seat.</summary>
public abstract class WFSensitiveTargetBase : WFBehaviour
{
    [Flags]
    public enum SensitiveTarget : byte { Socket = 1, Hover = 2 }

    [EnumFlags] public SensitiveTarget targets = SensitiveTarget.Socket;
    public bool animate = true;
    public float yOffset;

    /// <summary>How far from its point a thing may be; 0 = anywhere.</summary>
    public float radius = 0.5f;

    public List<WFDraggableObject> DraggablesList => Object.AllBelow<WFDraggableObject>();

    protected override void Created()
    {
        if (Object.FirstAbove<ISensitive>() == null) WFCDebugLogDisplayer.OwnPrinter(this + " needs a sensitive in parent!", this);
    }

    public abstract bool ValidateDraggable(WFDraggableObject draggable, Vector2 pointerPosition);

    /// <summary>
    /// Every bit of t must be set: targets 3 meets Hover, since 3 &amp; 2 is 2, but targets 1 does
    /// not.
    /// </summary>
    public bool IsComppatibleWith(SensitiveTarget t) => (targets & t) == t;

    /// <summary>
    /// The types are compared exactly, so a subclass of WFSocket or WFHovering gets false.
    /// </summary>
    public bool ShouldValidate(ISensitive region) =>
        region.GetType() == typeof(WFSocket) && IsComppatibleWith(SensitiveTarget.Socket)
        || region.GetType() == typeof(WFHovering) && IsComppatibleWith(SensitiveTarget.Hover);

    protected bool IsDraggableInRadius(WFDraggableObject draggable, Vector2 pointerPosition)
    {
        if (!Enabled || !Object.IsShown) return false;
        // Radius 0 lifts only the distance limit; a disabled or hidden target has already refused.
        if (radius == 0) return true;
        var centre = WorldPosition + new Vector2(0, yOffset);
        var physics = draggable.Physics;
        return physics.sweepType switch
        {
            WFPhysics.SweepType.PhysicsCast => physics.DraggableCollider is { Works: true } touched && Probe.Touches(touched, centre, radius),
            WFPhysics.SweepType.RaycastFromPivot => Vector2.Distance(draggable.WorldPosition, centre) < radius,
            WFPhysics.SweepType.RaycastFromMouse => Vector2.Distance(pointerPosition, centre) < radius,
            WFPhysics.SweepType.UseCustom => Intersects(centre, physics.boxSize, draggable.WorldPosition + physics.boxOffset),
            _ => throw new InvalidOperationException("This should not happen!!!"),
        };
    }

    bool Intersects(Vector2 circlePos, Vector2 boxSize, Vector2 boxPos)
    {
        // How far the centre lies beyond the box's edges, negative within them. With radius 0.5,
        // (0.4, 0.4) passes both side checks but misses the corner, as 0.32 exceeds 0.25.
        var away = Vector2.Abs(circlePos - boxPos) - boxSize / 2;
        if (away.X > radius || away.Y > radius) return false;
        return away.X <= 0 || away.Y <= 0 || away.LengthSquared() <= radius * radius;
    }
}
