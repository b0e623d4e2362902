using System.Text.RegularExpressions;
using Wrenfold.Builder.Art.Places;
using static Wrenfold.Builder.Art.Palette;

namespace Wrenfold.Builder.Art;

/// <summary>
/// What becomes of any drawing that can be eaten: "set/pizza/bite-2" is "set/pizza" after the second bite, "set/pizza/piece" what
/// a fork takes of it, and "set/fish/golden", "cooked", "toasted" and "burnt" how it leaves the fire, "golden-1" and "golden-2"
/// the way there. "set/pie/dough" has not been in the oven yet. "set/fish/golden/bite-1" is both.
/// </summary>
public sealed partial class FoodSource(params IDrawingSource[] drawings) : IDrawingSource
{
    /// <summary>The square field of a small thing, which bites are measured in.</summary>
    const float Field = 32;

    const string Dough = "#FFF3DC";

    /// <summary>What a bite lays open, the side it comes from in degrees, how much deeper the first one goes into what is flat, and the colours of its dish, which nobody bites.</summary>
    readonly record struct Inside(string Colour, float Side = FromHand, float Deeper = 0, string Dish = "");

    /// <summary>From the upper right, as a child holds it out.</summary>
    const float FromHand = -45;

    static readonly Dictionary<string, Inside> insides = new()
    {
        ["red-apple"] = new("#FFF3D0"), ["green-apple"] = new("#FFFBE0"), ["pear"] = new("#FFFBE0"), ["banana"] = new("#FFF3C0", -80),
        ["tangerine"] = new("#FFC46B"), ["lemon"] = new("#FFF8D8"), ["peach"] = new("#FFD79A"), ["strawberry"] = new("#FF9FA8"),
        ["watermelon"] = new("#FF8A8F", -60, 4), ["melon"] = new("#E9F7B8"), ["mango"] = new("#FFE9A0"), ["kiwi-fruit"] = new("#D8F7A0"),
        ["pineapple"] = new("#FFE98A", 60), ["grapes"] = new("#D9C3F2"), ["cherries"] = new("#FF9FA8", -20), ["blueberries"] = new("#B9C8F5"),
        ["coconut"] = new("#FFFFFF"), ["avocado"] = new("#E6F2A8", Deeper: 2), ["tomato"] = new("#FF8F7A"), ["carrot"] = new("#FFC08A", 135),
        ["cucumber"] = new("#D9F5B5", Deeper: 2), ["broccoli"] = new("#9FE08A"), ["ear-of-corn"] = new("#FFF0B0"), ["bell-pepper"] = new("#B8F0A8"),
        ["potato"] = new("#FFF0C8"), ["eggplant"] = new("#F3EED8", 30), ["leafy-green"] = new("#C9F0A0"), ["pancakes"] = new("#FFE3A8", Dish: "#d3d3d3"),
        ["waffle"] = new("#FFE9B8", Deeper: 5), ["cheese-wedge"] = new("#FFF2A8"), ["pizza"] = new("#FFE9B0", 20), ["french-fries"] = new("#FFF0B0", Dish: "#ca0b4a #f8312f"),
        ["cut-of-meat"] = new("#FFB3A8"), ["poultry-leg"] = new("#FFE9D0", 45), ["meat-on-bone"] = new("#FFD9C0"), ["fish"] = new("#FFF0E6", 180),
        ["fried-shrimp"] = new("#FFE0D0"), ["cupcake"] = new("#FFE3C0", -80), ["shortcake"] = new(Dough, 180), ["pie"] = new("#FFB0A0", Dish: "#636363"),
        ["chocolate-bar"] = new("#A8704E", Deeper: 4), ["ice-cream"] = new("#FFFFFF", -90), ["soft-ice-cream"] = new("#FFFFFF", -90),
        ["shaved-ice"] = new("#FFFFFF", -90), ["custard"] = new("#FFE9A0", -80, 5, "#9b9b9b #d3d3d3"), ["taco"] = new("#FFEBB0", Deeper: 4),
        ["steaming-bowl"] = new("#FFF2A6", Dish: "#ca0b4a #f8312f #e39d89"), ["pot-of-food"] = new("#FFC46B", Dish: "#b4acbc #cdc4d6 #e1d8ec"),
        ["popcorn"] = new(Dough, Dish: "#f8312f #f4f4f4"), ["green-salad"] = new("#D9F5B5", Dish: "#b4acbc #e1d8ec"),
        ["bento-box"] = new(Dough, Dish: "#321b41 #635994"), ["spaghetti"] = new("#FFF0B0", Dish: "#9b9b9b #d3d3d3"),
        ["tray-meal"] = new("#FFC46B", Dish: "#349C94 #35B8A6 #FF8F9C #83CBFF #00A6ED"),
    };

    /// <summary>All names would be too many to list: any drawing has its bites.</summary>
    public IEnumerable<string> Names => [];

    public Drawing? Find(string name)
    {
        var end = name.LastIndexOf('/');
        if (end < 0 || Look().Match(name[(end + 1)..]) is not { Success: true } look || DrawingOf(name[..end]) is not { } whole) return null;
        var svg = look.Groups["bites"] is { Success: true } bites ? Bitten(whole, InsideOf(name[..end]), int.Parse(bites.Value))
            : look.Groups["fire"] is { Success: true } fire ? Heated(whole.Svg, InsideOf(name[..end]).Dish, fire.Value, look.Groups["step"] is { Success: true } step ? int.Parse(step.Value) / 3.0 : 1)
            : Piece(whole);
        return whole with { Svg = svg };
    }

    [GeneratedRegex("^(bite-(?<bites>[1-3])|piece|(?<fire>dough|golden|cooked|toasted|burnt)(-(?<step>[12]))?)$")]
    private static partial Regex Look();

    [GeneratedRegex("<(path|circle|ellipse|rect) [^>]*?fill=\"(?<paint>#[0-9A-Fa-f]+)\"[^>]*/>")]
    private static partial Regex Shape();

    [GeneratedRegex("\"(#[0-9A-Fa-f]{6}|#[0-9A-Fa-f]{3}|white)\"")]
    private static partial Regex Paint();

    Drawing? DrawingOf(string name) => drawings.Select(source => source.Find(name)).FirstOrDefault(static found => found != null) ?? Find(name);

    /// <summary>That of a cooked one is cooked as well.</summary>
    static Inside InsideOf(string name)
    {
        var end = name.LastIndexOf('/');
        if (Look().Match(name[(end + 1)..]) is not { Success: true } look) return insides.GetValueOrDefault(name[(end + 1)..], new(Dough));
        var raw = InsideOf(name[..end]);
        return raw with { Colour = look.Groups["fire"].Value == "burnt" ? Lit(raw.Colour, "burnt") : Mix(raw.Colour, Dough, 0.5) };
    }

    static string Repaint(string svg, Func<string, string> paint) => Paint().Replace(svg, match => $"\"{paint(match.Groups[1].Value switch
    {
        "white" => White,
        ['#', var r, var g, var b] => $"#{r}{r}{g}{g}{b}{b}",
        var hex => hex,
    })}\"");

    static string Heated(string svg, string dish, string fire, double part) => Repaint(svg, colour => dish.Contains(colour) ? colour : Mix(colour, Lit(colour, fire), part));

    static string Lit(string colour, string fire) => fire switch
    {
        "dough" => Mix(colour, Dough, 0.62),
        "toasted" => Multiply(colour, .95, .76, .52),
        "cooked" => Multiply(colour, .7, .5, .4),
        "burnt" => Multiply(colour, .36, .27, .30),
        // By brightness: a blue fish must not fry to green.
        _ => Mix("#9A5A2E", "#FFC873", Brightness(colour)),
    };

    /// <summary>It shrinks towards the hand, and its edge shows what is inside.</summary>
    static string Bitten(Drawing whole, Inside inside, int bites)
    {
        return inside.Dish == "" ? Bite(whole.Svg) : string.Concat(Shape().Matches(whole.Svg).Select(shape =>
        {
            var alone = Shape().Replace(whole.Svg, other => other.Index == shape.Index ? other.Value : "");
            return inside.Dish.Contains(shape.Groups["paint"].Value) ? alone : Bite(alone);
        }));

        string Bite(string svg) => Left(whole, inside, bites, 3.2, Repaint(svg, _ => inside.Colour)) + Left(whole, inside, bites, 4.7, svg);
    }

    /// <summary>What the teeth leave. The larger they are, the less.</summary>
    static string Left(Drawing whole, Inside inside, int bites, double tooth, string svg)
    {
        const double far = 40, apart = 5.8;
        var (from, count) = bites == 1 ? (-3.1, 2) : (-25.0, 9);
        var edge = new[] { 10.5 - inside.Deeper, 4.5, -1 }[bites - 1];
        var arcs = string.Concat(Enumerable.Repeat(Svg.Text($"a{tooth},{tooth} 0 0 0 0,{apart}"), count));
        // Neighbours meet where their ovals cross.
        var gum = edge - Math.Sqrt(tooth * tooth - apart * apart / 4);
        var top = from - apart / 2;
        var outline = Svg.Text($"M{-far},{-far}H{far}V{top}H{gum}{arcs}H{far}V{far}H{-far}z");
        var (x, y, scale) = (whole.Left + whole.Width / 2, whole.Top + whole.Height / 2, whole.Width / Field);
        var turned = Svg.Put(Svg.Put(svg, -x / scale, -y / scale, 1 / scale), 0, 0, 1, -inside.Side);
        return Svg.Put(Shapes.Within(outline, turned), x, y, scale, inside.Side);
    }

    /// <summary>A round bit from its middle, half as large.</summary>
    static string Piece(Drawing whole)
    {
        var (x, y, scale) = (whole.Left + whole.Width / 2, whole.Top + whole.Height / 2, whole.Width / Field);
        return Svg.Put(Shapes.Within("M-9,-1C-9,-7 -3,-9 2,-8C8,-8 10,-3 9,2C9,8 4,9 -1,8C-7,9 -9,5 -9,-1Z", Svg.Put(whole.Svg, -x / scale, -y / scale, 1 / scale)), x, y, scale * 0.6);
    }
}
