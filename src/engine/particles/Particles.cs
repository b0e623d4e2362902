namespace Wrenfold.Engine;

/// <summary>All particle effects that have something to do.</summary>
public static class Particles
{
    static readonly List<ParticleEffect> running = [];

    internal static void Add(ParticleEffect effect)
    {
        if (!running.Contains(effect)) running.Add(effect);
    }

    internal static void Step()
    {
        for (var i = running.Count - 1; i >= 0; i--)
        {
            var effect = running[i];
            var goesOn = !effect.IsRemoved && effect.Step(Clock.FrameTime);
            if (!effect.IsRemoved) effect.Object.First<ParticleDisplay>()?.ParticlesMoved();
            if (!goesOn) running.RemoveAt(i);
        }
    }

    internal static void Reset() => running.Clear();
}
