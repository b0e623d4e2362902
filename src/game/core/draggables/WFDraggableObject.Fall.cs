namespace Wrenfold.Core;

public partial class WFDraggableObject
{
    /// <summary>Whatever sinks faster has not landed.</summary>
    const float FallSpeed = 0.5f;

    internal void Fall()
    {
        // Under the last line nothing would ever catch it, and under the steps of a pool nothing in the picture.
        if (!StandsAtTray && Physics.PlacementHit(0, triggersToo: false) is not { RayHitPoint.Y: > 0 }) LiftOutOfFloor(withEdge: true);
        fallingCorutine?.Stop();
        fallingCorutine = Run(YFalling());
    }

    /// <summary>While it falls it belongs to whatever surface lies below it.</summary>
    Steps YFalling()
    {
        yield return Wait.EndOfFrame;
        while (!isMoving && DoNotHaveASocketParent() && Physics is { Simulated: true, Kinematic: false } && !IsInTray)
        {
            if (ignoreDropOverDragables && ignoredHeightOverDragables > Physics.SupportBottom) ignoreDropOverDragables = false;
            var surface = Physics.PlacementHit(Physics.SupportHeight / 2, collidersListOverDragables, triggersToo: false);
            // What it carries may have a board that reaches below it.
            if (surface != null && !surface.Transform.IsWithin(Transform))
            {
                if (surface != CurrentPlacementParent)
                {
                    CurrentPlacementParent?.UpdateOrdering();
                    CurrentPlacementParent = surface;
                    surface.UpdateOrdering();
                }
                if (Object.Parent != surface.Object) PutOn(surface);
            }
            OnAir?.Invoke(this);
            yield return Wait.PhysicsStep;
        }
        fallingCorutine = null;
    }

    bool SitsInSocket => CurrentSocketParent != null && CurrentSocketTag is not { onlyDetectHover: true };

    protected override LayerBits TriggerLayersHeard => PhysicsLayer.SurfaceMask;

    protected override void TriggerBegan(Collider other) => LandOn(other);

    protected override void TriggerLasts(Collider other) => LandOn(other);

    void LandOn(Collider other)
    {
        if (SitsInSocket || Physics.SupportCollider is not { Enabled: true } || Physics.Kinematic) return;
        var mayLand = !isMoving && !isOnCollision && other.IsTrigger && !ignoreDropOverDragables
            && CurrentPlacementParent == null && !IgnoreTriggerWhenNotDroppedOnGround;

        if (ignoreDropOverDragables && ignoredHeightOverDragables > Physics.SupportBottom)
        {
            if (Physics.PlacementHit(0) is not { } below) return;
            Physics.Kinematic = below.IsRayOriginPointOverlapedCollHit;
            WFUtilities.SetParent(Object, below.Object);
            CurrentPlacementParent = below;
            EndPassage();
            below.UpdateOrdering();
            PlayDropSound();
            OnGroundPlaced?.Invoke(this, below.Collider);
            return;
        }
        if (!mayLand || other.Object.First<WFPlacementCollider>() is not { } surface) return;
        PutOn(surface);
        CurrentPlacementParent = surface;
        PlayDropSound();
    }

    void EndPassage()
    {
        StopFalling();
        RestoreIgnoredCollidersFromInterval();
        ignoreDropOverDragables = false;
    }

    void PlayDropSound()
    {
        if (WFSoundManager.Instance?.Play(dropSound, 1, is3D: true, target: Transform) is not { } controller) return;
        controller.Pitch = dropPitch;
        controller.WorldPositionZ = WFCameraBounds.Instance?.WorldPositionZ ?? 0;
    }

    protected override void ContactBegan(Contact collision)
    {
        if (CurrentSocketParent != null) OnGroundDroped?.Invoke(this, collision);
        var body = Physics.Body;
        var bounce = MathF.Pow(Math.Clamp(body.Velocity.Y, 0, 2) * 0.5f, 3.5f) * dropSoundVolume;
        if (dropSoundVolume == 1 || bounce > 0.1f) PlayDropSound();
        dropSoundVolume = MathF.Max(0, dropSoundVolume - 0.3f);
        body.Drag += 0.5f;
        if (body.GravityScale > 0) body.GravityScale = Maths.StepTo(body.GravityScale, 1, 0.65f);
        CurrentPlacementParent?.UpdateOrdering();
    }

    protected override void ContactLasts(Contact collision)
    {
        if (collision.PointCount == 0 || SitsInSocket) return;
        // Let go in the middle of a board, it only brushes against that on its way down.
        if (IsFalling && Physics.Velocity.Y > -FallSpeed)
        {
            EndPassage();
            CurrentPlacementParent?.UpdateOrdering();
        }
        if (!isMoving && CurrentPlacementParent == null && !WFUtilities.IsChildOf(Object, collision.Other.Object))
        {
            IgnoreTriggerWhenNotDroppedOnGround = false;
            var surface = collision.Other.Object.First<WFPlacementCollider>();
            if (surface != null) surface.RayHitPoint = collision.FirstPoint;
            // On top of another thing it belongs to what lies below both, or it would be in no room and lost the next day.
            else if (Object.Parent == null) surface = Physics.PlacementHit(0);
            PutOn(surface);
            CurrentPlacementParent = surface;
        }
        // Whoever was thrown has come down anywhere.
        if (isOnItsWay && !isMoving && collision.Other.Object.First<WFPlacementCollider>() is { } board)
        {
            StepOnto(board);
            if (TooLowFor(board, Physics.SupportBottom) != null) BeginDrop();
        }
        // A landing that is left over from yesterday breaks no egg, and sets no skateboard rolling.
        if (!isOnCollision && !isMoving) OnGroundDroped?.Invoke(this, collision);
        (isOnCollision, isOnItsWay, isFresh) = (true, false, false);
    }

    /// <summary>
    /// Lets it pass through the surfaces between its own bottom and that of a lower thing, unless they lie before
    /// that thing. The lowest surface always holds.
    /// </summary>
    public bool IgnoreHeightInterval(float start, float end, WFDraggableObject over) =>
        PassDown(start, end, over.SortingGroup, over.CurrentPlacementParent?.Collider is PolygonCollider);

    bool PassDown(float start, float end, SortGroup before, bool isOnArea)
    {
        if (end <= 0 || start <= end) return false;
        ignoreDropOverDragables = true;

        var hits = surfaceHits;
        Probe.Box(hits, new(WorldPositionX, start + 99), new(0.055f, 0.1f), 0, -Vector2.UnitY, 9999, PhysicsLayer.SurfaceMask);
        // A flat area reaches lower, but whatever falls fast passes through it.
        hits.RemoveAll(static hit => hit.Collider is not (EdgeCollider or BoxCollider));
        // The line of a floor may reach further down elsewhere, as around a pool.
        var ground = hits.Count > 0 ? hits.MinBy(static hit => hit.Point.Y).Collider : null;

        foreach (var hit in hits)
        {
            if (hit.Collider == ground) continue;
            if (hit.Collider!.Transform.Position.Y < 0 || hit.Collider.Object.First<WFPlacementCollider>() is not { } surface) continue;
            // Whoever stands on a board has sunk in by a hair. On a floor others stand right before and behind its line.
            if (hit.Point.Y - (surface.dynamicOrder ? 0 : 0.05f) < end) continue;
            if (surface.SortingGroup is { } group && WFUtilities.IsAInFront(group, before)) continue;
            // Swimming in it, the lower thing reaches under it.
            if (WFUtilities.IsChildOf(before.Object, surface.Object)) continue;
            PassThrough(hit.Collider);
        }
        // On an area a little lower, or it would lie behind what it fell on.
        ignoredHeightOverDragables = isOnArea ? end - 0.01f : end;
        return true;
    }

    /// <summary>
    /// Takes its place in the order of what stands on a floor: the lower in front, and before those of the same height the one that came last.
    /// Whatever has only settled by a hair, or wakes the next day, keeps its place.
    /// </summary>
    internal void StandAt(float height)
    {
        // Things at rest may sink a hundredth of a unit into each other, which is 43. In the front row some stand a little lower than where others land.
        const int hair = 48;
        const float frontRow = 0.2f;
        var order = WFUtilities.GetOrderByY(height);
        var reach = height < frontRow ? WFUtilities.GetOrderByY(0) - order + hair : hair;
        if (IsThere(this)) return;
        // What still falls will cover others below, and none of those before which it was let go.
        var seen = Physics.SeenBounds;
        seen = Box.Around(seen.Centre + new Vector3(0, height - Physics.SupportBottom, 0), seen.Size);
        var front = order;
        foreach (var other in all)
            if (other != this && other.Object is { IsShown: true, Parent: { } ground } && IsThere(other)
                && ground.First<WFPlacementCollider>() is { OrdersByPlace: false } && seen.Overlaps2D(other.Physics.SeenBounds)) front = Math.Max(front, other.SortingOrder + 1);
        SortingOrder = front;

        bool IsThere(WFDraggableObject one) => one.SortingOrder - order >= -hair && one.SortingOrder - order <= reach;
    }

    void PassThrough(Collider surface)
    {
        Physics.Ignore(surface, true);
        collidersListOverDragables.Add(surface);
    }

    static readonly List<Hit> surfaceHits = [];

    public void RestoreIgnoredCollidersFromInterval()
    {
        foreach (var collider in collidersListOverDragables)
            if (collider.Live() != null) Physics.Ignore(collider, false);
        collidersListOverDragables.Clear();
    }

    /// <summary>Lets a free thing drop through to a height beside another one.</summary>
    public void IgnoreTo(float endY, WFDraggableObject? over)
    {
        if (over.Live() is not { } beside)
        {
            WFCDebugLogDisplayer.OwnPrinter("IgnoreTo.over is null!!");
            return;
        }
        if (endY >= WorldPositionY) return;
        var bottom = Physics.SupportBottom;
        WFUtilities.FreeTransform(Object);
        CurrentPlacementParent = null;
        IgnoreTriggerWhenNotDroppedOnGround = false;
        StopFalling();
        if (!IgnoreHeightInterval(bottom, endY, beside)) return;
        PutOn(Physics.PlacementHit(endY - bottom, out expectedHeight, triggersToo: beside.CurrentPlacementParent?.Collider is PolygonCollider));
    }

    /// <summary>Lets it drop where it is, without a finger.</summary>
    public void BeginDrop()
    {
        if (!IsWhole) return;
        Physics.RestoreRefusedSurfaces();
        var surface = Physics.PlacementHit(0);
        if (surface == null && !StandsAtTray)
        {
            LiftOutOfFloor(withEdge: false);
            surface = Physics.PlacementHit(0);
        }
        SortingOrder = WFUtilities.GetOrderByY(Physics.getLowestPoint().Y);
        PutOn(surface);
        IgnoreTriggerWhenNotDroppedOnGround = true;
        Physics.Kinematic = false;
        SetFree();
        ComeBeforeWhatHides(surface);
        if (Object.IsShown) Fall();
        else WFCDebugLogDisplayer.OwnPrinter("You are discarding an inactive object " + Name, Object);
    }

    /// <summary>Comes to rest, silently, on a surface that is hardly lower or higher than it already stands.</summary>
    internal bool SettleDown()
    {
        const float reach = 0.3f;
        if ((OwnBoard(reach) ?? Physics.PlacementHit(reach)) is not { } surface) return false;
        var away = surface.Top - Physics.SupportBottom;
        // Within an area the look for it ends where it begins.
        if (MathF.Abs(away) > reach + 0.001f) return false;
        if (!surface.Collider.IsTrigger || away < 0) WorldPositionY += away;
        // It was on its way past what hides it.
        EndPassage();
        Rest(surface);
        return true;
    }

    /// <summary>What lies in a drawer finds the board of that one first, also when another drawer hangs open right above.</summary>
    WFPlacementCollider? OwnBoard(float reach) => Physics.PlacementHit(0.1f) is { Collider.IsTrigger: false } board
        && board.Object == Object.Parent && Physics.SupportBottom - board.Top < reach ? board : null;

    /// <summary>It lies on the surface to which it belongs. Those behind closed doors and the water of a pool have their own ways.</summary>
    internal bool IsHeldUp => Object.Parent?.First<WFPlacementCollider>() is { } board
        && (board.Collider is not { Works: true, IsTrigger: false } || Physics.PlacementHit(0.1f, triggersToo: false) == board && MathF.Abs(board.Top - Physics.SupportBottom) < 0.1f);

    /// <summary>The same on a board behind a closed door, which is no surface for anybody else.</summary>
    internal bool SettleBehindDoor()
    {
        const float reach = 0.3f;
        foreach (var board in WFPlacementCollider.placements)
        {
            if (board.Collider is not { Works: false, Bounds: var shut } || !board.Object.IsShown) continue;
            var away = shut.Top + WFPhysics.EdgeRadiusOf(board.Collider) - Physics.SupportBottom;
            if (WorldPositionX < shut.Left || WorldPositionX > shut.Right || MathF.Abs(away) > reach) continue;
            WorldPositionY += away;
            Rest(board);
            return true;
        }
        return false;
    }

    /// <summary>Ends its way, wherever that led.</summary>
    internal void RestOn(WFPlacementCollider surface)
    {
        easingBack?.Stop();
        EndPassage();
        Rest(surface);
    }

    void Rest(WFPlacementCollider surface)
    {
        Physics.Kinematic = true;
        PutOn(surface);
        CurrentPlacementParent = surface;
    }

    /// <summary>What others have pressed into the board on which it lies would fall through it when it wakes.</summary>
    internal void RiseOntoSurface()
    {
        // Whatever rests has sunk in by a hair.
        const float hair = 0.005f, reach = 0.1f;
        if (Physics.PlacementHit(reach, triggersToo: false) is not { } surface || surface.Object != Object.Parent) return;
        var depth = surface.Top - Physics.SupportBottom;
        if (depth is > hair and < reach) WorldPositionY += depth;
    }
}
