namespace Wrenfold.Extensions;

/// <summary>Whoever arrives by themselves stands beside the others, and hides nobody.</summary>
public static class StandingRoom
{
    const float Width = 1.45f, Shoulders = 1, Drop = 3, Tall = 2.2f, Face = 0.6f;

    /// <summary>The nearest free place in the same room, rather to the right. Whoever arrives in the picture stays in it, if there is room.</summary>
    /// <param name="seat">Before it nobody is to stand, although it is still empty.</param>
    public static Vector2 From(Vector2 place, Creature? comer, Vector2? seat = null)
    {
        if (WFGeneralGameManager.Instance?.RoomNear(place.X) is not { } room) return place;
        var (left, right) = (room.leftLimit, room.rightLimit);
        if (WFCameraBounds.Instance?.Rect is { } view && place.X > view.xMin - Width && place.X < view.xMax + Width && Nearest(place, comer, MathF.Max(left, view.xMin), MathF.Min(right, view.xMax), seat) is { } inSight) return inSight;
        return Nearest(place, comer, left, right, seat) ?? place;
    }

    static Vector2? Nearest(Vector2 place, Creature? comer, float left, float right, Vector2? seat)
    {
        // Whoever has to step aside anyway goes so many steps more, and stands before no button.
        const int detour = 2;
        var (free, last) = ((Vector2?)null, (right - left) / Width + 1);
        for (var step = 0; step < last; step++)
            foreach (var x in (ReadOnlySpan<float>)[place.X + step * Width, place.X - step * Width])
            {
                var there = place with { X = x };
                if (x <= left + Width / 2 || x >= right - Width / 2 || seat is { } kept && MathF.Abs(x - kept.X) < Shoulders || Creature.everybody.Exists(one => Counts(one, comer) && IsIn(there, one))) continue;
                if (step == 0 || !HidesButton(there, comer)) return there;
                if (free == null) (free, last) = (there, MathF.Min(last, step + detour + 1));
            }
        return free;
    }

    static bool HidesButton(Vector2 place, Creature? comer)
    {
        var foot = comer?.DraggableObject.Physics.PlacementHit(0)?.RayHitPoint.Y ?? place.Y;
        return WFDraggableObject.ButtonsIn(new(place.X, foot + Tall / 2), new(Shoulders, Tall)).Count > 0;
    }

    /// <summary>
    /// How far somebody who was put down steps aside, so as not to stand right before one who sits, nor before the buttons of a place that
    /// another has; 0 when there is no need.
    /// </summary>
    internal static float WayPastSitters(Creature comer)
    {
        var place = comer.WorldPosition;
        return WFECharacterController.characters.Exists(one => Counts(one, comer) && MathF.Abs(one.WorldPositionX - place.X) < Face && IsIn(place, one)
            && (one.charState == CharState.Sitting && !LooksOver(one, comer) || one.DraggableObject.HaveASocketParent() && HidesButton(place, comer)))
            ? From(place, comer).X - place.X
            : 0;
    }

    /// <summary>A cook at a high window sees everybody in the street, and they him.</summary>
    static bool LooksOver(Creature sitter, Creature other) => sitter.Head.Live() is { Bounds.Bottom: var chin } && other.DraggableObject.Physics.SeenBounds.Top <= chin;

    /// <summary>Whoever stands right before a place to which somebody comes by themselves steps aside.</summary>
    internal static void Clear(Vector2 seat, Creature? comer)
    {
        foreach (var one in Creature.everybody.ToArray())
            if (one != comer && one.DraggableObject.DoNotHaveASocketParent() && MathF.Abs(one.WorldPositionX - seat.X) < Face && seat.Y - one.WorldPositionY is > -1 and < Tall)
                one.DraggableObject.StepAside(0, seat);
    }

    /// <summary>Whoever stands on a board comes out when a lid or a drawer hides it: shut in, they would wait in no tray either.</summary>
    internal static void LetOut(SceneObject board)
    {
        if (board.IsRemoved || board.Parent is not { IsShown: true }) return;
        Creature.CallBackTo(board.Transform);
        foreach (var guest in board.AllBelow<Creature>(inactiveToo: true))
        {
            // A baby comes along with whoever holds it.
            if (guest.DraggableObject.HaveASocketParent()) continue;
            WFUtilities.FreeTransform(guest.Object);
            guest.DraggableObject.BeginDrop();
        }
    }

    static bool Counts(Creature one, Creature? comer) => one != comer && (comer == null || !one.Transform.IsWithin(comer.Transform));

    /// <summary>Also when the comer still has to drop to the floor. A face above a seat is hidden from further below.</summary>
    static bool IsIn(Vector2 place, Creature one) =>
        one.PlaceInWorld is { } taken && MathF.Abs(taken.X + one.DraggableObject.WayAside - place.X) < Shoulders && place.Y - taken.Y is < Drop and var above && above > (one.PostureInWorld == CharState.Sitting ? -Tall : -1);
}
