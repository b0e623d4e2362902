namespace Wrenfold.Custom.Cinema;

/// <summary>It floats up and down wherever it is let go.</summary>
public sealed class WFCCinemaGhostHovering : WFBehaviour
{
    const float Lowest = 2.6f, Highest = 4.7f, AboveThings = 5.4f, Speed = 3;
    const int InFront = 32000;

    WFDraggableObject? draggable;
    Vector2 centre;
    float phase;

    /// <summary>No finger holds it.</summary>
    [Unsaved] public bool hover;

    protected override void Started() => Fill(out draggable);

    /// <summary>From here on around the place where it is.</summary>
    public void Float()
    {
        if (!Fill(out draggable)) return;
        draggable.StopMoving();
        draggable.JoinRoom();
        draggable.Physics.Kinematic = true;
        draggable.LocalRotation = 0;
        draggable.UpdateSorting(InFront, SpriteLayer.S_INTERACTIVE);
        centre = draggable.WorldPosition;
        // It comes to no floor, and stays in view.
        centre.Y = HidesSomething(draggable) ? AboveThings : Math.Clamp(centre.Y, Lowest, Highest);
        phase = 0.5f;
        hover = true;
    }

    /// <summary>Whatever stands on a table below it could not be taken.</summary>
    bool HidesSomething(WFDraggableObject ghost)
    {
        if (ghost.Physics.DraggableCollider is not { } body || WFCameraManager.Instance is not { } cameras) return false;
        var hits = new List<Hit>();
        var (lowest, size) = (new Vector2(centre.X, Lowest), body.Bounds.Size.Flat());
        Probe.Box(hits, lowest + new Vector2(0, size.Y / 2), size, layers: cameras.interactiveLayer);
        return hits.Exists(hit => hit.Collider is { IsTrigger: true } touched && WFPhysics.InputOf(touched) is WFDraggableObject { IsCreature: false, Works: true } thing && thing != ghost);
    }

    protected override void Frame()
    {
        if (draggable.Live() is not { } ghost) return;
        if (ghost.IsMoving)
        {
            hover = false;
            return;
        }
        if (!hover) Float();
        phase += 2 * Clock.FrameTime;
        var goal = centre.Y + MathF.Sin(phase) - 0.5f;
        ghost.WorldPosition = new(centre.X, Maths.StepTo(ghost.WorldPositionY, goal, Speed * Clock.FrameTime));
    }
}
