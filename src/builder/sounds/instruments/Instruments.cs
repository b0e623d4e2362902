/*
 * Holds one ready instrument for each name that a recipe's "play" may give. Layer looks a name up
 * here, takes Own where the recipe has no pitch, and calls Play for each hit; the keys also serve
 * to suggest the nearest name for a misspelt one. The instruments are shared by all recipes, which
 * are rendered in parallel, so a Play must keep what belongs to a note in locals, as Blown and
 * Drum do. Layer asks for "bubble" before it looks here and for its endless sources after, so an
 * entry named "bubble" would not be reached, while one named "sine" would hide the wave.
 */
namespace Wrenfold.Builder.Sounds;

/// <summary>The players that recipes can call by name.</summary>
static class Instruments
{
    /// <summary>
    /// Blown lists the dB of partials 1, 2, 3 and so on: the clarinet's second is at -32 and its
    /// third at -8, which gives the hollow tone. The cymbal computes 48 partials: n = 3 lies at 1 +
    /// .93 + .26 = 2.19 times the pitch, at -19.2 dB; levels climb to 0 at n = 15, hold until 18
    /// and sink to -14.5 at 47. The piano has 14 pairs: the second of each is .07 % higher, 9 dB
    /// weaker and longer. Its eighth pair is 9 dB lower still, so the first of it has -27.3 - 9 =
    /// -36.3 dB.
    /// </summary>
    public static readonly Dictionary<string, Instrument> All = new()
    {
        ["marimba"] = new Struck(.12, false, new(1, 0, 1.1), new(3.93, -17, .22), new(9.3, -30, .07)),
        ["xylophone"] = new Struck(.2, false, new(1, 0, .6), new(3, -12, .2), new(6.1, -24, .08)),
        ["vibes"] = new Struck(.04, true, new(1, 0, 3.2), new(4, -20, .9), new(9.8, -38, .2)),
        ["glockenspiel"] = new Struck(.04, false, new(1, 0, 2.4), new(2.76, -16, 1.1), new(5.4, -30, .4)),
        ["musicbox"] = new Struck(.06, false, new(1, 0, 1.9), new(2, -22, 1), new(6.27, -30, .2)),
        ["celesta"] = new Struck(.05, false, new(1, 0, 1.7), new(3.01, -25, .5), new(4.1, -21, .35), new(8.2, -36, .1)),
        ["kalimba"] = new Struck(.14, false, new(1, 0, 1.2), new(1.004, -9, 1), new(2.9, -27, .2), new(5.8, -21, .12)),
        ["steelpan"] = new Struck(.1, false, new(1, 0, 1), new(2, -7, .75), new(2.99, -13, .5), new(4.02, -20, .35), new(5.1, -27, .2)),
        ["bell"] = new Struck(.05, false, new(.5, -12, 4.5), new(1, 0, 3.6), new(1.2, -11, 2.4), new(1.5, -17, 1.6),
            new(2, -7, 2), new(2.67, -20, 1), new(3.01, -18, .9), new(4.1, -28, .5)),
        ["handbell"] = new Struck(.05, false, new(1, 0, 3.4), new(2.01, -18, 1.8), new(3.02, -13, 1.2), new(5.3, -30, .4)),
        ["wood"] = new Struck(.3, false, new(1, 0, .16), new(1.62, -4, .12), new(2.35, -8, .09), new(3.4, -13, .06), new(4.7, -18, .04)) { Own = 320 },
        ["block"] = new Struck(.15, false, new(1, 0, .14), new(2.42, -9, .07), new(4.3, -20, .03)) { Own = 620 },
        ["glass"] = new Struck(.08, false, new(1, 0, 1), new(1.007, -4, .9), new(2.32, -9, .6), new(4.25, -19, .3), new(6.6, -30, .15)) { Own = 1250 },
        ["metal"] = new Struck(.15, false, new(1, 0, .9), new(1.51, -5, .8), new(2.27, -8, .6), new(3.12, -13, .45), new(4.36, -19, .3), new(5.9, -26, .2)) { Own = 420 },
        ["tin"] = new Struck(.25, false, new(1, 0, .3), new(1.72, -3, .25), new(2.63, -6, .2), new(3.9, -12, .14), new(5.3, -18, .1)) { Own = 700 },
        ["stone"] = new Struck(.35, false, new(1, 0, .09), new(1.42, -2, .08), new(2.13, -5, .06), new(3.1, -9, .04), new(4.4, -14, .03)) { Own = 700 },
        // A skin over a kettle, by the tones of a round membrane.
        ["skin"] = new Struck(.3, false, new(1, 0, .42), new(1.59, -3, .26), new(2.14, -5, .2), new(2.3, -9, .16), new(2.65, -8, .14), new(3.16, -12, .1), new(3.5, -13, .08)) { Own = 180 },
        ["plastic"] = new Struck(.25, false, new(1, 0, .09), new(2.1, -7, .06), new(3.4, -13, .04)) { Own = 420 },
        // Far more tones than can be told apart.
        ["cymbal"] = new Struck(.1, false, [.. Enumerable.Range(0, 48).Select(n =>
            new Partial(1 + .31 * n + .13 * (n * n % 7), -24 + 1.6 * Math.Min(n, 15) - .5 * Math.Max(0, n - 18), 3.2 / (1 + .05 * n)))]) { Own = 390 },
        ["jingle"] = new Struck(.05, false, new(1, 0, .3), new(1.17, -1, .28), new(1.41, -2, .25), new(1.73, -4, .22), new(2.09, -7, .18), new(2.6, -10, .14), new(3.1, -14, .1)) { Own = 1350 },
        // Each key has strings that are not quite alike: they fade fast together, and slowly alone.
        ["piano"] = new Struck(.16, true, [.. Enumerable.Range(1, 14).SelectMany(n => new[] { 0, .0007 }.Select(apart =>
            new Partial(n * Math.Sqrt(1 + .0005 * n * n) * (1 + apart), -3.9 * (n - 1) - (n == 8 ? 9 : 0) - (apart > 0 ? 9 : 0), (apart > 0 ? 5 : 2.4) / (1 + .28 * (n - 1)))))]),
        ["keys"] = new Struck(.05, true, new(1, 0, 3), new(2, -15, 2), new(3, -27, 1.2), new(7.1, -30, .15)),

        ["guitar"] = new Plucked(2.6, .3, .19, 3800),
        ["ukulele"] = new Plucked(1.5, .35, .24, 3800),
        ["harp"] = new Plucked(3.2, .25, .35, 3000),
        ["pizzicato"] = new Plucked(.7, .42, .3, 2500),
        ["bass"] = new Plucked(1.5, .45, .33, 950),

        ["organ"] = new Blown(0, -10, -18, -24, -60, -32) { Attack = .06, Release = .16, Breath = .01 },
        ["flute"] = new Blown(0, -11, -20, -30, -38) { Attack = .07, Release = .14, Breath = .09, Sway = .13, SwayRate = 4.8 },
        ["recorder"] = new Blown(0, -24, -15, -34, -30) { Attack = .035, Release = .08, Breath = .06, Sway = .05 },
        ["ocarina"] = new Blown(0, -27, -31) { Attack = .06, Release = .12, Breath = .05, Sway = .1, SwayRate = 4.6 },
        ["whistle"] = new Blown(0, -36) { Attack = .05, Release = .1, Breath = .07, Sway = .22, SwayRate = 5.6 },
        ["clarinet"] = new Blown(0, -32, -8, -30, -14, -30, -20, -34, -27) { Attack = .05, Release = .1, Breath = .02, Sway = .05 },
        ["violin"] = new Blown(0, -3, -7, -8, -13, -15, -20, -20, -26, -30, -34) { Attack = .09, Release = .14, Breath = .02, Sway = .17, SwayRate = 5.4 },
        ["cello"] = new Blown(0, -1, -4, -9, -8, -14, -18, -20, -25, -28, -33) { Attack = .12, Release = .2, Breath = .015, Sway = .16, SwayRate = 4.9 },
        ["strings"] = new Blown(0, -5, -9, -14, -18, -24, -30) { Attack = .3, Release = .5, Sway = .08, Twin = .14 },
        ["trumpet"] = new Blown(-2, 0, -2, -6, -9, -14, -19, -24, -30) { Attack = .045, Release = .09, Breath = .01, Sway = .08 },
        ["horn"] = new Blown(0, -3, -9, -16, -23, -30) { Attack = .08, Release = .14, Breath = .01, Sway = .05 },
        ["accordion"] = new Blown(0, -5, -6, -12, -14, -20, -22, -30) { Attack = .06, Release = .1, Twin = .11 },
        ["hum"] = new Blown(0, -20, -34) { Attack = .14, Release = .25, Breath = .03, Sway = .4, SwayRate = 5.2 },

        ["kick"] = new Drum { Own = 56, Skin = 1, SkinRing = .3, Drop = 12 },
        ["tom"] = new Drum { Own = 120, Skin = 1, SkinRing = .5, Drop = 5, Rush = .05, RushHz = 900, RushRing = .04 },
        ["snare"] = new Drum { Own = 185, Skin = .5, SkinRing = .14, Drop = 3, Rush = .5, RushHz = 2300, RushRing = .2 },
        ["brush"] = new Drum { Rush = .6, RushHz = 2600, RushAttack = .006, RushRing = .13 },
        ["sweep"] = new Drum { Rush = .5, RushHz = 1900, RushAttack = .16, RushRing = .4 },
        ["shaker"] = new Drum { Rush = .6, RushHz = 3600, RushAttack = .025, RushRing = .09 },
        ["clap"] = new Drum { Rush = .7, RushHz = 1300, RushAttack = .003, RushRing = .16 },
    };
}
