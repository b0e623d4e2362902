namespace Wrenfold.Builder.Art;

/// <summary>A face in a ring for each kind of person, for the buttons that bring such people.</summary>
public static class Portraits
{
    const float Radius = 72;

    static readonly IReadOnlyList<(Person Person, string Ground)> All =
    [
        (new("adult-woman") { Hair = "long", Outfit = "dress" }, "rose"),
        (new("adult-man") { Hair = "cropped", HairColour = "hair-black", Skin = 4, Outfit = "jumper" }, "denim"),
        (new("teenager-girl") { Hair = "ponytail", HairColour = "hair-red", Skin = 1, Outfit = "tee" }, "lilac"),
        (new("teenager-boy") { Hair = "quiff", HairColour = "hair-black", Skin = 5, Outfit = "hoodie" }, "teal"),
        (new("child-girl") { Hair = "curls", HairColour = "hair-black", Skin = 6, Outfit = "dungarees" }, "honey"),
        (new("child-boy") { Outfit = "tee" }, "lime"),
        (new("baby-girl") { Hair = "curl", Skin = 3, Outfit = "romper" }, "peach"),
        (new("baby-boy") { Hair = "curl", HairColour = "hair-blond", Skin = 1, Outfit = "romper" }, "sky"),
    ];

    static readonly Field Field = new(-Radius - 10, -Radius - 10, Radius + 10, Radius + 16);

    /// <summary>One for each kind, and the ring around the one that was chosen.</summary>
    public static IEnumerable<FigurePart> Parts =>
    [
        .. All.Select(entry => new FigurePart("portrait/" + entry.Person.Kind, Field, [], _ => Draw(entry.Person, entry.Ground))),
        new("portrait/chosen", Field, [Palette.Hex("honey")], colours => Svg.Line(Ring(Radius + 3), colours[0], 10))
    ];

    static string Draw(Person person, string ground)
    {
        var head = PeopleSource.Figure(person.Kind, person.Posture).Anchors["head"].Place;
        return Svg.Oval(0, 7, Radius + 6, Radius + 6, "night", .14) + Svg.Oval(0, 0, Radius + 6, Radius + 6, "white")
            + Places.Shapes.Within(Ring(Radius), Svg.Oval(0, 0, Radius, Radius, Palette.Lite(ground, .35)) + Svg.Put(person.Draw(), -head.X * .8, 10 - head.Y * .8, .8));
    }

    static string Ring(float radius) => Svg.Text($"M{-radius},0 a{radius},{radius} 0 1 0 {2 * radius},0 a{radius},{radius} 0 1 0 {-2 * radius},0z");
}
