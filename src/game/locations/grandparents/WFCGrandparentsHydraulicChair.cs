namespace Wrenfold.Custom.Grandparents;

/// <summary>A chair whose lever lifts whoever sits on it, or whatever lies there, up to where the jam is.</summary>
public sealed class WFCGrandparentsHydraulicChair : WFBehaviour
{
    const float Time = 0.2f;

    public bool isUp;

    /// <summary>How far the seat rises.</summary>
    public float moveAmount = 1;

    /// <summary>What stretches under the seat, if anything does, and its length while that is down and up.</summary>
    public Transform? spring;
    public Vector2 stretch = Vector2.One;

    protected override void Started()
    {
        if (!FillFromCildren<WFClickableObject>(out var clickable) || !FillFromCildren<WFSocket>(out var socket)) return;
        var way = new Vector2(0, moveAmount);
        var seat = new TwoPlaces(this, isUp, Time, turned: up => isUp = up).SlideBy(socket.Transform, way).SlideBy(clickable.Transform, way)
            .Scale(spring, new(1, stretch.X), new(1, stretch.Y)).Locks(clickable.EventCollider);
        if (FillFromCildren<WFPlacementCollider>(out var cushion)) seat.SlideBy(cushion.Transform, way);
        Taps.Hear(this, clickable, seat.Toggle, TapMoment.Release);
    }
}
