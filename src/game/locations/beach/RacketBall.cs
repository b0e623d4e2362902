namespace Wrenfold.Custom;

/// <summary>Jumps on one racket, or flies to and fro between two as long as these are near enough.</summary>
public sealed class RacketBall : Behaviour
{
    const float Farthest = 12, FlightHeight = 1.1f, Speed = 5, Turning = 240;

    /// <summary>On one racket it stays below the head of whoever holds it, which would hide it.</summary>
    const float HopTime = 0.8f, HopHeight = 0.6f;

    /// <summary>For one racket and for the other.</summary>
    public SoundClip? sound, answer;

    WFCBeachRacket? from, to;
    float share;

    internal void Play(WFCBeachRacket first, WFCBeachRacket? second) => (from, to, share) = (first, second, 0);

    protected override void Frame()
    {
        if (from.Live() is not { } near) return;
        var goal = to.Live() is { Object.IsShown: true } far && Vector2.Distance(near.Face, far.Face) < Farthest ? far : near;
        var way = Vector2.Distance(near.Face, goal.Face);
        share += Clock.FrameTime / MathF.Max(HopTime, way / Speed);
        if (share >= 1)
        {
            share = 0;
            if (to.Live() != null) (from, to) = (to, from);
            WFSoundManager.Instance?.Play(goal == near ? sound : answer, 0.6f, is3D: true, target: Transform);
            return;
        }
        Transform.Position = Arc.At(near.Face, goal.Face, 2 * (goal == near ? HopHeight : FlightHeight), share).At(Transform.Position.Z);
        Transform.LocalAngles = new(0, 0, Transform.LocalAngles.Z - Turning * Clock.FrameTime);
    }
}
