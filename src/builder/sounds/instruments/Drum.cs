/*
 * Adds up to two parts, a falling sine for the skin and filtered noise for the rush, and leaves
 * out a part whose level is 0. The held seconds are not used: the rings alone set the length. The
 * pitch moves only the skin.
 */
namespace Wrenfold.Builder.Sounds;

/// <summary>Small drums, brushes and shakers: a skin whose tone falls a little, and a rush of noise.</summary>
sealed record Drum : Instrument
{
    public double Skin { get; init; }
    public double SkinRing { get; init; } = .2;
    /// <summary>How many semitones the skin's tone falls.</summary>
    public double Drop { get; init; } = 7;
    public double Rush { get; init; }
    public double RushHz { get; init; } = 2500;
    public double RushAttack { get; init; } = .002;
    public double RushRing { get; init; } = .1;

    public override float[] Play(double hz, double seconds, double strength, Random random)
    {
        // The longer part decides: the snare has .14 s of skin and .002 + .2 s of rush, so it
        // lasts .202 s.
        var sound = new float[Audio.Samples(Math.Max(Skin > 0 ? SkinRing : 0, Rush > 0 ? RushAttack + RushRing : 0))];
        if (Skin > 0)
        {
            double turn = 0, fall = Audio.Fall(SkinRing), level = Skin;
            for (var i = 0; i < sound.Length; i++, level *= fall)
            {
                // Turns are summed up sample by sample, so the wave does not jump while its pitch
                // falls. The kick starts 12 semitones up, at 112 Hz, is 4.4 up after 25 ms and
                // settles at 56.
                turn += hz / Audio.Rate * Audio.Ratio(Drop * Math.Exp(-i / (.025 * Audio.Rate)));
                sound[i] = (float)(level * Math.Sin(2 * Math.PI * turn));
            }
        }
        if (Rush > 0)
        {
            var rush = Noise.Play("white", Audio.Samples(RushAttack + RushRing), random);
            // A softer touch is darker too: at strength .5 the band sits at .85 of RushHz.
            Filter.Pass(rush, "band", RushHz * (.7 + .3 * strength), .8);
            Filter.Pass(rush, "low", RushHz * 1.8);
            Fade.In(rush, RushAttack);
            Fade.Away(rush, Audio.Samples(RushAttack), RushRing);
            Audio.Add(sound, rush, 0, Rush * 1.6);
        }
        Fade.Out(sound, .02);
        Audio.Scale(sound, strength);
        return sound;
    }
}
