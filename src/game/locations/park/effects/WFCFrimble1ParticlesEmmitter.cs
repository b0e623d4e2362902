/*
 * Starts one routine for each wave when switched on, and they run side by side on the same
 * particle system. Each sets the colour and the death burst just before it emits a single
 * particle, then waits its share of the duration.
 */
namespace Wrenfold.Custom;

/// <summary>Sends out particles in waves, each in a colour of its own and with something to burst into.</summary>
public sealed class WFCFrimble1ParticlesEmmitter : WFBehaviour
{
    [Record]
    public sealed class Wave
    {
        /// <summary>How many come within <see cref="duration"/>.</summary>
        public int count = 30;
        public float delay, duration = 2;
        public bool hasRandomColor = true;
        public Color[] colors = [];

        /// <summary>
        /// With no colours listed, it mixes a random opaque one.
        /// </summary>
        public Color RandomColor() => colors.Length > 0 ? colors[Chance.Int(0, colors.Length)] : new(Chance.Value, Chance.Value, Chance.Value, 1);
    }

    [Record]
    public sealed class SubEmiters
    {
        public ParticleEffect[] items = [];
    }

    public ParticleEffect? ps;
    public Wave[] waves = [];
    public SubEmiters subEmitters = new();

    protected override void Started()
    {
        if (ps.Live() == null) Log.Info($"{Name}: has no particle system assigned!", this);
    }

    protected override void SwitchedOn()
    {
        if (ps.Live() == null) return;
        foreach (var wave in waves) Run(Emit(wave));
    }

    protected override void SwitchedOff() => StopAll();

    Steps Emit(Wave wave)
    {
        yield return wave.delay;
        // The count sets only the pace: a wave goes on until this is hidden or the effect is gone.
        // Below 1 nothing is emitted, which also keeps zero out of the division.
        while (wave.count >= 1 && ps.Live() is { } effect)
        {
            if (wave.hasRandomColor) effect.StartColor = wave.RandomColor();
            if (subEmitters.items.Length > 0) effect.AtDeath = subEmitters.items[Chance.Int(0, subEmitters.items.Length)];
            effect.Emit(1);
            // 30 particles in 2 seconds make one about every 0.067 seconds.
            yield return wave.duration / wave.count;
        }
    }
}
