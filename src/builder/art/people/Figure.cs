namespace Wrenfold.Builder.Art;

/// <summary>Where a layer of a person hangs: its drawing is stretched, turned clockwise by degrees and moved there.</summary>
public readonly record struct Anchor(Vector2 Place, float Degrees, Vector2 Scale)
{
    public string Hang(string drawing) => Svg.Stretch(drawing, Place.X, Place.Y, Scale.X, Scale.Y, Degrees);

    /// <summary>An anchor on the drawing that hangs here.</summary>
    public Anchor Within(float x, float y) => this with { Place = Place + Vector2.Transform(new Vector2(x, y) * Scale, Matrix3x2.CreateRotation(float.DegreesToRadians(Degrees))) };
}

/// <summary>
/// One kind of people in one posture. (0, 0) is where it rests: the soles on the floor, the seat on a chair, the neck on
/// a pillow. Y points down, as everywhere in drawings.
/// </summary>
public sealed class Figure
{
    readonly Skeleton bones;
    readonly float rest;

    public Figure(Kind kind, Posture posture)
    {
        Kind = kind;
        Posture = posture;
        bones = new(kind.Size, posture);
        rest = posture == Posture.Sitting ? kind.Size.Leg.Top * kind.Stretch.Y * .5f
            : posture == Posture.Sleeping ? -kind.Size.Torso * kind.Stretch.Y
            : Math.Max(bones.Leg(Side.Right).End.Y, bones.Leg(Side.Left).End.Y) * kind.Stretch.Y + kind.Foot.Y * .3f;
        Anchors = Measure();
    }

    public Kind Kind { get; }
    public Posture Posture { get; }

    /// <summary>One for each thing that can be worn, held or swapped, and a few places more.</summary>
    public IReadOnlyDictionary<string, Anchor> Anchors { get; }

    /// <summary>The bare body without its head. Hands are drawn once more over the clothes, so that they can rest on them.</summary>
    public string Body(string skin) => Legs(skin) + Trunk(skin) + Arms(skin) + Throat(skin);

    /// <summary>A tailor's dummy of the same build: stuffed cloth on wooden joints. One that stands has a rod to hold it.</summary>
    public string Dummy(string cloth, string wood)
    {
        var (neck, hip, seam) = (Place(bones.Neck), Place(bones.Hip), Palette.Dark(cloth));
        var middle = neck.X + (hip.X - neck.X) * .5f;
        return (Posture == Posture.Standing ? Svg.Line(Svg.Text($"M0,{hip.Y}V-4"), Palette.Dark(wood), 9) + Svg.Rect(-62, -6, 124, 12, Palette.Dark(wood), 6) : "")
            + Body(cloth) + Throat(wood)
            + string.Concat(new[] { Side.Right, Side.Left }.Select(side => Ball(bones.Arm(side).Middle, Kind.Size.Arm.Middle) + Ball(bones.Arm(side).End, Kind.Size.Arm.End) + Ball(bones.Leg(side).Middle, Kind.Size.Leg.Middle)))
            + Svg.Line(Svg.Text($"M{neck.X},{neck.Y + 14}Q{middle},{(neck.Y + hip.Y) / 2} {hip.X},{hip.Y + 6}"), seam, 3)
            + Svg.Put(Svg.Path(Signs.Heart, Tones.Pink), neck.X + Kind.Trunk.Shoulder * .42f, neck.Y + Kind.Size.Torso * .42f, .5);

        string Ball(Vector2 joint, float width)
        {
            var place = Place(joint);
            return Svg.Oval(place.X, place.Y, width * .42f, width * .42f, wood);
        }
    }

    public string Legs(string skin) => Leg(Side.Right, skin) + Leg(Side.Left, skin);

    public string Leg(Side side, string skin)
    {
        var shade = Tones.Flush(skin, .6);
        var foot = Anchors[side == Side.Right ? "shoe-right" : "shoe-left"];
        return Fit(Tailor.Leg(side, 0, .98f, skin, 0, shade)) + foot.Hang(Footwear.Bare(Posture == Posture.Sitting ? shade : skin));
    }

    public string Trunk(string skin) => Fit(Tailor.Trunk(-.1f, 1.16f, skin));

    public string Arms(string skin) => Arm(Side.Right, skin) + Arm(Side.Left, skin);

    public string Arm(Side side, string skin) =>
        Fit(Tailor.Arm(side, 0, 1, skin, 0, Tones.Flush(skin, .6))) + Anchors[side == Side.Right ? "hand-right" : "hand-left"].Hang(Hands.Bare(skin));

    /// <summary>Two arms' worth of hands, for the layer over the clothes.</summary>
    public string BothHands(string skin) => Anchors["hand-right"].Hang(Hands.Bare(skin)) + Anchors["hand-left"].Hang(Hands.Bare(skin));

    public string Throat(string skin)
    {
        var (neck, half) = (Place(bones.Neck), Kind.Trunk.Shoulder * Kind.Stretch.X * .34f);
        return Svg.Path(Curves.Soft([
            new(neck + new Vector2(-half, -Kind.Neck - 14), true), new(neck + new Vector2(half, -Kind.Neck - 14), true),
            neck + new Vector2(half, 0), neck + new Vector2(0, Kind.Size.Torso * Kind.Stretch.Y * .08f), neck + new Vector2(-half, 0)
        ]), Tones.Flush(skin, .6));
    }

    Tailor Tailor => new(bones, Kind.Trunk, Kind.Size.Arm, Kind.Size.Leg * Kind.LegWidth);

    string Fit(string drawing) => Anchors["outfit"].Hang(drawing);

    Vector2 Place(Vector2 joint) => joint * Kind.Stretch - new Vector2(0, rest);

    Dictionary<string, Anchor> Measure()
    {
        var neck = Place(bones.Neck);
        var shoulder = new Vector2(Kind.Trunk.Shoulder * Kind.Stretch.X / 46);
        var head = new Anchor(neck - new Vector2(0, Kind.Neck + Kind.Head.Y * .47f), Posture.HeadTilt, Kind.Head / (200 * Heads.Unit));
        var face = head.Within(0, Kind.EyeDrop * Heads.Unit);
        var (right, left) = (Foot(Side.Right), Foot(Side.Left));
        return new()
        {
            ["body"] = new(default, 0, Vector2.One),
            ["outfit"] = new(Place(default), 0, Kind.Stretch),
            ["head"] = head,
            ["hat"] = head.Within(0, HatStyle.Crown * Heads.Unit),
            ["wig"] = head,
            ["face"] = face,
            ["eyes"] = face with { Scale = face.Scale * Kind.EyeSize },
            ["glasses"] = face,
            ["mask"] = face,
            ["mouth"] = face.Within(0, 46 * Heads.Unit),
            // Below the chin of babies, who have no neck.
            ["neck"] = new(neck + new Vector2(0, Math.Max(0, Kind.Head.Y * .03f - Kind.Neck)), 0, shoulder),
            ["accessory"] = new(Place(Vector2.Lerp(bones.Neck, bones.Hip, .3f)), 0, shoulder),
            ["lap"] = new(Place((bones.Leg(Side.Right).At(.3f) + bones.Leg(Side.Left).At(.3f)) / 2), 0, Vector2.One),
            ["hand-right"] = Hand(Side.Right),
            ["hand-left"] = Hand(Side.Left),
            ["glove-right"] = Hand(Side.Right),
            ["glove-left"] = Hand(Side.Left),
            ["shoe-right"] = right,
            ["shoe-left"] = left,
            ["shoes"] = new((right.Place + left.Place) / 2, 0, Kind.Foot / Footwear.Length)
        };
    }

    Anchor Hand(Side side)
    {
        var arm = bones.Arm(side);
        var along = (arm.End - arm.Middle) * Kind.Stretch;
        var scale = Kind.Wrist / Hands.Wrist;
        var wrist = new Anchor(Place(arm.End), float.RadiansToDegrees(MathF.Atan2(-along.X, along.Y)), new(-(int)side * scale, scale));
        return wrist.Within(0, Hands.Palm);
    }

    Anchor Foot(Side side)
    {
        var scale = Kind.Foot / Footwear.Length;
        return new(Place(bones.Leg(side).End), Posture.FootTilt * (int)side, scale * new Vector2((int)side * Posture.Toes(side), 1));
    }
}
