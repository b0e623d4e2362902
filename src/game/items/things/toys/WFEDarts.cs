namespace Wrenfold.Extensions;

/// <summary>A dart sticks in a dartboard that it flies past. Thrown, it goes into no hand on the way.</summary>
public sealed class WFEDarts : WFInteractive
{
    const float Thrown = 0.35f;

    static readonly int boards = Layers.Mask("Water");

    readonly List<Hit> hits = [];
    Vector2 last, vel;

    protected override void Created()
    {
        base.Created();
        if (GetObject<WFDraggableObject>() is { } dart) SocketFilter.Refuse(this, dart, ShouldIgnoreSocket);
    }

    bool ShouldIgnoreSocket(WFSocket socket) => vel.Length() > Thrown;

    /// <summary>Where it flew since the last touch is no throw.</summary>
    protected override void OnPointerDown(object sender, Vector2 position) => last = WorldPosition;

    protected override void OnPointerHold(object sender, Vector2 position) => (vel, last) = (WorldPosition - last, WorldPosition);

    protected override void OnAir(object sender)
    {
        if (IsAtBoard() && GetObject<WFDraggableObject>() is { } dart) dart.Physics.Kinematic = true;
    }

    bool IsAtBoard()
    {
        Probe.Point(hits, WorldPosition, boards);
        foreach (var hit in hits)
            if (hit.Collider!.Name.Contains("Darts", StringComparison.Ordinal)) return true;
        return false;
    }
}
