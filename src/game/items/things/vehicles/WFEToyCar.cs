namespace Wrenfold.Extensions;

/// <summary>A toy car that, set down on a floor, drives off to the right by itself, until the floor or the room ends. A finger stops it.</summary>
public sealed class WFEToyCar : WFInteractive
{
    const float Speed = 2, Arrived = 0.1f, DropTolerance = 0.15f, SearchStep = 0.25f;

    /// <summary>The turning wheels.</summary>
    public WFEObjectAnimation? anim;
    public SoundClip? movingSound;

    readonly OneRun drive;

    /// <summary>Where the finger let go, if it has. What falls from higher up stays where it lands.</summary>
    float? dropHeight;

    /// <summary>From its middle to its nose.</summary>
    float offsetX;
    OwnedSound? ac;

    public WFEToyCar() => drive = new(this);

    protected override void Started()
    {
        if (GetObject<WFDraggableObject>()?.Physics.DraggableCollider is BoxCollider box) offsetX = box.Size.X / 2 - box.Offset.X;
        ac = new(this, movingSound, loop: true);
        SaveCare.Of(this).Settle(Stop);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        dropHeight = null;
        Stop();
    }

    protected override void OnPointerUp(object sender, Vector2 position) => dropHeight = position.Y;

    protected override void OnGroundDroped(object sender, Contact collision)
    {
        if (dropHeight is { } height && MathF.Abs(collision.Other.Transform.Position.Y - height) <= DropTolerance) HandleDrop(collision.Other);
    }

    protected override void OnGroundPlaced(object sender, Collider collider)
    {
        // Right before another toy it sinks a little first.
        var isLow = dropHeight is not { } height || height <= collider.Bounds.Top;
        if (isLow && GetObject<WFDraggableObject>() is { Physics.Kinematic: true }) HandleDrop(collider);
    }

    public void HandleDrop(Collider collider)
    {
        drive.Stop();
        if (collider.Object.Layer != PhysicsLayer.L_FLOOR() || !GetObject<WFDraggableObject>()!.HasMovedOn) return;
        var end = MathF.Min(FindLeftPoint(collider), WFGeneralGameManager.Instance!.RoomNear(WorldPositionX)!.rightLimit);
        drive.Start(YMoveCar(end - offsetX));
    }

    /// <summary>Where the floor ends on the way.</summary>
    public float FindLeftPoint(Collider collider)
    {
        if (collider is not PolygonCollider floor) return collider.Bounds.Right;
        var place = WorldPosition with { Y = MathF.Min(WorldPositionY, floor.Bounds.Top - 0.01f) };
        while (floor.Contains(place)) place.X += SearchStep;
        return place.X;
    }

    Steps YMoveCar(float x)
    {
        PlayAnimation();
        while (MathF.Abs(WorldPositionX - x) >= Arrived)
        {
            WorldPositionX = Maths.StepTo(WorldPositionX, x, Speed * Clock.FrameTime);
            yield return Wait.Frame;
        }
        StopAnimation();
    }

    void Stop()
    {
        drive.Stop();
        StopAnimation();
    }

    public void PlayAnimation()
    {
        StartSound();
        anim.Live()?.PlayTheAnimation();
    }

    public void StopAnimation()
    {
        StopSound();
        if (anim.Live() is not { } wheels) return;
        wheels.StandStill();
    }

    public void StartSound() => ac?.Set(true);

    public void StopSound() => ac?.Stop();
}
