namespace Wrenfold.Custom;

public sealed partial class WFCMallBasketHoop
{
    /// <summary>What comes back to where it was may be lower by a hair.</summary>
    const float Hair = 0.01f;

    /// <summary>Seconds for each unit that a ball rolls aside.</summary>
    const float Rolling = 0.4f;

    readonly Dictionary<Transform, Routine?> flights = [];

    /// <summary>Where the balls that are on their way come to lie.</summary>
    readonly Dictionary<Transform, Vector2> goals = [];

    /// <summary>Throws a ball at the hoop, from wherever it is.</summary>
    public void ReceiveBall(Transform ball)
    {
        RemoveBallListener(ball);
        sign.Start(ShowKept());
        Fly(ball, Throw(ball));
    }

    /// <summary>No finger catches a ball on its way. A save that is made meanwhile knows nothing of that.</summary>
    void Fly(Transform ball, Steps way)
    {
        if (flights.Remove(ball, out var last)) last?.Stop();
        flights[ball] = null;
        var run = Run(Guard(ball, way));
        if (!run.HasEnded) flights[ball] = run;
    }

    Steps Guard(Transform ball, Steps way)
    {
        var hold = new Hold();
        if (ColliderOf(ball) is { } touched) hold.Take(touched);
        try
        {
            yield return Wait.Inner(way);
        }
        finally
        {
            hold.Release();
            goals.Remove(ball);
        }
        flights.Remove(ball);
    }

    Steps Throw(Transform ball)
    {
        var turn = ball.LocalPosition.X;
        yield return Wait.Inner(Throw(ball, 1, turn));
        yield return Wait.Inner(Throw(ball, -1, turn));

        WFUtilities.SetParent(ball.Object, cover.sortingGroup.Live()?.Object);
        sounds.PlaySound(sounds.backboard);
        var bottom = BottomOf(ball);
        var isHeld = !isActive;
        if (net.collider.Live() is { } inside && inside.Contains(bottom))
        {
            WFUtilities.SetParent(ball.Object, net.transform.Live()?.Object);
            WFCDebugLogDisplayer.OwnPrinter("ball in net");
            sounds.PlaySound(sounds.ballInNet);
            if (isActive) Score();
        }
        else if (edge.collider.Live() is { } rim && rim.Contains(bottom))
        {
            yield return Wait.Inner(Move(ball, ball.Position.Flat() + edge.push, edge.duration, Spin(ball.Position.Flat() + edge.push)));
            isHeld = !isActive;
        }
        else isHeld &= bottom.Y >= targets[cover.index].transform!.Position.Y - Hair;
        yield return Wait.Inner(Drop(ball, 0, isHeld));
    }

    /// <summary>Half of a throw: up, or down again, and a third of the way that is left to the net.</summary>
    Steps Throw(Transform ball, float direction, float rotateDirection)
    {
        var from = ball.Position.Flat();
        var to = new Vector2((2 * from.X + net.transform!.Position.X) / 3, from.Y + direction * upForce);
        return Move(ball, to, throwDuration / 2, rotateDirection, scaleTo);
    }

    /// <summary>Down the steps of the ramp that lie below a ball. The keeper lets through what comes during a game.</summary>
    Steps Drop(Transform ball, int level, bool isHeld = false)
    {
        for (; level < targets.Length; level++)
        {
            if (level == cover.index + 1 && isHeld && !isActive) break;
            var step = targets[level];
            var place = step.transform!;
            var (radius, size) = (RadiusOf(ball), place.LocalScale.Flat());
            if (place.Position.Y >= ball.Position.Y - radius) continue;

            radius *= size.Y / ball.LocalScale.Y;
            var x = ball.Position.X + (place.Position.X > ball.Position.X ? -1 : 1) * step.horizontalForce;
            var to = new Vector2(x, place.Position.Y + radius);
            if (level == targets.Length - 1) to = FreePlace(ball, to, radius, ballArea!);
            else if (level == cover.index && isHeld && !isActive) to = FreePlace(ball, to, radius, cover.sortingGroup!);
            else if (level <= cover.index) to = Within(cover.sortingGroup!, to, radius);
            yield return Wait.Inner(Move(ball, to, Vector2.Distance(ball.Position.Flat(), to) * step.duration, Spin(to), size));
        }
        var isKept = level == cover.index + 1;
        var rest = FreePlace(ball, ball.Position.Flat(), RadiusOf(ball), isKept ? cover.sortingGroup! : ballArea!);
        yield return Wait.Inner(Move(ball, rest, Vector2.Distance(ball.Position.Flat(), rest) * Rolling, Spin(rest)));
        if (!isKept) LayInto(ballArea!.Object, ball);
        else if (isActive && level < targets.Length) yield return Wait.Inner(Drop(ball, level));
        else AddBallToCover(ball);
    }

    Steps Move(Transform ball, Vector2 to, float duration, float rotateDirection, Vector2? scale = null)
    {
        var (from, end) = (ball.Position.Flat(), Clock.Now + duration);
        var (fromSize, size) = (ball.LocalScale.Flat(), scale ?? ball.LocalScale.Flat());
        while (Clock.Now < end)
        {
            var share = Math.Clamp(1 - (end - Clock.Now) / duration, 0, 1);
            ball.Position = Vector2.Lerp(from, to, share).At(0);
            ball.LocalScale = Vector2.Lerp(fromSize, size, share).At(1);
            ball.LocalAngles += rotateDirection * throwRotation;
            yield return Wait.Frame;
        }
        ball.Position = to.At(0);
        ball.LocalScale = size.At(1);
    }

    float Spin(Vector2 to) => -2 * Transform.ToLocal(to.At(0)).X;

    /// <summary>Balls lie side by side; the fuller the place, the closer. In the tray they roll to its left end.</summary>
    Vector2 FreePlace(Transform ball, Vector2 wanted, float radius, Component area)
    {
        var near = Within(area, area == ballArea ? wanted with { X = float.MinValue } : wanted, radius);
        var width = area.Object.First<Collider>()!.Bounds.Size.X;
        for (var gap = 1.8f * radius; gap > 0; gap -= radius / 4)
            for (var away = 0f; away < width; away += radius / 10)
                foreach (var x in (ReadOnlySpan<float>)[near.X + away, near.X - away])
                    if (near with { X = x } is var place && Within(area, place, radius) == place && IsFree(ball, place, gap, area)) return goals[ball] = place;
        return near;
    }

    static Vector2 Within(Component area, Vector2 place, float radius)
    {
        var bounds = area.Object.First<Collider>()!.Bounds;
        return place with { X = Math.Clamp(place.X, bounds.Left + radius, bounds.Right - radius) };
    }

    bool IsFree(Transform ball, Vector2 place, float gap, Component area)
    {
        foreach (var lying in area.Transform.Children)
            if (lying != ball && !flights.ContainsKey(lying) && ColliderOf(lying) != null && Vector2.Distance(lying.Position.Flat(), place) < gap) return false;
        foreach (var (flying, goal) in goals)
            if (flying != ball && Vector2.Distance(goal, place) < gap) return false;
        return true;
    }

    /// <summary>From now on it lies there as if a hand had put it there: it can be taken, today and tomorrow.</summary>
    static void LayInto(SceneObject place, Transform ball)
    {
        if (ball.Object.First<WFDraggableObject>() is not { } thing || place.First<WFSocket>() is not { } socket)
        {
            WFUtilities.SetParent(ball.Object, place);
            return;
        }
        thing.CurrentSocketParent?.ForceRemove(thing);
        socket.Receive(thing, new(socket.socketTag, Vector2.Zero, thing.LocalRotation, false), false, null, true);
    }

    /// <summary>A ball that is in the air when a day ends would hang there on the next one.</summary>
    void LayDownAll()
    {
        foreach (var ball in flights.Keys.ToArray()) LayDown(ball);
    }

    /// <summary>Ends its way at once, in the tray.</summary>
    internal void LayDown(Transform ball)
    {
        if (flights.Remove(ball, out var run)) run?.Stop();
        if (ball.Live() == null) return;
        var floor = targets[^1].transform!;
        var radius = RadiusOf(ball) * floor.LocalScale.Y / ball.LocalScale.Y;
        ball.Position = FreePlace(ball, new(ball.Position.X, floor.Position.Y + radius), radius, ballArea!).At(0);
        ball.LocalScale = floor.LocalScale;
        goals.Remove(ball);
        LayInto(ballArea!.Object, ball);
    }

    static Collider? ColliderOf(Transform ball) => ball.Object.First<WFDraggableObject>()?.Physics.DraggableCollider ?? ball.Object.First<Collider>();

    /// <summary>The bounds of a box grow when it turns, and a ball doesn't.</summary>
    static float RadiusOf(Transform ball) => ColliderOf(ball) switch
    {
        BoxCollider box => box.Size.Y * MathF.Abs(ball.WorldScale.Y) / 2,
        { } collider => collider.Bounds.Size.Y / 2,
        _ => 0,
    };

    static Vector2 BottomOf(Transform ball) => ball.Position.Flat() - new Vector2(0, RadiusOf(ball));
}
