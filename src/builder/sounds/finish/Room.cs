namespace Wrenfold.Builder.Sounds;

/// <summary>A small room: eight crossing echoes that grow darker with every turn.</summary>
sealed class Room
{
    static readonly double[] Walls = [.0113, .0137, .0171, .0193, .0229, .0263, .0311, .0347];

    readonly float[][] echoes;
    readonly int[] places = new int[Walls.Length];
    readonly double[] keep = new double[Walls.Length], dark = new double[Walls.Length];

    /// <param name="seconds">Until an echo is gone.</param>
    public Room(double seconds)
    {
        var size = .6 + .5 * seconds;
        echoes = [.. Walls.Select(wall => new float[Audio.Samples(wall * size)])];
        for (var i = 0; i < keep.Length; i++) keep[i] = Math.Pow(10, -3 * Walls[i] * size / seconds);
    }

    public (double Left, double Right) Pass(double sound)
    {
        Span<double> heard = stackalloc double[Walls.Length];
        double sum = 0, left = 0, right = 0;
        for (var i = 0; i < heard.Length; i++)
        {
            dark[i] += (echoes[i][places[i]] * keep[i] - dark[i]) * .45;
            sum += heard[i] = dark[i];
            if (i % 2 == 0) left += heard[i]; else right += heard[i];
        }
        for (var i = 0; i < heard.Length; i++)
        {
            echoes[i][places[i]] = (float)(heard[i] - sum * 2 / heard.Length + (i % 4 < 2 ? sound : -sound));
            if (++places[i] == echoes[i].Length) places[i] = 0;
        }
        return (left, right);
    }

    /// <summary>Adds the echo to one channel or two.</summary>
    /// <param name="before">How much of the sound's own end the room has already heard when it begins, for a loop.</param>
    public void Fill(float[][] channels, double wet, int before = 0)
    {
        var length = channels[0].Length;
        double Heard(int i) => channels.Length == 1 ? channels[0][i] : (channels[0][i] + channels[1][i]) / 2;
        for (var i = length - before; i < length; i++) Pass(Heard(i));
        for (var i = 0; i < length; i++)
        {
            var (left, right) = Pass(Heard(i));
            channels[0][i] += (float)(left * wet);
            if (channels.Length > 1) channels[1][i] += (float)(right * wet);
        }
    }
}
