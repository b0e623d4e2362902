namespace Wrenfold.Builder.Art;

/// <summary>What a face does when it feels something. Brows rise by Lift, their inner ends by Slant more.</summary>
public sealed record Feeling(string Name, string Eyes, float Lift, float Slant, string Mouth, double Blush)
{
    public static readonly IReadOnlyList<Feeling> All =
    [
        new("happy", "open", 0, 0, "smile", .26),
        new("laughing", "arcs", 6, 0, "laugh", .36),
        new("sad", "open", 2, 12, "frown", .2),
        new("crying", "tight", 0, 14, "wail", .45),
        new("angry", "open", -9, -14, "clench", .5),
        new("surprised", "wide", 16, 0, "oh", .2),
        new("asleep", "shut", 0, 2, "breath", .3),
        new("shy", "aside", 6, 3, "small", .6),
        new("proud", "shut", 12, 0, "grin", .36),
        new("sick", "tired", 0, 10, "queasy", 0),
        new("loving", "hearts", 10, 0, "smile", .5),
        new("eating", "open", 8, 0, "chew", .3)
    ];
}

/// <summary>
/// The parts of a face, in head units around the middle of the eye line; mouths lie around their own middle. Each feeling
/// has its eyes, brows, cheeks and mouth, and any of them go together.
/// </summary>
public static class Faces
{
    const string Tongue = "#FF7A8C", Water = "#4FC3F7", Slit = "#5E1029", Throat = "#7C202C";

    public static IEnumerable<FigurePart> Parts =>
    [
        .. Feeling.All.SelectMany(Of),
        Layer("eyes/blink", c => Pair(side => Eye("shut", side))),
        Layer("makeup", c => Pair(side => Svg.Put(Svg.Path("M-25,4C-25,-30 25,-30 25,4C14,-9 -14,-9 -25,4Z", c, .85), side * 40, -1) + Svg.Put(Svg.Path(Signs.Heart, c, .8), side * 66, 30, .55))),
        Layer("tears/sad", c => Svg.Path("M52,25C60,35 62,40 62,46C62,57 42,57 42,46C42,40 45,35 52,25Z", Water)),
        Layer("tears/crying", c => Pair(side => Svg.Path(
            Svg.Text($"M{side * 54},6C{side * 66},18 {side * 72},44 {side * 68},72C{side * 60},80 {side * 48},76 {side * 43},68C{side * 47},44 {side * 44},24 {side * 34},8Z"), Water, .9))),
        Layer("nose", c => Svg.Line("M-7,19Q0,26 7,19", Tones.Flush(c, 2), 5.5))
    ];

    static IEnumerable<FigurePart> Of(Feeling feeling) =>
    [
        Layer("eyes/" + feeling.Name, c => Pair(side => Eye(feeling.Eyes, side))),
        Layer($"eyes/{feeling.Name}/lashes", c => Pair(side => Eye(feeling.Eyes, side)
            + (feeling.Eyes is "open" or "aside" ? Svg.Line(Svg.Text($"M{side * 51},-6L{side * 58},-11"), Tones.Ink, 4.5) : ""))),
        Layer("brows/" + feeling.Name, c => Pair(side => Brow(feeling, side, c))),
        Layer("cheeks/" + feeling.Name, c => Cheeks(feeling)),
        Layer($"mouth/{feeling.Name}/outside", c => Mouth(feeling.Mouth, c).Outside),
        Layer($"mouth/{feeling.Name}/inside", c => Mouth(feeling.Mouth, c).Inside)
    ];

    static FigurePart Layer(string name, Func<string, string> paint) => new("face/" + name, Heads.Field, [Tones.White], colours => Heads.Place(paint(colours[0])));

    static string Eye(string look, int side)
    {
        var spark = Svg.Oval(4, -6, 4.8, 5, Tones.White) + Svg.Oval(-4, 7, 2.2, 2.4, Tones.White, .7);
        return Svg.Put(look switch
        {
            "open" => Svg.Oval(0, 0, 12, 16, Tones.Ink) + spark,
            "aside" => Svg.Put(Svg.Oval(0, 0, 12, 14, Tones.Ink) + spark, -8, 5),
            "wide" => Svg.Oval(0, 0, 21, 23, Tones.White) + Svg.Oval(0, 0, 11, 13, Tones.Ink) + Svg.Oval(4, -5, 4, 4, Tones.White),
            "shut" => Svg.Line("M-14,-1Q0,13 14,-1", Tones.Ink, 6),
            "arcs" => Svg.Line("M-15,6Q0,-16 15,6", Tones.Ink, 6.5),
            "tight" => Svg.Line(Svg.Text($"M{-13 * side},-9L{9 * side},1L{-13 * side},11"), Tones.Ink, 6.5),
            "hearts" => Svg.Path(Signs.Heart, Tones.Red) + Svg.Oval(-8, -10, 3.5, 4, Tones.White, .8),
            "tired" => Svg.Path("M-12,3L12,3C12,20 -12,20 -12,3Z", Tones.Ink) + Svg.Oval(-4, 9, 2.2, 2.4, Tones.White, .7) + Svg.Line("M-14,3L14,3", Tones.Ink, 5),
            _ => throw new ArgumentException($"No eyes are \"{look}\".")
        }, side * 40, 0);
    }

    static string Brow(Feeling feeling, int side, string hair)
    {
        var (lift, slant) = (feeling.Lift, feeling.Slant);
        var path = Svg.Text($"M{side * 25},{-30 - lift - slant}Q{side * 40},{-40 - lift} {side * 56},{-29 - lift + slant * .4f}");
        return Svg.Line(path, Palette.Multiply(hair, .84, .80, .82, 1.5), 6.5);
    }

    static string Cheeks(Feeling feeling) => Pair(side => Svg.Oval(side * 65, 29, 18, 12, "#FF4665", feeling.Blush)) + feeling.Name switch
    {
        "shy" => Svg.Line("M-74,24L-79,34M-63,24L-68,34M-52,24L-57,34M57,24L52,34M68,24L63,34M79,24L74,34", "#E8405E", 4),
        "sick" => Pair(side => Svg.Oval(side * 62, 34, 24, 16, "#8CC63F", .45)),
        "eating" => Svg.Oval(-24, 62, 3.5, 3, Tones.Brown) + Svg.Oval(28, 58, 4, 3.4, Tones.Brown) + Svg.Oval(22, 70, 3, 2.6, Tones.Brown),
        _ => ""
    };

    const string Smile = "M-23,-7Q0,0 23,-7C22,20 -22,20 -23,-7Z", Laugh = "M-34,-12Q0,-4 34,-12C34,36 -34,36 -34,-12Z", Wail = "M-28,20C-32,-20 32,-20 28,20C14,12 -14,12 -28,20Z";

    /// <summary>The outside takes the colour of the lips; the inside, teeth and tongue, keeps its own.</summary>
    static (string Outside, string Inside) Mouth(string shape, string lips) => shape switch
    {
        "smile" => (Svg.Path(Smile, lips), Svg.Put(Svg.Path(Smile, Throat) + Svg.Path("M-14,9Q0,0 14,9Q0,18 -14,9Z", Tongue), 0, .5, .8)),
        "laugh" => (Svg.Path(Laugh, lips), Svg.Put(Svg.Path(Laugh, Throat)
            + Svg.Path("M-30,-11Q0,-4 30,-11L27,-1Q0,5 -27,-1Z", Tones.White) + Svg.Path("M-20,17Q0,3 20,17Q0,30 -20,17Z", Tongue), 0, .8, .86)),
        "wail" => (Svg.Path(Wail, lips), Svg.Put(Svg.Path(Wail, Throat) + Svg.Path("M-16,15Q0,2 16,15Q0,12 -16,15Z", Tongue), 0, 1, .84)),
        "clench" => (Svg.Path("M-25,12C-26,-11 26,-11 25,12C13,17 -13,17 -25,12Z", lips),
            Svg.Path("M-19,8C-18,-5 18,-5 19,8C10,11 -10,11 -19,8Z", Tones.White) + Svg.Line("M-7,-1L-7,10M7,-1L7,10", Tones.Lip, 3)),
        "oh" => (Svg.Oval(0, 6, 13, 17, lips), Svg.Oval(0, 6, 9, 13, Throat) + Svg.Oval(0, 13.5, 6.5, 5, Tongue)),
        "breath" => (Svg.Oval(0, 2, 7, 6, lips), Svg.Oval(0, 2.5, 3.5, 2.8, Slit)),
        "frown" => Closed(lips, "M-16,8Q0,-9 16,8"),
        "small" => Closed(lips, "M-12,-1Q2,11 14,-4"),
        "grin" => Closed(lips, "M-26,-6Q0,22 26,-6M-30,-9L-23,-5M30,-9L23,-5"),
        "queasy" => Closed(lips, "M-22,4Q-15,-6 -7,3T8,3T22,2"),
        "chew" => Closed(lips, "M-15,2Q-2,12 12,0"),
        _ => throw new ArgumentException($"No mouth is a \"{shape}\".")
    };

    static (string Outside, string Inside) Closed(string lips, string path) => (Svg.Line(path, lips, 6), Svg.Line(path, Slit, 1.5, .6));

    static string Pair(Func<int, string> draw) => draw(-1) + draw(1);
}
