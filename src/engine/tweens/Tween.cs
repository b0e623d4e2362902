namespace Wrenfold.Engine;

/// <summary>What a tween writes. Those of different kinds run side by side.</summary>
enum TweenKind
{
    MoveTo, MoveBy, MoveFrom,
    RotateTo, RotateBy,
    ScaleTo, ScaleFrom,
    Tint, Fade,
    PunchPlace, PunchAngles, PunchScale,
    ShakePlace, ShakeAngles, ShakeScale,
    Value,
}

/// <summary>One running tween. They are used again, so nobody outside keeps one.</summary>
sealed class Tween
{
    const float PunchPeriod = 0.3f;

    readonly List<ITinted> tinted = [];
    readonly List<Color> tints = [];

    internal EngineObject Target;
    internal TweenKind Kind;
    internal TweenPlan Plan;

    /// <summary>The colour of a tint, or both ends of a value.</summary>
    internal Vector4 Goal;
    internal Action<float>? Take;
    internal bool HasBegun, HasEnded;

    // Where it starts, what it blends towards, and what it leaves behind: an angle may go many times around.
    Vector3 start, end, last;
    bool writesX, writesY, writesZ;
    // Without and with the shift of a punch or shake.
    Vector3 resting, shifted;
    bool local;
    float time;
    double since;
    double? pausedAt;
    int runs;

    double Now => Plan.IgnoresTimeScale ? Clock.FrameNumber / (double)Clock.FramesASecond : Clock.Exact;

    internal bool IsShift => Kind is >= TweenKind.PunchPlace and <= TweenKind.ShakeScale;

    /// <summary>Whatever this tween needs is still there.</summary>
    internal bool IsLive => !Target.IsRemoved && Plan.Owner is not { IsRemoved: true };

    Transform Transform => ((SceneObject)Target).Transform;

    /// <summary>Which property it writes: the same for to, by and from.</summary>
    int Property => Kind switch
    {
        <= TweenKind.MoveFrom => 0,
        <= TweenKind.RotateBy => 1,
        <= TweenKind.ScaleFrom => 2,
        TweenKind.Tint or TweenKind.Fade => 3,
        _ => (int)Kind,
    };

    internal void Set(EngineObject target, TweenKind kind, in TweenPlan plan, Vector4 goal, Action<float>? take)
    {
        (Target, Kind, Plan, Goal, Take) = (target, kind, plan, goal, take);
        HasBegun = HasEnded = false;
        pausedAt = null;
        runs = 0;
        since = Now + plan.Delay;
    }

    internal void Clear()
    {
        Target = null!;
        Plan = default;
        Take = null;
        tinted.Clear();
        tints.Clear();
    }

    /// <summary>Whether both write a common coordinate, so that the newer one takes over.</summary>
    internal bool Clashes(Tween other)
    {
        if (Target != other.Target || Property != other.Property) return false;
        if (Kind == TweenKind.Value) return Take == other.Take;
        if (Property > 2) return true;
        return writesX && other.writesX || writesY && other.writesY || writesZ && other.writesZ;
    }

    internal void Pause() => pausedAt ??= Now;

    internal void Resume()
    {
        since += Now - pausedAt ?? 0;
        pausedAt = null;
    }

    /// <summary>Begins, if its delay is over: from now on it counts with the values that it finds.</summary>
    internal bool TryBegin()
    {
        if (HasBegun || Now + Clock.Tolerance < since) return HasBegun;
        HasBegun = true;
        Measure();
        Tweens.TakeOver(this);
        if (Kind is TweenKind.MoveFrom or TweenKind.ScaleFrom) Write(start);
        if (time <= 0) Reach(1);
        Call(Plan.Begun);
        return true;
    }

    internal void Step()
    {
        if (!IsLive) HasEnded = true;
        if (HasEnded || pausedAt != null || !TryBegin()) return;
        var passed = Now - since;
        var isOver = passed + Clock.Tolerance >= time;
        Reach(isOver ? 1 : (float)(passed / time));
        Call(Plan.Stepped);
        if (!isOver || HasEnded) return;
        runs++;
        since = time > 0 ? since + time : Now;
        HasEnded = Plan.Loop == Loop.None;
        Call(Plan.Then);
    }

    /// <summary>Goes to the end of this run and calls what comes then.</summary>
    internal void Finish()
    {
        if (!HasBegun)
        {
            since = Now;
            TryBegin();
        }
        if (IsShift) Settle();
        Reach(1);
        HasEnded = true;
        Call(Plan.Then);
    }

    /// <summary>Takes a shake or punch off the object, so that others see where it really is. Whoever has set it since then wins.</summary>
    internal void Settle()
    {
        if (HasBegun && !HasEnded && Read() == shifted) Write(resting);
    }

    void Measure()
    {
        local = Plan.Local;
        if (Kind == TweenKind.Value)
        {
            time = Duration(Math.Abs(Goal.Y - Goal.X));
            return;
        }
        if (Kind is TweenKind.Tint or TweenKind.Fade)
        {
            var thing = (SceneObject)Target;
            if (Plan.Alone) thing.All(tinted);
            else thing.AllBelow(inactiveToo: true, tinted);
            foreach (var part in tinted) tints.Add(part.Color);
            time = Duration(1);
            return;
        }
        if (IsShift)
        {
            resting = shifted = Read();
            time = Duration(1);
            return;
        }

        var (x, y, z) = (Plan.X, Plan.Y, Plan.Z);
        (writesX, writesY, writesZ) = (x != null, y != null, z != null);
        if (Kind is TweenKind.MoveBy or TweenKind.RotateBy) local = true;
        var now = Read();
        var named = new Vector3(x ?? now.X, y ?? now.Y, z ?? now.Z);
        (start, end, last) = (now, named, named);
        switch (Kind)
        {
            case TweenKind.MoveFrom or TweenKind.ScaleFrom:
                (start, end, last) = (named, now, now);
                break;
            case TweenKind.MoveBy:
                Transform.MoveAlong(Plan.To);
                end = last = Read();
                Transform.LocalPosition = now;
                // Its own axes may point anywhere.
                (writesX, writesY, writesZ) = (Differ(now.X, end.X), Differ(now.Y, end.Y), Differ(now.Z, end.Z));
                break;
            case TweenKind.RotateTo:
                end = new(Near(now.X, x), Near(now.Y, y), Near(now.Z, z));
                break;
            case TweenKind.RotateBy:
                end = now + Plan.To * 360;
                last = new(Turned(now.X, x), Turned(now.Y, y), Turned(now.Z, z));
                break;
        }
        time = Duration((end - start).Length());

        static bool Differ(float a, float b) => Math.Abs(a - b) > 1e-6f;

        // Up to a full turn the shorter way counts, beyond that what is written.
        static float Near(float now, float? to) => to is not { } angle ? now : Math.Abs(angle) > 360 ? angle : now + Maths.AngleBetween(now, angle);

        // In decimals, since 25.88 turns shall end at 0.88 and not beside it.
        static float Turned(float now, float? turns) => now + (float)((decimal)(turns ?? 0) % 1 * 360);
    }

    float Duration(float way) => Plan.Speed > 0 ? way / Plan.Speed : Plan.Time;

    /// <summary>Puts the target where it is after this share of a run.</summary>
    void Reach(float share)
    {
        var back = Plan.Loop == Loop.BackAndForth && runs % 2 == 1;
        if (back) share = 1 - share;
        var way = Plan.Curve?.At(share) ?? Plan.Ease.At(share);
        if (Kind == TweenKind.Value) Hand(way == 1 ? Goal.Y : Goal.X + (Goal.Y - Goal.X) * way);
        else if (tinted.Count > 0) Tint(way);
        else if (IsShift) Shift(share);
        else if (Property <= 2) Write(way == 1 && !back ? last : start + (end - start) * way);
    }

    void Tint(float way)
    {
        var goal = (Color)Goal;
        for (var i = 0; i < tinted.Count; i++)
        {
            if (tinted[i] is EngineObject { IsRemoved: true }) continue;
            // A fade leaves the colour to whoever sets it meanwhile.
            var from = Kind == TweenKind.Fade ? tinted[i].Color.Faded(tints[i].A) : tints[i];
            var to = Kind == TweenKind.Fade ? from.Faded(goal.A) : goal;
            tinted[i].Color = way == 1 ? to : from + (to - from) * way;
        }
    }

    void Shift(float share)
    {
        resting = Read();
        if (share < 1)
        {
            var amount = Plan.To;
            if (Kind >= TweenKind.ShakePlace) amount *= (1 - share) * new Vector3(Chance.Float(-1, 1), Chance.Float(-1, 1), Chance.Float(-1, 1));
            else amount *= MathF.Pow(2, -10 * share) * MathF.Sin(share * 2 * MathF.PI / PunchPeriod);
            Write(resting + amount);
        }
        shifted = Read();
    }

    Vector3 Read() => Kind switch
    {
        <= TweenKind.MoveFrom => local ? Transform.LocalPosition : Transform.Position,
        <= TweenKind.RotateBy => local ? Transform.LocalAngles : Transform.Angles,
        <= TweenKind.ScaleFrom or TweenKind.PunchScale or TweenKind.ShakeScale => Transform.LocalScale,
        TweenKind.PunchPlace or TweenKind.ShakePlace => Transform.LocalPosition,
        _ => Transform.LocalAngles,
    };

    void Write(Vector3 value)
    {
        if (!IsShift)
        {
            var now = Read();
            value = new(writesX ? value.X : now.X, writesY ? value.Y : now.Y, writesZ ? value.Z : now.Z);
        }
        switch (Kind)
        {
            case <= TweenKind.MoveFrom when !local: Transform.Position = value; break;
            case <= TweenKind.MoveFrom or TweenKind.PunchPlace or TweenKind.ShakePlace: Transform.LocalPosition = value; break;
            case <= TweenKind.RotateBy when !local: Transform.Angles = value; break;
            case <= TweenKind.RotateBy or TweenKind.PunchAngles or TweenKind.ShakeAngles: Transform.LocalAngles = value; break;
            default: Transform.LocalScale = value; break;
        }
    }

    void Hand(float value)
    {
        try
        {
            Take!(value);
        }
        catch (Exception error)
        {
            Log.Exception(error, Target);
        }
    }

    void Call(Action? action)
    {
        if (action == null || action.Target is EngineObject { IsRemoved: true }) return;
        try
        {
            action();
        }
        catch (Exception error)
        {
            Log.Exception(error, Target);
        }
    }
}
