namespace Wrenfold.Core;

public partial class WFDraggableObject
{
    /// <summary>Hair and the upper edge of the picture take as much.</summary>
    const float HeadRoom = 0.4f;

    /// <summary>So much lower than its foot, a thing lies before furniture also where the line of the floor, which would catch it, runs right behind that.</summary>
    const float BeforeFurniture = 0.1f;

    /// <summary>
    /// The furniture on a board of which somebody could not stand: on the mantelpiece the tall would have their faces behind the
    /// corner buttons or above the picture, between two boards everybody would stand in the upper one, and in a cupboard without a head.
    /// </summary>
    WFStandsAtHeight? TooLowFor(WFPlacementCollider surface, float foot)
    {
        if (!IsCreature || surface.Object.FirstAbove<WFStandsAtHeight>() is not { } furniture) return null;
        var head = foot + Physics.DraggableCollider!.Bounds.Top - Physics.SupportBottom;
        if (head > WFCameraBounds.Instance!.Rect.yMax - HeadRoom || head > foot + surface.roomAbove || head > surface.SortingGroup?.Window?.Top) return furniture;
        foreach (var board in WFPlacementCollider.placements)
            if (board is { letsHeadsThrough: false, Collider: { IsTrigger: false, Works: true, Bounds: var line } } && line.Bottom > foot + 0.1f && line.Bottom < head
                && line.Left < WorldPositionX && line.Right > WorldPositionX && board.Object.FirstAbove<WFStandsAtHeight>() == furniture) return furniture;
        return null;
    }

    /// <summary>
    /// What was let go last is in view: if something that stands lower would hide it on the floor or the wall, or somebody who sits
    /// before a cushion or a bench, it goes down to the foot of that.
    /// </summary>
    bool ComeBeforeWhatHides(WFPlacementCollider? surface)
    {
        if (surface is not { IsRayOriginPointOverlapedCollHit: true }) surface = Physics.PlacementHit(0, triggersToo: false);
        if (StandsAtTray || surface == null) return false;

        var (bottom, middle) = (Physics.SupportBottom, Physics.DraggableCollider!.Bounds.Centre);
        var landing = surface.Collider.IsTrigger ? bottom : surface.Top;
        if (TooLowFor(surface, landing) is { } furniture)
        {
            foreach (var board in WFPlacementCollider.placements)
                if (board.Collider is { IsTrigger: false } line && board.Object.FirstAbove<WFStandsAtHeight>() == furniture) PassThrough(line);
            expectedHeight = furniture.Foot - BeforeFurniture;
            ignoredHeightOverDragables = expectedHeight - 0.01f;
            return ignoreDropOverDragables = true;
        }
        // From half beside a cushion it is about to go on to that.
        var way = WayOnto(surface);
        var (foot, hider, isInSight) = (landing, (SortGroup?)null, LiesInSight(surface));
        if (isInSight && !HangsOn(surface) && FurnitureBefore(landing, landing - bottom) is { SortingGroup: { } group } covering) (foot, hider) = (covering.Foot - BeforeFurniture, group);
        // Before a car it may be hidden again, by a can that stands there.
        for (var height = landing; ; height = foot)
        {
            var place = new Vector2(middle.X + way, middle.Y - bottom + height);
            Probe.Point(surfaceHits, place, PhysicsLayer.InteractiveMask);
            foreach (var hit in surfaceHits)
                if (hit.Collider is { IsTrigger: true } touched && WFPhysics.InputOf(touched) is { Works: true } input && (isInSight || input is WFDraggableObject { IsSeated: true })) StepBefore(input);
            if (HeldInSeatAt(place) is { } held) StepBefore(held);
            if (foot >= height) break;
        }
        if (hider == null) return false;
        expectedHeight = foot;
        WorldPositionX += way;
        var passes = PassDown(bottom, foot, hider, isOnArea: true);
        WorldPositionX -= way;
        return passes;

        void StepBefore(IRequireOrderAndLayerUpdate other)
        {
            if (other != this && !WFUtilities.IsChildOf(surface.Object, other.Object) && FootOf(other) is > 0 and var lower && lower < foot) (foot, hider) = (lower, other.SortingGroup);
        }
    }

    /// <summary>Whom a machine holds in a seat no finger finds, and they hide as much.</summary>
    static WFDraggableObject? HeldInSeatAt(Vector2 place) =>
        all.Find(one => one is { IsSeated: true, IsInWorld: true, Physics.DraggableCollider: { Works: false, Bounds: var seen } } && seen.Contains(place));

    /// <summary>What hangs on the wall or flies before it is drawn over furniture.</summary>
    static bool HangsOn(WFPlacementCollider surface) => surface.Object.Layer == PhysicsLayer.L_WALL();

    static bool LiesInSight(WFPlacementCollider surface) => surface.Object.Layer == PhysicsLayer.L_FLOOR() || HangsOn(surface);

    /// <summary>Its middle, and halfway to each of its ends, in shares of its size: a mere tip that looks out is not in view.</summary>
    static readonly Vector2[] spots = [new(0, 0), new(0.25f, 0), new(-0.25f, 0), new(0, 0.25f), new(0, -0.25f)];

    /// <summary>
    /// It rests where nobody sees it, or no finger gets at it: a ball that has rolled behind a bed, which nobody can push aside.
    /// The answer is the place of what hides it.
    /// </summary>
    internal Vector2? HiddenFrom()
    {
        // Plaster and bandages hang on their wearer, also under a blanket.
        if (!IsLoose || IsFalling || Object.Parent?.First<WFPlacementCollider>() is not { } surface) return null;
        // Things that content has put behind others are to be found there; nobody is, unless behind bars.
        if (CurrentPlacementParent != surface && !hasMovedOn && (!IsCreature || surface.Object.FirstAbove<WFStandsAtHeight>() != null)) return null;
        if (!LiesInSight(surface) || Physics.Velocity.LengthSquared() > 0.01f || Physics.DraggableCollider is not { Works: true }) return null;
        // A bus that stops before the flowers at the kerb drives on again.
        var isAtHome = !IsCreature && IsWhereItBegan;
        if (!HangsOn(surface) && FurnitureBefore(Physics.SupportBottom, 0) is { } furniture) return isAtHome && furniture.HasMoved ? null : furniture.WorldPosition;
        return !isAtHome && IsOutOfReach() ? WorldPosition : null;
    }

    bool IsOutOfReach()
    {
        var foot = Physics.SupportBottom;
        foreach (var spot in spots)
        {
            if (WFCameraManager.Instance?.GetObjectAtPosition(PlaceOf(spot)) is not WFClickableObject front) return false;
            // What stands on a counter and is drawn as if it stood on the floor lies behind all that is there.
            if ((FootOf(front) is not (> 0 and var lower) || lower >= foot) && IsHeldUp) return false;
        }
        return true;
    }

    /// <summary>The furniture that would hide all of it.</summary>
    /// <param name="up">How much higher than now it would be.</param>
    WFStandsAtHeight? FurnitureBefore(float foot, float up)
    {
        WFStandsAtHeight? front = null;
        foreach (var spot in spots)
            if ((front = WFStandsAtHeight.Before(PlaceOf(spot) + new Vector2(0, up), foot)) == null) return null;
        return front;
    }

    Vector2 PlaceOf(Vector2 spot)
    {
        var bounds = Physics.DraggableCollider!.Bounds;
        // Somebody is seen by the face, not by a cap above the roof of a bus.
        return bounds.Centre.Flat() + spot * (IsCreature ? 0.7f : 1) * bounds.Size.Flat();
    }

    /// <summary>
    /// How high something stands on the floor. What lies on furniture stands where that does. Whoever hangs stands nowhere; whoever sits or lies has
    /// their feet before the seat, and on a mattress or in the arms of others they are where those stand.
    /// </summary>
    internal static float? FootOf(IRequireOrderAndLayerUpdate input)
    {
        if (input is WFDraggableObject { IsLoose: true } thing) return thing.Physics.SupportBottom;
        if (input is WFDraggableObject { IsCreature: true } && input.Object.Parent?.FirstAbove<WFDraggableObject>() is { IsLoose: true } carrier) return carrier.Physics.SupportBottom;
        return input is WFDraggableObject { IsCreature: true, IsSeated: false, IsAsleep: false } ? null : input.Object.FirstAbove<WFStandsAtHeight>()?.Foot - BeforeFurniture;
    }
}
