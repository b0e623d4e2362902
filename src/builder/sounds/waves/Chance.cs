namespace Wrenfold.Builder.Sounds;

/// <summary>Chance that falls the same way each time a sound is rendered.</summary>
static class Chance
{
    public static Random For(string name)
    {
        var seed = 2166136261;
        foreach (var letter in name) seed = (seed ^ letter) * 16777619;
        return new Random((int)(seed >> 1));
    }

    /// <summary>Anything from -size to size.</summary>
    public static double Around(this Random random, double size) => (random.NextDouble() * 2 - 1) * size;
}
