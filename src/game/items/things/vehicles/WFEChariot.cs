namespace Wrenfold.Extensions;

/// <summary>A toy that rolls off to the right when it is put down, up to the end of the ground or to something that lets nothing near.</summary>
public sealed class WFEChariot : WFInteractive
{
    /// <summary>Units a second, and how much ground it wants before it.</summary>
    const float Speed = 6, Ahead = 1;

    static readonly List<Hit> hits = [];

    public SoundClip? movingSound;

    /// <summary>Where it would touch something first.</summary>
    public Transform? front;

    /// <summary>Seconds between two pictures of the wheel.</summary>
    public float animSpeed = 0.1f;

    /// <summary>Has these pictures below it.</summary>
    public Transform? animationTransf;

    readonly OneRun rolling;
    bool isCarried;
    Vector2 takenAt;
    OwnedSound? ac;

    public WFEChariot() => rolling = new(this);

    protected override void Started()
    {
        ac = new(this, movingSound, loop: true);
        SaveCare.Of(this).Settle(() =>
        {
            Stop();
            ShowWheel(0);
        });
    }

    protected override void OnGroundPlaced(object sender, Collider collider) => StartFrom(collider);

    protected override void OnGroundDroped(object sender, Contact collision) => StartFrom(collision.Other);

    void StartFrom(Collider floor)
    {
        // What falls from high up lands on the line that belongs to the floor.
        if (!isCarried || Object.FirstAbove<WFSocket>() != null) return;
        if ((floor.Object.First<PolygonCollider>() ?? floor.Object.Parent?.FirstBelow<PolygonCollider>()) is not { } ground || !ground.Contains(WorldPosition)) return;
        isCarried = false;
        rolling.Start(YMoveChariot(ground));
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        takenAt = position;
        Stop();
    }

    protected override void OnPointerDrag(object sender, Vector2 position) => isCarried |= Vector2.Distance(position, takenAt) > WFDraggableObject.Roll;

    void Stop()
    {
        rolling.Stop();
        ac?.Stop();
    }

    Steps YMoveChariot(PolygonCollider ground)
    {
        if (IsBlocked(ground)) yield break;
        for (var since = 0f; ground.Live() != null && ground.Contains(WorldPosition + new Vector2(Ahead, 0)) && front!.Position.X < WFCameraManager.Instance?.currentRoom?.rightLimit; since += Clock.FrameTime)
        {
            WorldPositionX += Speed * Clock.FrameTime;
            ac?.Set(true);
            ShowWheel((int)(since / animSpeed) % animationTransf!.Children.Count);
            yield return Wait.Frame;
        }
        ac?.Stop();
    }

    bool IsBlocked(PolygonCollider ground)
    {
        if (ground.Object.Has<WFERepelObject>()) return true;
        Probe.Point(hits, front!.Position.Flat(), PhysicsLayer.InteractiveMask);
        return hits.Exists(static hit => hit.Object!.FirstBelow<WFERepelObject>() != null);
    }

    void ShowWheel(int shown)
    {
        for (var i = 0; i < animationTransf!.Children.Count; i++) animationTransf.Children[i].Object.First<SpriteDisplay>()!.Enabled = i == shown;
    }
}
