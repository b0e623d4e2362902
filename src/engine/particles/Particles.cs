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
            if (!Step(running[i])) running.RemoveAt(i);
    }

    /// <summary>Answers whether it goes on.</summary>
    static bool Step(ParticleEffect effect)
    {
        if (effect.IsRemoved) return false;
        try
        {
            var goesOn = effect.Step(Clock.FrameTime);
            if (!effect.IsRemoved) effect.Object.First<ParticleDisplay>()?.ParticlesMoved();
            return goesOn;
        }
        catch (Exception error)
        {
            Log.Exception(error, effect);
            return false;
        }
    }

    internal static void Reset() => running.Clear();
}
