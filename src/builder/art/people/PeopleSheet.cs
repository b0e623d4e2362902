/*
 * Composes whole pages of sample figures as single SVG drawings. Find picks a page by name, a
 * builder method joins the figures into one string, and Page lays that over a coloured ground of
 * the right height. The builders walk the lists of kinds, feelings, garments and styles, so new
 * entries there turn up by themselves, while grids and page heights are mostly fixed numbers that
 * may need adjusting. Figures are placed by their origin, which for a standing person is at the
 * soles.
 */
namespace Wrenfold.Builder.Art;

/// <summary>Pictures to look at while drawing: all bodies in all postures and people out of the wardrobe, all feelings, and all that can be worn.</summary>
public static class PeopleSheet
{
    /// <summary>
    /// The grids below are laid out by hand for this width; changing it widens the ground but moves
    /// no figure.
    /// </summary>
    const int Width = 1920;
    /// <summary>
    /// Looks up finished parts by name for the folded garments and lists the names of what can be
    /// worn.
    /// </summary>
    static readonly PeopleSource People = new();

    /// <summary>Garments side by side.</summary>
    const int Row = 14;

    /// <summary>Gives the sheet "people", "faces" or "clothes", or null for another name.</summary>
    public static Drawing? Find(string name, Drawings things) => name switch
    {
        "people" => Page(Bodies() + Svg.Put(Cast(things), 0, 620), 1050),
        "faces" => Page(Faces(), 900),
        "clothes" => Page(Wardrobe(), (Outfits.All.Count + Row - 1) / Row * 660),
        "extras" => Page(Extras(), 1500),
        _ => null
    };

    /// <summary>
    /// The ground comes first so that everything else is painted over it.
    /// </summary>
    static Drawing Page(string svg, float height) => new(Svg.Rect(0, 0, Width, height, "#FFF0DA") + svg, 0, 0, Width, height, default);

    /// <summary>
    /// Each kind stands, sits and sleeps in one column, and two neighbouring kinds share a white
    /// card.
    /// </summary>
    static string Bodies()
    {
        // Looks are matched to kinds by position, so Kind.All may hold no more than these eight
        // without another entry.
        const double Scale = .46;
        (int Skin, string Hair, string Colour)[] looks =
            [(2, "bob", "black"), (4, "parted", "black"), (1, "long", "red"), (5, "cropped", "black"), (6, "braids", "black"), (1, "tousled", "blond"), (3, "curl", "brown"), (5, "curl", "black")];

        var svg = "";
        foreach (var (i, kind) in Kind.All.Index())
        {
            // Pairs are 472 apart and the second of a pair stands 214 to the right: kinds 0, 1 and
            // 2 get x 146, 360 and 618.
            var x = 146 + i / 2 * 472 + i % 2 * 214;
            // Drawn only for the first of a pair, before either figure, so that the card lies
            // beneath both. It runs from x 24 to 480 for the first pair, and the next starts at
            // 496.
            if (i % 2 == 0) svg += Svg.Rect(x - 122, 20, 456, 592, "white", 34);
            // Shadow, seat and bed each come before the figure that uses them, or they would cover
            // it. The seat's top is at 420 and the sitter's origin at 429, so the body sinks in a
            // little.
            svg += Svg.Oval(x, 279, 46, 6, "fog") + Figure("standing", x, 278, Scale)
                + Svg.Rect(x - 52, 422, 104, 54, "#C9BCE4", 16) + Svg.Rect(x - 52, 420, 104, 24, "#DDD3F0", 12) + Figure("sitting", x, 429, Scale)
                + Svg.Rect(x - 104, 508, 208, 86, "#DDD3F0", 24) + Svg.Rect(x - 100, 512, 84, 78, "white", 26) + Figure("sleeping", x - 30, 553, Scale * .97);

            string Figure(string posture, double left, double top, double scale) =>
                Svg.Put(new Person(kind.Name, posture) { Skin = looks[i].Skin, Hair = looks[i].Hair, HairColour = "hair-" + looks[i].Colour }.Draw(), left, top, scale);
        }

        return svg;
    }

    /// <summary>
    /// Twelve dressed people on a lawn, 430 high. Find puts this at y 620 below the bodies, which
    /// makes up the page height of 1050.
    /// </summary>
    static string Cast(Drawings things)
    {
        (int X, Person Person)[] cast =
        [
            (100, new("adult-man") { Skin = 4, Hair = "cropped", HairColour = "hair-black", Outfit = "firefighter", Shoes = "boot:#5A5470", Hat = "helmet", Held = Thing("fire-extinguisher", 13, 4, 100) }),
            (242, new("child-boy") { Skin = 1, HairColour = "hair-blond", Outfit = "raincoat", Shoes = "boot", Hat = "rain", Feeling = "laughing", Held = Thing("closed-umbrella", 6, 8, 84, 40) }),
            (408, new("adult-woman") { Skin = 3, Hair = "headscarf", HairColour = "#7FA8E8", Outfit = "doctor", Shoes = "trainer:#58B9F5", Neckwear = "stethoscope", Held = Thing("clipboard", 26, 19, 84, 6) }),
            (562, new("child-girl") { Skin = 6, Hair = "curls", HairColour = "hair-black", Outfit = "princess", Shoes = "strap:#F9B421", Hat = "crown", Feeling = "proud", Held = Thing("magic-wand", 7, 26, 92, -66) }),
            (744, new("adult-man") { Skin = 1, Hair = "parted", HairColour = "hair-red", Outfit = "chef", Shoes = "trainer:#2D242D", Neckwear = "kerchief", Hat = "toque", Held = Thing("cooking", 27, 26, 88) }),
            (888, new("baby-girl") { Skin = 3, Hair = "curl", HairColour = "hair-black", Outfit = "romper", Held = Thing("baby-bottle", 17, 18, 54, -10) }),
            (1040, new("teenager-girl") { Skin = 5, Hair = "braids", HairColour = "hair-black", Outfit = "dress", Shoes = "strap", Held = Thing("tulip", 16, 23, 86, -12) }),
            (1186, new("child-girl") { Hair = "pigtails", HairColour = "hair-red", Outfit = "dungarees", Shoes = "trainer:#FF6F8E", Feeling = "eating", Held = Thing("soft-ice-cream", 15, 27, 78, -8) }),
            (1352, new("teenager-boy") { Outfit = "hoodie", Shoes = "trainer", Neckwear = "scarf", Hat = "bobble", Gloves = "mitten" }),
            (1500, new("child-boy") { Skin = 5, Hair = "cropped", HairColour = "hair-black", Outfit = "pyjamas", Shoes = "slipper", Feeling = "shy", Held = Thing("teddy-bear", 27, 20, 92) }),
            (1654, new("adult-woman") { Hair = "bun", HairColour = "hair-grey", Outfit = "cardigan", Shoes = "slipper:#22B3A6", Glasses = "round", Neckwear = "pearls", Held = Thing("teapot", 27, 15, 80) }),
            (1826, new("child-boy") { Skin = 4, Hair = "parted", HairColour = "hair-black", Outfit = "tee", Shoes = "trainer:#FFC83D", Hat = "cap", Held = Thing("soccer-ball", 27, 16, 74) })
        ];

        return Svg.Rect(0, 0, Width, 430, "#BFE6F7") + Svg.Rect(0, 358, Width, 72, "#8FD17A") + Svg.Rect(0, 358, Width, 8, "#A9E08F")
            + string.Concat(cast.Select(place => Svg.Oval(place.X, 399, 50, 8, "night", .13) + Svg.Put(place.Person.Draw(), place.X, 398, .74)));

        // The thing is gripped at a place of its 32 x 32 field.
        string Thing(string name, float x, float y, float size, float degrees = 0)
        {
            // A name that is not among the drawings gives an empty string, so the page is still
            // built.
            if (things.Find("set/" + name) is not { } thing) return "";
            // Makes the drawing size wide, whatever its own width.
            var scale = size / thing.Width;
            // The inner Put brings the grip to (0, 0) and only then does the outer one turn the
            // thing, so it pivots in the hand. For the umbrella, gripped at (6, 8) with size 84,
            // the shift is -15.75 and -21.
            return Svg.Put(Svg.Put(thing.Svg, -x * size / 32, -y * size / 32, scale), 0, 0, degrees: degrees);
        }
    }

    static string Faces()
    {
        // Above y 0 the clip is 600 wide, below it only the lower half of a circle of radius 170.
        // Hair may rise out of the disc while the body is cut off along its edge.
        var svg = "<clipPath id=\"bust\"><path d=\"M-300,-300H300V0H170A170,170 0 0 1 -170,0H-300Z\"/></clipPath>";
        // One background for each feeling by position, so a thirteenth feeling needs another
        // colour here.
        string[] backs = ["honey", "peach", "sky", "denim", "rose", "teal", "lilac", "pink", "sun", "mint", "rose", "orange"];
        foreach (var (i, feeling) in Feeling.All.Index())
        {
            // Two feelings share a skin: 0 and 1 get 1, while 10 and 11 get 6.
            var girl = new Person("child-girl") { Skin = 1 + i / 2, Hair = "bun", HairColour = "hair-black", Outfit = "dress", Feeling = feeling.Name };
            // At this scale the soles are 424 below the middle of the disc, which brings the face
            // into it.
            var bust = Svg.Oval(0, 0, 170, 170, Palette.Lite(backs[i], .6)) + $"<g clip-path=\"url(#bust)\">{Svg.Put(girl.Draw(), 0, 424, 1.74)}</g>";
            // Six to a row: feeling 7 is at x 480, y 730.
            svg += Svg.Put(bust, 160 + i % 6 * 320, 240 + i / 6 * 490, .85);
        }

        return svg;
    }

    /// <summary>Every garment on a woman, a man, a child who sits, and folded.</summary>
    static string Wardrobe()
    {
        var svg = "";
        foreach (var (i, garment) in Outfits.All.Index())
        {
            // Garment 15 is the second in the second row, at x 207, y 990. The 660 between rows is
            // also the row height in Find, so the two must change together.
            var (x, y) = (70 + i % Row * 137, 330 + i / Row * 660);
            // From top to bottom: woman, man, child on a seat, folded garment. The last lookup may
            // not return null; it relies on Outfits.Parts adding a folded part for each garment.
            svg += Svg.Put(new Person("adult-woman") { Hair = "bob", Outfit = garment.Name }.Draw(), x, y - 120, .46)
                + Svg.Put(new Person("adult-man") { Skin = 4, Hair = "cropped", HairColour = "hair-black", Outfit = garment.Name }.Draw(), x, y + 90, .46)
                + Svg.Rect(x - 40, y + 190, 80, 36, "lilac", 12) + Svg.Put(new Person("child-boy", "sitting") { Skin = 3, Outfit = garment.Name }.Draw(), x, y + 196, .46)
                + Svg.Put(People.Find($"people/outfit/{garment.Name}/folded")!.Svg, x, y + 290, .6);
        }

        return svg;
    }

    /// <summary>Every hairstyle, hat, pair of glasses, mask, piece of neckwear, accessory, shoe and glove.</summary>
    static string Extras()
    {
        var colours = Tones.Hairs.Keys.Select(name => "hair-" + name).ToList();
        var someone = new Person("adult-woman") { Hair = "long", HairColour = "hair-chestnut", Outfit = "tee:#EDE6F5" };
        // Each person is a copy of someone with little changed, so the new item stands out.
        // Hairstyles also run through the hair colours and the skins 1 to 6, starting over when
        // either runs out.
        var people = HairStyle.All.Select((style, i) => someone with { Hair = style.Name, HairColour = colours[i % colours.Count], Skin = 1 + i % 6 })
            .Concat(HatStyle.All.Select(hat => someone with { Hat = hat.Name }))
            .Concat(Worn("glasses/", part => someone with { Hair = "bun", Glasses = part }))
            .Concat(Worn("mask/", part => someone with { Hair = "bun", Mask = part }))
            .Concat(Worn("neckwear/", part => someone with { Hair = "bun", Neckwear = part }))
            .Concat(Worn("accessory/", part => someone with { Hair = "bun", Accessory = part }))
            .Concat(Worn("shoe/", part => someone with { Hair = "bun", Shoes = part }))
            .Concat(Worn("gloves/", part => someone with { Hair = "bun", Gloves = part }));
        // Seventeen to a row, so person 17 starts the second. Six rows, or 102 people, fit the
        // fixed height of 1500, the last standing at y 1465.
        return string.Concat(people.Select((person, i) => Svg.Put(person.Draw(), 60 + i % 17 * 112, 240 + i / 17 * 245, .5)));

        // Cuts "people/" and then the folder off each matching name, so "people/glasses/round" is
        // worn as "round". The folder must end in its slash, or the slash would stay in the name.
        static IEnumerable<Person> Worn(string folder, Func<string, Person> wear) =>
            People.Names.Where(name => name.StartsWith("people/" + folder)).Select(name => wear(name["people/".Length..][folder.Length..]));
    }
}
