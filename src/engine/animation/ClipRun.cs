namespace Wrenfold.Engine;

/// <summary>
/// Runs clips on one object. The first time it looks up what a clip moves; after that it only writes numbers.
/// </summary>
sealed class ClipRun(Component animator)
{
    /// <summary>One value that is written from one curve, or one sprite out of several.</summary>
    sealed record Line(ClipTrack Track, Component? Part, Curve? Curve, Action<object, float>? Write, Member<Sprite?>? Picture)
    {
        internal float Size { get; init; } = 1;
        internal float Place { get; init; }

        internal void Show(float time, SceneObject thing)
        {
            if (Part is { IsRemoved: true } || thing.IsRemoved) return;
            if (Write != null) Write(Part ?? (object)thing, Curve!.At(time) * Size + Place);
            else Picture!.Write(Part!, Track.Sprites[Math.Clamp((int)(time / Track.SpriteSeconds + 0.001f), 0, Track.Sprites.Length - 1)]);
        }
    }

    readonly Dictionary<AnimationClip, (Line Line, SceneObject Thing)[]> known = [];
    (Line Line, SceneObject Thing)[] lines = [];
    AnimationClip? clip;
    double time;
    bool isFresh;

    internal AnimationClip? Clip => clip;

    /// <summary>How often it has run through, with the share of the present run; one second is a run where there is no clip.</summary>
    internal float Cycles => (float)((time + Clock.Tolerance) / Length);

    internal float Length => clip?.Seconds is > 0 and var seconds ? seconds : 1;

    internal bool IsOver => clip is not { Loops: true } && time + Clock.Tolerance >= Length;

    internal void Start(AnimationClip? next, float share = 0)
    {
        clip = next;
        time = share * Length;
        isFresh = true;
        lines = [];
        if (next == null) return;
        if (!known.TryGetValue(next, out lines!)) known[next] = lines = Find(next);
    }

    /// <summary>Goes on by some time, shows the pose there and makes the calls that lie on the way.</summary>
    internal void Advance(float seconds)
    {
        // When it is first seen nothing has passed yet, and a call at the very beginning is still to be made.
        var from = isFresh ? time - Clock.Tolerance : time + Clock.Tolerance;
        if (!isFresh) time = Math.Max(0, time + seconds);
        isFresh = false;
        if (clip == null) return;
        Show();
        if (clip.Events.Length > 0 && animator is not AnimatorComponent { CallsEvents: false }) CallEvents(clip, from, time + Clock.Tolerance);
    }

    void Show() => Show((float)(clip!.Loops ? time % Length : Math.Min(time, Length)));

    void Show(float at)
    {
        foreach (var (line, thing) in lines) line.Show(at, thing);
    }

    /// <summary>Ends a clip that does not loop, with all its calls. One that does shows its beginning, until it goes on.</summary>
    internal void Settle()
    {
        if (clip is { Loops: true }) Show(0);
        if (clip is not { Loops: false } playing) return;
        // The first step of a new one takes no time.
        for (var steps = 0; steps < 2 && clip == playing && !IsOver; steps++) Advance(Length);
    }

    void CallEvents(AnimationClip of, double from, double to)
    {
        var run = of.Loops ? Math.Floor(Math.Max(0, from) / Length) * Length : 0;
        for (; run <= to; run += Length)
        {
            foreach (var call in of.Events)
            {
                if (run + call.Time <= from || run + call.Time > to) continue;
                call.CallOn(animator.Object, call.Method);
                // The call may have started another clip.
                if (clip != of || isFresh) return;
            }
            if (!of.Loops) return;
        }
    }

    (Line, SceneObject)[] Find(AnimationClip clip)
    {
        var found = new List<(Line, SceneObject)>();
        foreach (var track in clip.Tracks)
        {
            var thing = track.Path == "" ? animator.Object : animator.Transform.Child(track.Path)?.Object;
            if (thing != null && LineOf(track, thing) is { } line) found.Add((Adapt(line, clip, thing.Transform), thing));
            else Log.Warning($"{clip.Name} moves {track.Path}/{track.Part}.{track.Member}, which {animator.Object.Path} has not.", animator);
        }
        return [.. found];
    }

    /// <summary>Takes in where the object stood and how large it was at first, as far as the clip keeps that.</summary>
    static Line Adapt(Line line, AnimationClip clip, Transform thing) => line.Track.Member switch
    {
        "LocalScale.X" when clip.KeepsSize => line with { Size = thing.LocalScale.X },
        "LocalScale.Y" when clip.KeepsSize => line with { Size = thing.LocalScale.Y },
        "LocalPosition.X" when clip.KeepsPlace => line with { Place = thing.LocalPosition.X },
        "LocalPosition.Y" when clip.KeepsPlace => line with { Place = thing.LocalPosition.Y },
        _ => line,
    };

    static Line? LineOf(ClipTrack track, SceneObject thing)
    {
        var curve = track is { Smooth: true, Curve: { } given } ? Curve.Smooth([.. Enumerable.Range(0, given.Count).Select(i => new Vector2(given[i].Time, given[i].Value))]) : track.Curve;
        if (track.Member == nameof(SceneObject.Active)) return curve == null ? null : new(track, null, curve, static (o, v) => ((SceneObject)o).Active = v >= 0.5f, null);
        if (!ClassTable.TryFind(track.Part, out var info) || thing.First(info.Type) is not { } part) return null;

        var names = track.Member.Split('.');
        var member = ClassTable.Of(part.GetType()).Find(names[0]);
        if (curve == null) return member is Member<Sprite?> picture && track.Sprites.Length > 0 ? new(track, part, null, null, picture) : null;
        return Writer(member, names.Length > 1 ? names[1] : "") is { } write ? new(track, part, curve, write, null) : null;
    }

    static Action<object, float>? Writer(Member? member, string part) => (member, part) switch
    {
        (Member<float> m, "") => m.Write,
        (Member<int> m, "") => (o, v) => m.Write(o, (int)MathF.Round(v)),
        (Member<bool> m, "") => (o, v) => m.Write(o, v >= 0.5f),
        (Member<Vector2> m, "X") => (o, v) => m.Write(o, m.Read(o) with { X = v }),
        (Member<Vector2> m, "Y") => (o, v) => m.Write(o, m.Read(o) with { Y = v }),
        (Member<Vector3> m, "X") => (o, v) => m.Write(o, m.Read(o) with { X = v }),
        (Member<Vector3> m, "Y") => (o, v) => m.Write(o, m.Read(o) with { Y = v }),
        (Member<Vector3> m, "Z") => (o, v) => m.Write(o, m.Read(o) with { Z = v }),
        (Member<Color> m, "R") => (o, v) => m.Write(o, m.Read(o) with { R = v }),
        (Member<Color> m, "G") => (o, v) => m.Write(o, m.Read(o) with { G = v }),
        (Member<Color> m, "B") => (o, v) => m.Write(o, m.Read(o) with { B = v }),
        (Member<Color> m, "A") => (o, v) => m.Write(o, m.Read(o) with { A = v }),
        _ => null,
    };
}
