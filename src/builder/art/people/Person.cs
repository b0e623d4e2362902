namespace Wrenfold.Builder.Art;

/// <summary>A whole person, put together from parts just as the game does it: for looking at, and for pictures of people.</summary>
public sealed record Person(string Kind, string Posture = "standing")
{
    static readonly PeopleSource source = new();

    /// <summary>From 1, the fairest, to 6.</summary>
    public int Skin { get; init; } = 2;

    /// <summary>Others than those that go with the skin's number.</summary>
    public string SkinColour { get => field ?? $"skin-{Skin}"; init; }
    public string LipsColour { get => field ?? $"lips-{Skin}"; init; }
    public string Hair { get; init; } = "tousled";
    public string HairColour { get; init; } = "hair-brown";
    public string? Feeling { get; init; }
    public bool HearingAid { get; init; }

    // What is worn: a part's name without its folder, colours after a colon.
    public string Outfit { get; init; } = "underwear";
    public string? Shoes { get; init; }
    public string? Neckwear { get; init; }
    public string? Hat { get; init; }
    public string? Glasses { get; init; }
    public string? Mask { get; init; }
    public string? Gloves { get; init; }
    public string? Accessory { get; init; }

    /// <summary>A thing in the right hand, drawn around the place where it is gripped.</summary>
    public string? Held { get; init; }

    /// <summary>All layers, back to front, around the place where the person rests.</summary>
    public string Draw()
    {
        var figure = PeopleSource.Figure(Kind, Posture);
        var (skin, lips) = (":" + SkinColour, ":" + LipsColour);
        var feeling = Feeling ?? (Posture == "sleeping" ? "asleep" : "happy");
        var lashes = figure.Kind.Lashes ? "/lashes" : "";
        var hat = HatStyle.All.FirstOrDefault(hat => hat.Name == NameOf(Hat));
        var garment = Outfits.All.First(garment => garment.Name == NameOf(Outfit));
        var carried = Layer("accessory", "accessory/", Accessory);
        var behind = AccessoryStyle.All.Any(accessory => accessory.Behind && accessory.Name == NameOf(Accessory));
        var shoes = Pair("shoe", "shoe/", Shoes);
        var outfit = Layer("outfit", "outfit/", Outfit.Insert(garment.Name.Length, $"/{figure.Kind.Size.Name}/{Posture}"));

        var svg = Layer("head", "hair/", $"{Hair}/back:{HairColour}")
            + (behind ? carried : "")
            + Layer("body", Kind, $"/{Posture}/body{skin}")
            + (garment.Long ? shoes + outfit : outfit + shoes)
            + (behind ? "" : carried)
            + Layer("body", Kind, $"/{Posture}/hands{skin}")
            + Layer("neck", "neckwear/", Neckwear)
            + Layer("head", Kind, "/head" + skin)
            + Layer("head", "hearing-aid", HearingAid ? "" : null)
            + Layer("head", "hair/", $"{Hair}/beard:{HairColour}")
            + Layer("face", "face/cheeks/", feeling)
            + Layer("eyes", "face/eyes/", feeling + lashes)
            + Layer("face", "face/brows/", $"{feeling}:{(Hair == "headscarf" ? "hair-black" : HairColour)}")
            + Layer("face", "face/nose", skin)
            + Layer("face", "face/tears/", feeling)
            + Layer("mouth", "face/mouth/", $"{feeling}/outside{lips}")
            + Layer("mouth", "face/mouth/", feeling + "/inside")
            + Layer("head", "hair/", $"{Hair}/{(hat is { HidesHair: true } ? "short" : "front")}:{HairColour}")
            + Layer("head", "hair/", hat is { HidesHair: true } ? null : Hair + "/trim")
            + Layer("mask", "mask/", Mask)
            + Layer("glasses", "glasses/", Glasses)
            + Layer("hat", "hat/", Hat)
            + Pair("glove", "gloves/", Gloves);

        if (Held != null)
        {
            var hand = figure.Anchors["hand-right"];
            svg += Svg.Put(Held, hand.Place.X, hand.Place.Y) + Layer("hand-right", "fingers", Gloves == null ? skin : null);
        }

        return Svg.Put(svg, 0, 0, degrees: figure.Posture.Turn);

        string Layer(string anchor, string folder, string? part) =>
            part != null && source.Find("people/" + folder + part) is { } drawing ? figure.Anchors[anchor].Hang(drawing.Svg) : "";

        string Pair(string anchor, string folder, string? part) => Layer(anchor + "-right", folder, part) + Layer(anchor + "-left", folder, part);
    }

    static string? NameOf(string? part) => part?.Split(':')[0];
}
