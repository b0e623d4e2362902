namespace Wrenfold.Builder.Art;

/// <summary>
/// All people and all they wear, as parts: "people/adult-woman/standing/body", "people/hair/bun/front",
/// "people/outfit/dress/grown/sitting". Colours may follow a colon: "people/outfit/dress/child/standing:teal,#FFC83D",
/// "people/child-boy/head:skin-3"; or stand in between, so that "people/outfit/dress:teal" names all of a garment. Without
/// them skin, hair and lips are white and take a tint in the running game.
/// </summary>
public sealed class PeopleSource : IDrawingSource
{
    const string Folder = "people/";

    static readonly Field upright = new(-170, -330, 170, 125), lying = new(-170, -130, 170, 310);

    static readonly IReadOnlyDictionary<(string Kind, string Posture), Figure> figures =
        (from kind in Kind.All from posture in Posture.All select new Figure(kind, posture)).ToDictionary(figure => (figure.Kind.Name, figure.Posture.Name));

    static readonly IReadOnlyDictionary<string, FigurePart> Parts = new[]
    {
        figures.Values.SelectMany(Of), Heads.Parts, Hair.Parts, Faces.Parts, Hands.Parts, Footwear.Parts,
        Outfits.Parts, Neckwear.Parts, Headwear.Parts, HatStyle.Parts, AccessoryStyle.Parts, Portraits.Parts
    }.SelectMany(parts => parts).ToDictionary(part => part.Name);

    public IEnumerable<string> Names => Parts.Keys.Select(name => Folder + name);

    public Drawing? Find(string name)
    {
        if (!name.StartsWith(Folder)) return null;
        var colon = name.IndexOf(':');
        if (colon < 0) colon = name.Length;
        var rest = name.IndexOf('/', colon);
        if (rest < 0) rest = name.Length;
        var colours = colon == rest ? [] : name[(colon + 1)..rest].Split(',');
        if (!Parts.TryGetValue(name[Folder.Length..colon] + name[rest..], out var part)) return null;

        var field = part.Field;
        return new(part.Draw(colours), field.Left, field.Top, field.Right - field.Left, field.Bottom - field.Top, default);
    }

    /// <summary>The body whose anchors say where the parts hang.</summary>
    public static Figure Figure(string kind, string posture) => figures[(kind, posture)];

    static IEnumerable<FigurePart> Of(Figure figure)
    {
        return
        [
            Layer("body", figure.Body),
            Layer("torso", skin => figure.Trunk(skin) + figure.Throat(skin)),
            Layer("arms", figure.Arms),
            Layer("arm-right", skin => figure.Arm(Side.Right, skin)),
            Layer("arm-left", skin => figure.Arm(Side.Left, skin)),
            Layer("legs", figure.Legs),
            Layer("leg-right", skin => figure.Leg(Side.Right, skin)),
            Layer("leg-left", skin => figure.Leg(Side.Left, skin)),
            Layer("hands", figure.BothHands),
            Whole("dummy", [Tones.Cloth, Tones.Wood], colours => figure.Dummy(colours[0], colours[1])),
            Whole("dummy-hands", [Tones.Cloth], colours => figure.BothHands(colours[0]))
        ];

        FigurePart Layer(string name, Func<string, string> paint) => Whole(name, [Tones.White], colours => paint(colours[0]));

        FigurePart Whole(string name, string[] colours, Func<IReadOnlyList<string>, string> paint) =>
            new($"{figure.Kind.Name}/{figure.Posture.Name}/{name}", figure.Posture == Posture.Sleeping ? lying : upright, colours, paint);
    }
}
