using System.Text.Json;
using Wrenfold.Builder.Art;
using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>
/// Where on each kind of body everything lies in each posture, as the drawings of the bodies have it. An asset asks for
/// it by <c>{ "WFECharacterDataHolder": "as drawn" }</c>.
/// </summary>
static class BodyRows
{
    public const string Wanted = "as drawn";
    const float LinesPerUnit = 140.625f;

    /// <summary>The places of a body by the names that the game gives them, and the anchors of the drawing.</summary>
    static readonly (string Group, string Field, string Anchor)[] parts =
    [
        ("visualData", "headRenderer", "head"), ("visualData", "bodyRenderer", "body"),
        ("socketData", "hat", "hat"), ("socketData", "mouth", "mouth"), ("socketData", "shoes", "shoes"), ("socketData", "outfit", "outfit"),
        ("socketData", "wig", "wig"), ("socketData", "neck", "neck"), ("socketData", "mask", "mask"), ("socketData", "glasses", "glasses"),
        ("socketData", "accesory", "accessory"), ("socketData", "gloveLeft", "glove-left"), ("socketData", "gloveRight", "glove-right"),
    ];

    public static byte[] Json => JsonSerializer.SerializeToUtf8Bytes(new
    {
        positionInfos = new { allStates = from kind in Kind.All from posture in Posture.All select Row(PeopleSource.Figure(kind.Name, posture.Name)) },
        statesSprites = from kind in Kind.All
                        select new
                        {
                            charType = Body(kind), charGender = Gender(kind),
                            standing = Pictures(kind, "standing"), sitting = Pictures(kind, "sitting"), sleeping = Pictures(kind, "sleeping"),
                            standingPoints = Outline(PeopleSource.Figure(kind.Name, "standing")), sittingPoints = Outline(PeopleSource.Figure(kind.Name, "sitting")),
                            sleepingPoints = Asleep(kind),
                        },
    });

    static object Row(Figure figure)
    {
        var anchors = figure.Anchors;
        var shoes = anchors["shoes"];
        return new
        {
            charType = Body(figure.Kind),
            charGender = Gender(figure.Kind),
            charState = Capital(figure.Posture.Name),
            data = parts.Select(part => Entry(part.Group, part.Field, anchors[part.Anchor])).Concat(
            [
                // What a hand holds keeps its own size and stands upright.
                Entry("socketData", "leftHand", new(anchors["hand-left"].Place, 0, Vector2.One)),
                Entry("socketData", "rightHand", new(anchors["hand-right"].Place, 0, Vector2.One)),
                Entry("visualData", "rightShoe", Within(shoes, anchors["shoe-right"])),
                Entry("visualData", "leftShoe", Within(shoes, anchors["shoe-left"])),
            ]),
        };
    }

    /// <summary>A shoe in relation to the pair. The game mirrors the right one itself.</summary>
    static Anchor Within(Anchor pair, Anchor shoe) => new((shoe.Place - pair.Place) / pair.Scale, shoe.Degrees, Vector2.Abs(shoe.Scale / pair.Scale));

    /// <summary>The feet of a sleeper are under a cover, but for those of babies, who also lie on tables and scales.</summary>
    static IEnumerable<float[]> Asleep(Kind kind)
    {
        var figure = PeopleSource.Figure(kind.Name, "sleeping");
        return kind.Size == Size.Baby ? Outline(figure) : Outline(figure, "hand-right", "hand-left");
    }

    static IEnumerable<float[]> Outline(Figure figure) => Outline(figure, "hand-right", "hand-left", "shoe-right", "shoe-left");

    /// <summary>What a finger touches: all from the hair to the hands and feet, and the air between them.</summary>
    static IEnumerable<float[]> Outline(Figure figure, params string[] ends)
    {
        var anchors = figure.Anchors;
        var around = Around(anchors["head"].Place, figure.Kind.Head * .56f);
        foreach (var end in ends) around = around.Concat(Around(anchors[end].Place, figure.Kind.Foot * .4f));
        return ConvexHull.MakeConvexHull([.. around]).Select(point => new[] { point.X / LinesPerUnit, -point.Y / LinesPerUnit });
    }

    static IEnumerable<Vector2> Around(Vector2 middle, Vector2 radii) =>
        Enumerable.Range(0, 12).Select(hour => middle + radii * Maths.DirectionOf(hour * 30));

    /// <summary>Drawings count downwards in lines and turn clockwise.</summary>
    static object Entry(string group, string field, Anchor anchor) => new
    {
        path = new[] { group, field },
        localPosition = new[] { anchor.Place.X / LinesPerUnit, -anchor.Place.Y / LinesPerUnit, 0 },
        localRotation = new[] { 0, 0, -anchor.Degrees },
        localScale = new[] { anchor.Scale.X, anchor.Scale.Y, 1 },
    };

    static object Pictures(Kind kind, string posture) => new
    {
        body = $"people/{kind.Name}/{posture}/body",
        hands = $"people/{kind.Name}/{posture}/hands",
        underwear = $"people/outfit/underwear/{kind.Size.Name}/{posture}",
    };

    static string Body(Kind kind) => Capital(kind.Name[..kind.Name.IndexOf('-')]);

    static string Gender(Kind kind) => kind.Name.EndsWith("-woman") || kind.Name.EndsWith("-girl") ? "Female" : "Male";

    static string Capital(string word) => char.ToUpperInvariant(word[0]) + word[1..];
}
