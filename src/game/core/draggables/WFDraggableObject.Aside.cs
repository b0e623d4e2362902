namespace Wrenfold.Core;

public partial class WFDraggableObject
{
    /// <summary>How far it still has to go, so that two who step aside at once do not take the same place.</summary>
    internal float WayAside { get; private set; }

    bool IsInWorld => Object.IsShown && !IsInTray;

    /// <summary>How far it is to both walls of its room.</summary>
    (float Left, float Right)? ToWalls =>
        WFGeneralGameManager.Instance?.RoomNear(WorldPositionX) is { } room && Physics.SeenBounds is var seen ? (room.leftLimit - seen.Left, room.rightLimit - seen.Right) : null;

    /// <summary>Nothing stands half beside the end of a board that is long enough for it, or right before a thing that it hides.</summary>
    void StepOnto(WFPlacementCollider surface)
    {
        if (RoomOn(surface) is not var (left, right)) return;
        var aside = WayOnto(surface);
        if (aside == 0 && !IsCreature && (isFresh || !LiesInSight(surface))) aside = WayPastHidden(surface, left, right);
        Step(aside);
    }

    float WayOnto(WFPlacementCollider surface) => RoomOn(surface) is var (left, right) ? MathF.Max(0, left) + MathF.Min(0, right) : 0;

    /// <summary>How far it is to both ends of a board that is long enough for it.</summary>
    (float Left, float Right)? RoomOn(WFPlacementCollider surface) =>
        surface.Collider is EdgeCollider or BoxCollider { IsTrigger: false } && ToEnds(surface) is var ends && ends.Left <= ends.Right ? ends : null;

    (float Left, float Right) ToEnds(WFPlacementCollider surface)
    {
        var (board, foot) = (surface.Collider.Bounds, Physics.SupportCollider!.Bounds);
        return (board.Left - foot.Left, board.Right - foot.Right);
    }

    /// <returns>Whether there is another seat, which is taken at once.</returns>
    bool StepPastSitters()
    {
        if (Object.First<Creature>() is not { } somebody || StandingRoom.WayPastSitters(somebody) is not (not 0 and var way)) return false;
        way = FirmWay(way);
        WorldPositionX += way;
        if (SitsDownOn(Physics.PlacementHit(0))) return true;
        WorldPositionX -= way;
        Step(way);
        return false;
    }

    /// <summary>Whoever makes room on a counter does not end half beside the next one.</summary>
    float FirmWay(float way)
    {
        WorldPositionX += way;
        var onto = Physics.PlacementHit(0) is { } surface ? WayOnto(surface) : 0;
        WorldPositionX -= way;
        return way + onto;
    }

    float WayPastHidden(WFPlacementCollider board, float left, float right)
    {
        // The line of a floor goes on behind the walls.
        if (ToWalls is var (leftWall, rightWall)) (left, right) = (MathF.Max(left, leftWall), MathF.Min(right, rightWall));
        return WayPast(PlacesOf(other => other.LiesOn(board) && Object.First<WFEStackable>()?.FallsOnto(other) != true), left, right);
    }

    /// <summary>The second apple on the floor lies beside the first.</summary>
    void StepBeside(WFDraggableObject other)
    {
        if (!MakesRoomFor(other) || ToWalls is not var (left, right)) return;
        // Beside the end of a board it would hang in the air.
        if (other.CurrentPlacementParent is { Collider: EdgeCollider } board && ToEnds(board) is var ends) (left, right) = (MathF.Max(left, ends.Left), MathF.Min(right, ends.Right));
        Step(WayPast(AsHighAs(other), left, right));
    }

    /// <summary>What was only tapped out of a pile on the floor lies beside it, or the next tap would miss the pile.</summary>
    void StepPastSource()
    {
        if (source.Live() is not { Bounds: var pile } || !pile.Overlaps2D(Physics.SeenBounds) || ToWalls is not var (left, right)) return;
        var others = AsHighAs(this);
        // Its middle is enough for a finger.
        others.Add(Box.Around(pile.Centre, pile.Size / 2));
        var way = WayPast(others, left, right);
        if (way == 0) return;
        easingBack?.Stop();
        Step(way);
    }

    /// <summary>People stand before things as they like, but not right before each other.</summary>
    bool MakesRoomFor(WFDraggableObject other) => other != this && (other.IsCreature || !IsCreature);

    List<Box> AsHighAs(WFDraggableObject other) => PlacesOf(one => MakesRoomFor(one) && one.LiesAsHighAs(other));

    bool LiesAsHighAs(WFDraggableObject other) => IsLoose && MathF.Abs(Physics.SupportBottom - other.Physics.SupportBottom) < 0.3f;

    bool LiesOn(WFPlacementCollider board) => Object.Parent == board.Object && IsLoose;

    /// <summary>What is seen of certain others.</summary>
    List<Box> PlacesOf(Predicate<WFDraggableObject> counts) => all.FindAll(other => other != this && counts(other)).ConvertAll(static other => other.Physics.SeenBounds);

    /// <summary>A brush and a lipstick that were let go at one face come to lie side by side below it.</summary>
    void FindGapAtFeet(WFDraggableObject person)
    {
        const float depth = 0.4f, near = 2;
        if (IsCreature || IsSteppingAside) return;
        // Before a mattress there is room, however wide it is.
        var bed = person.Outermost;
        var way = WayToGap(LiesThere, TallBefore(expectedHeight));
        if (MathF.Abs(way) > near) way = WayToGap(LiesThere);
        if (way == 0) return;
        // Past what stands behind the gap as well.
        WorldPositionX += way;
        IgnoreHeightInterval(Physics.SupportBottom, expectedHeight, person);
        WorldPositionX -= way;
        Step(way);

        bool LiesThere(WFDraggableObject other) => other != bed && other.IsLoose && MathF.Abs(other.Physics.SupportBottom - expectedHeight) < depth;
    }

    /// <summary>Whatever stands lower, and is tall enough to hide this at a height: an apple let go at the hamster in its cup does not go behind the dog.</summary>
    List<Box> TallBefore(float height)
    {
        var top = height + 0.7f * Physics.SeenBounds.Size.Y;
        return PlacesOf(one => one.IsLoose && one.Physics.SupportBottom < height && one.Physics.SeenBounds.Top > top);
    }

    /// <summary>A sweet or a coin that makes room for the next one does not come to lie right before those below.</summary>
    /// <param name="next">What comes instead. Still in the hand, it lies nowhere.</param>
    internal void RollAside(WFDraggableObject? next = null)
    {
        const float inView = 4;
        if (!IsInWorld) return;
        var top = Physics.SeenBounds.Top;
        // Behind a dog nobody would find it.
        List<Box> kept = [.. Physics.PlacementHit(0, triggersToo: false) is { } ground ? ButtonsAbout(ground.RayHitPoint.Y) : [], .. PlacesOf(other => other.IsCreature && IsAbove(other))];
        var way = WayToGap(other => LiesBelow(other) || other.IsFruit && other.Physics.SeenBounds.Bottom < top, kept);
        // Before a long bed it stays where it can be seen.
        if (MathF.Abs(way) > inView) way = WayToGap(LiesBelow, kept);
        // So it does where the whole floor is full: out of the picture, a child would take it for lost.
        if (MathF.Abs(way) > inView || LeavesPicture(way)) FallAside(next);
        else if (way != 0) Run(YStepAside(way));

        bool LiesBelow(WFDraggableObject other) => other != next && IsAbove(other);
    }

    bool LeavesPicture(float way)
    {
        return WFCameraBounds.Instance?.Rect is { } view && IsSeen(WorldPositionX) && !IsSeen(WorldPositionX + way);

        bool IsSeen(float x) => x > view.xMin && x < view.xMax;
    }

    /// <summary>What can be pressed about where it will stand, such as the wheel before a row of dummies.</summary>
    List<Box> ButtonsAbout(float foot)
    {
        const float reach = 4;
        var height = Physics.SeenBounds.Size.Y;
        return ButtonsIn(new(WorldPositionX, foot + height / 2), new(2 * reach, height));
    }

    /// <summary>What can be pressed there and is small enough to be hidden.</summary>
    internal static List<Box> ButtonsIn(Vector2 middle, Vector2 size)
    {
        const float largest = 1.1f;
        Probe.Box(surfaceHits, middle, size, layers: PhysicsLayer.InteractiveMask);
        var buttons = new List<Box>();
        foreach (var hit in surfaceHits)
            if (hit.Collider is { Bounds: var seen } touched && seen.Size.X <= largest && seen.Size.Y <= largest && WFPhysics.InputOf(touched) is WFClickableObject { Works: true }) buttons.Add(seen);
        return buttons;
    }

    /// <summary>
    /// What makes room for the next one goes where a finger took that up; if that was right here or far away, to the nearest
    /// gap. The next one is still at the finger, and will be here.
    /// </summary>
    internal void ChangePlacesWith(WFDraggableObject next)
    {
        const float inView = 8, depth = 0.5f;
        if (!IsInWorld) return;
        var way = next.startPositionWhenPointerIsDown.X - WorldPositionX;
        if (MathF.Abs(way) > inView || MathF.Abs(way) < Physics.SeenBounds.Size.X / 2) way = WayToGap(other => other != next && other.IsLoose && MathF.Abs(other.Physics.SupportBottom - Physics.SupportBottom) < depth, [Box.Around(Physics.SeenBounds.Centre, next.Physics.SeenBounds.Size)]);
        Run(YStepAside(way));
    }

    /// <summary>A dish that makes room for the next one stays on its counter, and hides neither that one nor those before. False where it falls to the floor.</summary>
    internal bool StayBeside(WFDraggableObject next)
    {
        if (Object.Parent?.First<WFPlacementCollider>() is not { Collider: EdgeCollider } counter || counter.Object.Layer == PhysicsLayer.L_FLOOR()) return false;
        var (left, right) = ToEnds(counter);
        if (WayPast(PlacesOf(other => other == next || other.LiesOn(counter)), left, right) is not 0 and var way) Run(YStepAside(way));
        return true;
    }

    bool IsAbove(WFDraggableObject other)
    {
        const float depth = 5.5f;
        return other.IsLoose && Physics.SupportBottom - other.Physics.SupportBottom is > 0.1f and < depth;
    }

    /// <summary>What comes to lie where others do lies next to them on the same board, and not before a button.</summary>
    internal void LieBesideOthers()
    {
        if (IsCreature || HaveASocketParent() || Physics.PlacementHit(0) is not { } surface) return;
        var (buttons, ends) = (ButtonsAbout(Physics.SupportBottom), ToEnds(surface));
        var way = WayToGap(LiesInRow, buttons, ends: ends);
        // On a full board a part of each is seen.
        if (way == 0) way = WayPast([.. PlacesOf(LiesInRow), .. buttons], ends.Left, ends.Right);
        WorldPositionX += way;
    }

    /// <summary>What comes back, and a gift, lies among those that began there with it, unless a child has put something there meanwhile.</summary>
    internal void LieBesideWhatCame()
    {
        if (all.Exists(other => other != this && !other.IsCreature && !BeganBeside(other) && LiesInRow(other) && Physics.MeetsInSight(other.Physics)
            // The flowers of a vase wait here for it.
            && WFPoolManager.Instance?.IsAway(other) != true)) LieBesideOthers();
    }

    /// <summary>What was made in this one's own place has come there.</summary>
    bool BeganBeside(WFDraggableObject other) => other.IsWhereItBegan && other.StartSocket == StartSocket;

    bool LiesInRow(WFDraggableObject other)
    {
        const float depth = 0.3f;
        return StartSocket is { } home && other.CurrentSocketParent == home || other.IsLoose && MathF.Abs(other.Physics.SupportBottom - Physics.SupportBottom) < depth;
    }

    /// <summary>A present that falls into the middle of the view lands between the toys there, not behind one. False when there is no gap in view.</summary>
    internal bool FindGapBelow()
    {
        const float inView = 4, depth = 1.5f, gap = 0.35f;
        var foot = Physics.SupportBottom;
        var way = WayToGap(other => other.IsLoose && foot - other.Physics.SupportBottom is > -0.1f and < depth, gap: gap);
        if (MathF.Abs(way) > inView) return false;
        WorldPositionX += way;
        return true;
    }

    /// <summary>The shortest way to where it covers none of certain others that are about, nor any of these places; 0 when it is there, or nowhere is.</summary>
    /// <param name="ends">How far it may go, if not to the walls.</param>
    float WayToGap(Predicate<WFDraggableObject> counts, List<Box>? places = null, float gap = 0.05f, (float Left, float Right)? ends = null)
    {
        if (ToWalls is not var (left, right)) return 0;
        if (ends is { } board) (left, right) = (MathF.Max(left, board.Left), MathF.Min(right, board.Right));
        var seen = Physics.SeenBounds;
        var taken = PlacesOf(other => !other.IsCreature && counts(other));
        taken.AddRange(places ?? []);
        return IsFree(0) ? 0 : Shortest(taken, one => (one.Left - seen.Right - gap, one.Right - seen.Left + gap), way => way > left && way < right && IsFree(way)) ?? 0;

        bool IsFree(float way) => !taken.Exists(one => one.Left < seen.Right + way && one.Right > seen.Left + way);
    }

    /// <summary>The shortest way to where it hides none of these, as far as there is room; 0 when all can still be found.</summary>
    float WayPast(List<Box> others, float furthestLeft, float furthestRight)
    {
        if (!HidesAny(0)) return 0;
        var seen = Physics.SeenBounds;
        return Shortest(others, behind => (behind.Left - seen.Right, behind.Right - seen.Left), Fits)
            // On a small table a part of each slice of cake is seen.
            ?? Shortest(others, behind => (behind.Centre.X - seen.Centre.X - seen.Size.X / 3, behind.Centre.X - seen.Centre.X + seen.Size.X / 3), Fits) ?? 0;

        bool Fits(float way) => way >= furthestLeft && way <= furthestRight && !HidesAny(way);

        bool HidesAny(float way) => others.Exists(other => Hides(other, way));
    }

    /// <summary>Of the ways to the left and to the right of each of these, the shortest that will do.</summary>
    static float? Shortest(List<Box> others, Func<Box, (float Left, float Right)> waysPast, Predicate<float> fits)
    {
        float? shortest = null;
        foreach (var other in others)
        {
            var (left, right) = waysPast(other);
            Try(left);
            Try(right);
        }
        return shortest;

        void Try(float way)
        {
            if ((shortest == null || MathF.Abs(way) < MathF.Abs(shortest.Value)) && fits(way)) shortest = way;
        }
    }

    /// <summary>Whether nothing worth speaking of would be seen of the other one, so much further on.</summary>
    bool Hides(Box behind, float way) => Hides(Physics.SeenBounds, behind, way);

    static bool Hides(Box seen, Box behind, float way)
    {
        // A cup is as hidden at the rim of a broad cake as in its middle.
        var covered = MathF.Max(0, seen.Size.X - behind.Size.X) / 2 + 0.15f * behind.Size.X;
        return MathF.Abs(behind.Centre.X - seen.Centre.X - way) <= covered && behind.Size.X <= 1.1f * seen.Size.X && behind.Size.Y <= 1.1f * seen.Size.Y;
    }

    /// <summary>
    /// An old dress lies beside its wearer, and neither before nor behind the new one and those that fell earlier. Where clothes
    /// lie all about, it goes where most is seen of both.
    /// </summary>
    /// <param name="next">What comes instead, when it is still in the hand.</param>
    internal void FallAside(WFDraggableObject? next = null)
    {
        const float width = 0.85f, bearable = 0.5f;
        if (!IsInWorld || WFCameraBounds.Instance is not { Rect: var view } camera) return;
        var step = WorldPositionX < camera.WorldPositionX ? width : -width;
        var others = PlacesOf(other => other != next && (other.IsCreature ? other.IsInWorld : IsAbove(other) || other.LiesAsHighAs(this)));
        var (way, least) = (0f, float.MaxValue);
        foreach (var place in (ReadOnlySpan<int>)[1, 2, 3, 4, -1, -2, -3, -4])
        {
            if (least <= bearable || WorldPositionX + place * step is var there && (there < view.xMin + width || there > view.xMax - width)) continue;
            if (ShareCovered(others, place * step) is var covered && covered < least) (way, least) = (place * step, covered);
        }
        Run(YStepAside(way));
    }

    /// <summary>How much it has in common with any of these, so much further on, measured by the narrower one.</summary>
    float ShareCovered(List<Box> others, float way)
    {
        const float narrowest = 0.1f;
        var (seen, most) = (Physics.SeenBounds, 0f);
        foreach (var other in others)
        {
            var common = MathF.Min(seen.Right + way, other.Right) - MathF.Max(seen.Left + way, other.Left);
            most = MathF.Max(most, common / MathF.Max(narrowest, MathF.Min(seen.Size.X, other.Size.X)));
        }
        return most;
    }

    /// <summary>To the next free place, so that somebody else can stand here. At a distance of 0, only if somebody does.</summary>
    internal void StepAside(float distance = 1.45f, Vector2? seat = null)
    {
        if (!IsInWorld || Object.First<Creature>() is not { } somebody) return;
        var way = StandingRoom.From(WorldPosition + new Vector2(distance, 0), somebody, seat).X - WorldPositionX;
        if (way != 0) Run(YStepAside(FirmWay(way)));
    }

    /// <summary>Nothing while it is on its way already.</summary>
    void Step(float way)
    {
        if (way != 0 && !IsSteppingAside) steppingAside = Run(YStepAside(way));
    }

    Steps YStepAside(float distance)
    {
        WayAside = distance;
        try
        {
            for (var share = 0f; share < 1 && !isMoving && DoNotHaveASocketParent();)
            {
                var step = MathF.Min(1 - share, Haste * Clock.FrameTime);
                share += step;
                WorldPositionX += step * distance;
                WayAside = (1 - share) * distance;
                yield return Wait.Frame;
            }
            if (HasLeftBoard) Fall();
        }
        finally
        {
            WayAside = 0;
        }
    }

    /// <summary>It had landed on a table and went on over the edge. On the floor it would still belong to that, and have no shadow.</summary>
    bool HasLeftBoard =>
        !isMoving && DoNotHaveASocketParent() && CurrentPlacementParent.Live() is { Collider: EdgeCollider { Bounds: var board } }
        && Physics.SupportCollider is { Bounds: var foot } && (foot.Right < board.Left || foot.Left > board.Right);
}
