namespace Wrenfold.Builder.Art;

/// <summary>
/// All people and all they wear, as parts: "people/adult-woman/standing/body", "people/hair/bun/front",
/// "people/outfit/dress/grown/sitting". Colours may follow a colon: "people/outfit/dress/child/standing:teal,#FFC83D",
/// "people/child-boy/head:skin-3". Without them skin, hair and lips are white and take a tint in the running game.
/// </summary>
public sealed class PeopleSource : IDrawingSource
{
    private const string Folder = "people/";

    private static readonly Field Upright = new(-170, -330, 170, 125), Lying = new(-170, -130, 170, 310);

    private static readonly IReadOnlyDictionary<string, Part> Parts = new[]
    {
        Kind.All.SelectMany(Of), Heads.Parts, Hair.Parts, Faces.Parts, Hands.Parts, Footwear.Parts, Outfits.Parts, Neckwear.Parts, Headwear.Parts, HatStyle.Parts, AccessoryStyle.Parts
    }.SelectMany(parts => parts).ToDictionary(part => part.Name);

    private static readonly IReadOnlyDictionary<(string Kind, string Posture), Figure> Figures =
        (from kind in Kind.All from posture in Posture.All select new Figure(kind, posture)).ToDictionary(figure => (figure.Kind.Name, figure.Posture.Name));

    public IEnumerable<string> Names => Parts.Keys.Select(name => Folder + name);

    public Drawing? Find(string name)
    {
        if (!name.StartsWith(Folder)) return null;
        var colon = name.IndexOf(':');
        var colours = colon < 0 ? [] : name[(colon + 1)..].Split(',');
        if (!Parts.TryGetValue(name[Folder.Length..(colon < 0 ? name.Length : colon)], out var part)) return null;

        var field = part.Field;
        return new(part.Svg(colours), field.Left, field.Top, field.Right - field.Left, field.Bottom - field.Top, default) { Points = Points(part.Name) };
    }

    /// <summary>A part's source without its folder, for those who put whole people together.</summary>
    public static string Svg(string part, params IEnumerable<string> colours) => Parts[part].Svg(colours);

    public static Figure Figure(string kind, string posture) => Figures[(kind, posture)];

    private static IEnumerable<Part> Of(Kind kind)
    {
        yield return Heads.Of(kind);
        foreach (var posture in Posture.All)
        {
            var figure = new Figure(kind, posture);
            yield return Layer("body", figure.Body);
            yield return Layer("torso", skin => figure.Trunk(skin) + figure.Throat(skin));
            yield return Layer("arms", figure.Arms);
            yield return Layer("arm-right", skin => figure.Arm(Side.Right, skin));
            yield return Layer("arm-left", skin => figure.Arm(Side.Left, skin));
            yield return Layer("legs", figure.Legs);
            yield return Layer("leg-right", skin => figure.Leg(Side.Right, skin));
            yield return Layer("leg-left", skin => figure.Leg(Side.Left, skin));
            yield return Layer("hands", figure.BothHands);

            Part Layer(string name, Func<string, string> paint) => new($"{kind.Name}/{posture.Name}/{name}", posture == Posture.Sleeping ? Lying : Upright, [Tones.White], colours => paint(colours[0]));
        }
    }

    private static Dictionary<string, Vector2> Points(string part)
        => part.Split('/') is [var kind, var posture, _] && Figures.TryGetValue((kind, posture), out var figure)
            ? figure.Anchors.ToDictionary(anchor => anchor.Key, anchor => anchor.Value.Place)
            : [];
}
