namespace Wrenfold.Extensions;

/// <summary>
/// Shoes on wheels. Let go on a floor, their wearer rolls on the way that the finger went, until the floor, the room or the
/// picture ends.
/// </summary>
public sealed class WFERollerblades : WFEShoes
{
    const float LeastDrag = 0.1f;

    public float rollDistance = 3;

    /// <summary>How much of that distance it rolls in a second.</summary>
    public float speed = 2;
    public SoundClip? rollSound;

    /// <summary>How far before the end of a floor, and of the picture, it stops.</summary>
    public float stoppingOffset = 0.2f, cameraLimitOffset = 0.1f;

    readonly OneRun rolling;
    OwnedSound? sound;
    WFDraggableObject? rider;
    float lastPlace;
    bool goesLeft;

    /// <summary>Only tapped, or only back in view, they stay where they are.</summary>
    bool isCarried;
    Vector2 takenAt;

    public WFERollerblades() => rolling = new(this);

    protected override void Created()
    {
        base.Created();
        sound = new(this, rollSound, loop: true);
        OnEquip += Mount;
        OnUnequip += Dismount;
    }

    protected override void Removed()
    {
        Dismount(this);
        base.Removed();
    }

    void Mount(object sender)
    {
        if (Character?.DraggableObject is not { } person) return;
        rider = person;
        lastPlace = WorldPositionX;
        (isCarried, takenAt) = (false, person.WorldPosition);
        person.OnPointerDown += Taken;
        person.OnPointerDrag += NoteDirection;
        person.OnGroundDroped += Landed;
        person.OnGroundPlaced += StartMove;
        StandOnSoles();
    }

    void Dismount(object sender)
    {
        if (rider.Live() is not { } person) return;
        person.OnPointerDown -= Taken;
        person.OnPointerDrag -= NoteDirection;
        person.OnGroundDroped -= Landed;
        person.OnGroundPlaced -= StartMove;
        StopSound();
        StandOnSoles();
        rider = null;
    }

    /// <summary>On wheels one is taller; the ground stays where it is. Who sits or lies is as high as the seat.</summary>
    void StandOnSoles()
    {
        if (rider.Live() is not { } person || person.HaveASocketParent() || person.Object.First<WFECharacterController>() is not { charState: CharState.Standing } skater) return;
        var ground = person.Physics.SupportBottom;
        skater.StandOnFeet();
        person.WorldPositionY += ground - person.Physics.SupportBottom;
    }

    void NoteDirection(object sender, Vector2 position)
    {
        isCarried |= Vector2.Distance(position, takenAt) > WFDraggableObject.Roll;
        if (MathF.Abs(WorldPositionX - lastPlace) < LeastDrag) return;
        goesLeft = WorldPositionX < lastPlace;
        lastPlace = WorldPositionX;
    }

    void Landed(object sender, Contact collision) => StartMove(sender, collision.Other);

    void StartMove(object sender, Collider floor)
    {
        if (!isCarried) return;
        sound!.Set(true);
        rolling.Start(IE_Move(floor));
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        Stop(sender, position);
        base.OnPointerDown(sender, position);
    }

    void Taken(object sender, Vector2 position)
    {
        Stop(sender, position);
        (isCarried, takenAt) = (false, position);
    }

    void Stop(object sender, Vector2 position)
    {
        rolling.Stop();
        StopSound();
    }

    public void StopSound() => sound?.Stop();

    Steps IE_Move(Collider floor)
    {
        while (IsOnCollider(floor) && rider.Live() is { } person)
        {
            person.WorldPositionX += rollDistance * MathF.Min(1, Clock.FrameTime * speed) * (goesLeft ? -1 : 1);
            yield return Wait.Frame;
        }
        StopSound();
    }

    /// <summary>Whether there is still floor to roll on, inside the room and in sight.</summary>
    public bool IsOnCollider(Collider? collider)
    {
        if (collider.Live() is not { } floor || HitRightLimit() || HitCameraLimit()) return false;
        return RollingSurface.GoesOn(floor, WorldPosition, goesLeft, stoppingOffset);
    }

    bool HitRightLimit() => !goesLeft && WFCameraManager.Instance?.currentRoom is { } room && room.rightLimit <= WorldPositionX;

    bool HitCameraLimit() => rider.Live() is { } person && RollingSurface.LeavesView(person.WorldPositionX, goesLeft, 2 * cameraLimitOffset);
}
