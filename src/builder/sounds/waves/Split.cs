namespace Wrenfold.Builder.Sounds;

/// <summary>Splits a sound into what lies below, around and above a pitch; the three add up to the sound again.</summary>
struct Split
{
    double turn, open, scale, first, second;

    public void Tune(double hz, double narrow)
    {
        turn = Math.Tan(Math.PI * Math.Clamp(hz, 15, 18000) / Audio.Rate);
        open = 1 / narrow;
        scale = 1 / (1 + turn * (turn + open));
    }

    public (double Low, double Band, double High) Pass(double sound)
    {
        var high = (sound - (turn + open) * first - second) * scale;
        var band = turn * high + first;
        var low = turn * band + second;
        first = turn * high + band;
        second = turn * band + low;
        return (low, band * open, high);
    }
}
