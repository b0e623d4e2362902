namespace Wrenfold.Builder.Art;

/// <summary>
/// Cuts skin and cloth along a skeleton. The body and all that is worn on it come from the same four cuts (trunk, arms,
/// legs, skirt), only wider by an ease, so every garment fits every posture.
/// </summary>
public sealed class Tailor(Skeleton bones, Trunk trunk, Widths arm, Widths leg)
{
    static readonly Side[] Sides = [Side.Right, Side.Left];

    readonly (float Height, float Width)[] outline =
    [
        (-.1f, trunk.Shoulder * .34f), (0, trunk.Shoulder * .46f), (.06f, trunk.Shoulder * .76f), (.17f, trunk.Shoulder * .97f),
        (.36f, trunk.Shoulder * .5f + trunk.Waist * .46f), (.62f, trunk.Waist), (.95f, trunk.Hip), (1.12f, trunk.Hip * .97f), (1.3f, trunk.Hip * .6f)
    ];

    public Tailor(Skeleton bones) : this(bones, bones.Size.Trunk, bones.Size.Arm, bones.Size.Leg)
    {
    }

    public Skeleton Bones => bones;
    bool Sits => bones.Posture == Posture.Sitting;

    /// <summary>How large a badge or a button is on this body.</summary>
    public float Unit => trunk.Shoulder / 46;

    /// <summary>A point on the trunk: across from -1 (the viewer's left edge) to 1, down from 0 (neck) to 1 (hips).</summary>
    public Vector2 At(float across, float down, float ease = 0)
    {
        var i = 1;
        while (i < outline.Length - 1 && down > outline[i].Height) i++;
        var (from, to) = (outline[i - 1], outline[i]);
        var width = float.Lerp(from.Width, to.Width, (down - from.Height) / (to.Height - from.Height));
        return bones.Neck + (bones.Hip - bones.Neck) * down + new Vector2(across * (width + ease), 0);
    }

    /// <summary>The trunk between two heights and two sides. Scoop lowers the middle of its upper edge: a neckline.</summary>
    public string Trunk(float top, float hem, string colour, float ease = 0, float left = -1, float right = 1, float scoop = 0)
    {
        var heights = outline[1..^1].Select(row => row.Height).Where(height => top < height && height < hem).ToList();
        List<Knot> knots = [new(At(left, top, ease), true), .. heights.Select(height => (Knot)At(left, height, ease)), new(At(left, hem, ease), true)];
        heights.Reverse();
        knots.AddRange([new(At(right, hem, ease), true), .. heights.Select(height => (Knot)At(right, height, ease)), new(At(right, top, ease), true)]);
        if (scoop > 0) knots.Add(At(0, top + scoop));
        return Svg.Path(Curves.Soft(knots), colour);
    }

    /// <summary>An arm or a sleeve. A sliver of shade on its inner side parts it from the trunk.</summary>
    public string Arm(Side side, float start, float end, string colour, float ease = 0, string? shade = null)
    {
        // Without sleeves there is nothing to part.
        if (end <= start) return "";
        var joints = bones.Arm(side);
        var sliver = Svg.Path(Curves.Strip(joints, arm, Math.Max(start, .16f), end, ease), shade ?? Palette.Dark(colour));
        return Svg.Put(sliver, -(int)side * 2.4, 0) + Svg.Path(Curves.Strip(joints, arm, start, end, ease), colour);
    }

    public string Arms(float start, float end, string colour, float ease = 0, string? shade = null) =>
        Both(side => Arm(side, start, end, colour, ease, shade));

    /// <summary>A leg or a trouser leg. Sitting, the thigh comes towards the viewer and the shin hangs in its shade.</summary>
    public string Leg(Side side, float start, float end, string colour, float ease = 0, string? shade = null)
    {
        var joints = bones.Leg(side);
        if (!Sits) return Svg.Path(Curves.Strip(joints, leg, start, end, ease), colour);

        var svg = "";
        // A patch on the knee lies on the thigh alone.
        if (end > .5f && start is 0 or >= .5f)
        {
            var shin = new Joints(joints.Middle, Vector2.Lerp(joints.Middle, joints.End, .5f), joints.End);
            var widths = new Widths(leg.Middle, (leg.Middle + leg.End) / 2, leg.End);
            // Only below a whole thigh is its upper end round: a ring at the knee would cover that.
            var top = start == 0 ? 0 : Math.Max(.02f, start * 2 - 1);
            svg += Svg.Path(Curves.Strip(shin, widths, top, end * 2 - 1, ease), shade ?? Palette.Dark(colour));
        }

        if (start < .5f)
        {
            var thigh = new Joints(joints.Top, Vector2.Lerp(joints.Top, joints.Middle, .5f), joints.Middle);
            var widths = new Widths(leg.Top, leg.Top, leg.Middle * 1.14f);
            svg += Svg.Path(Curves.Strip(thigh, widths, start * 2, Math.Min(1, end * 2), ease), colour);
        }

        return svg;
    }

    public string Legs(float start, float end, string colour, float ease = 0, string? shade = null) =>
        Both(side => Leg(side, start, end, colour, ease, shade));

    /// <summary>Cloth over both feet, drawn like a shoe.</summary>
    public string Feet(string outline, string colour) => Both(side =>
    {
        var (ankle, scale) = (bones.Leg(side).End, bones.Size.Foot / 100);
        return Svg.Stretch(Svg.Path(outline, colour), ankle.X, ankle.Y, (int)side * scale.X, scale.Y, (int)side * bones.Posture.FootTilt);
    });

    /// <summary>What the costume itself has in a hand, drawn around the fist. The hand lies before it.</summary>
    public string Held(Side side, string drawing, float degrees = 0)
    {
        var hand = bones.Arm(side).At(1.08f);
        return Svg.Put(drawing, hand.X, hand.Y, Unit, degrees);
    }

    /// <summary>The fin of a fish where the feet would be.</summary>
    public string Fin(string outline, string colour)
    {
        var middle = (bones.Leg(Side.Right).End + bones.Leg(Side.Left).End) / 2;
        return Svg.Put(Svg.Path(outline, colour), middle.X, middle.Y, Unit);
    }

    /// <summary>
    /// From the waist over both legs down to the hem (0 hip, .5 knee, 1 ankle), wider by flare on each side. Sitting, the
    /// cloth sinks between the thighs, and hangs in their shade below the knees. A long one slides up: the feet look out below it.
    /// What is printed on it ends at its edge.
    /// </summary>
    public string Skirt(float hem, string colour, float flare, float top = .6f, string print = "")
    {
        var printed = print.Length == 0 ? "" : Places.Shapes.Within(Outline(hem, flare, top), print);
        if (!Sits || hem < .36f) return Cone(hem, colour, flare, top) + printed;
        if (hem > .6f) hem = float.Lerp(.6f, hem, .5f);
        var (lap, wide) = (Math.Min(.5f, hem - .11f), hem > .6f ? flare * .5f + 2 : flare);
        return Cone(hem, Palette.Dark(colour), flare, top) + Cone(lap, colour, wide, top) + Dip(lap, colour, wide) + printed;
    }

    /// <summary>Of a coat, behind the legs. Whoever sits has them below.</summary>
    public string Tails(float hem, string colour, float flare) => Sits ? "" : Skirt(hem, colour, flare);

    /// <summary>Where the cloth of a lap sinks between the knees.</summary>
    string Dip(float hem, string colour, float flare)
    {
        var (left, right) = (Edge(Side.Right, hem, flare), Edge(Side.Left, hem, flare));
        var (middle, low) = ((left.X + right.X) / 2, Math.Max(left.Y, right.Y) + flare * .5f);
        var (half, high) = ((right.X - left.X) * .09f, float.Lerp(bones.Hip.Y, low, .5f));
        var waist = float.Lerp(high, low, .6f);
        return Svg.Path(Curves.Soft([
            new(new(middle, high), true), (middle - half * .45f, waist), new(new(middle - half, low), true),
            new(new(middle + half, low), true), (middle + half * .45f, waist)
        ]), Palette.Dark(colour));
    }

    string Cone(float hem, string colour, float flare, float top) => Svg.Path(Outline(hem, flare, top), colour);

    string Outline(float hem, float flare, float top)
    {
        var (left, right) = (Edge(Side.Right, hem, flare), Edge(Side.Left, hem, flare));
        var low = Math.Max(left.Y, right.Y);
        return Curves.Soft([
            .. Flank(Side.Right),
            new(new(left.X, low), true), ((left.X + right.X) / 2, low + flare * .5f), new(new(right.X, low), true),
            .. Flank(Side.Left).Reverse()
        ]);

        IEnumerable<Knot> Flank(Side side)
        {
            yield return new(At((int)side, top, 2), true);
            yield return At((int)side, .95f, 3 + flare * .2f);
            if (hem > .6f) yield return Edge(side, .5f, flare * .5f + 2);
        }
    }

    /// <summary>Draws something at even distances along the hem of such a skirt, on its very edge: petals, clouds, feathers.</summary>
    public string Hem(float hem, float flare, int count, Func<int, string> draw)
    {
        var (left, right) = (Edge(Side.Right, hem, flare), Edge(Side.Left, hem, flare));
        var low = Math.Max(left.Y, right.Y);
        return string.Concat(Enumerable.Range(0, count).Select(i =>
        {
            var t = (i + .5f) / count;
            return Svg.Put(draw(i), float.Lerp(left.X, right.X, t), low + flare * 2 * t * (1 - t), Unit);
        }));
    }

    /// <summary>A round belly of cloth, as wide and as high as that many shoulders and trunks to each side. What is printed on it ends at its edge.</summary>
    public string Ball(string colour, float width, float height, float down, string print = "")
    {
        var (middle, across, up) = (At(0, down), trunk.Shoulder * width, bones.Size.Torso * height);
        var outline = Svg.Text($"M{middle.X - across},{middle.Y}a{across},{up} 0 1 0 {across * 2},0a{across},{up} 0 1 0 {-across * 2},0Z");
        return Svg.Path(outline, colour) + (print.Length == 0 ? "" : Places.Shapes.Within(outline, print));
    }

    /// <summary>A stiff skirt that stands off on all sides, with a fringe around its front.</summary>
    public string Plate(string colour, float width, string fringe = "")
    {
        var (middle, across, up) = (bones.Hip - new Vector2(0, 4 * Unit), trunk.Hip * width, trunk.Hip * width * .26f);
        return string.Concat(Enumerable.Range(0, fringe.Length > 0 ? 13 : 0).Select(i => MathF.SinCos(MathF.PI * i / 12)).Select(turn =>
                Svg.Put(fringe, middle.X + across * turn.Cos * .94f, middle.Y + up * turn.Sin * .8f, Unit, -turn.Cos * 70)))
            + Svg.Oval(middle.X, middle.Y, across, up, colour);
    }

    /// <summary>Leaves out what lies behind bare arms: a skirt so wide that they hang before it.</summary>
    public string BehindArms(string drawing) =>
        Places.Shapes.Within("M-300,-300V301H300V-300Z" + Both(side => Curves.Strip(bones.Arm(side), arm, .1f, ease: -1)), drawing);

    /// <summary>Where a skirt ends beside a leg.</summary>
    Vector2 Edge(Side side, float t, float away) =>
        bones.Leg(side).At(t) + new Vector2((int)side * (leg.Middle * .5f + away), Sits ? leg.Middle * .45f : 0);

    /// <summary>Any piece of cloth on the trunk, by its points across and down.</summary>
    public string Patch(string colour, params IEnumerable<(float Across, float Down, bool Corner)> points) =>
        Svg.Path(Curves.Soft([.. points.Select(point => new Knot(At(point.Across, point.Down), point.Corner))]), colour);

    /// <summary>A piece of cloth with straight edges.</summary>
    public string Panel(string colour, params IEnumerable<(float Across, float Down)> corners) =>
        Patch(colour, corners.Select(corner => (corner.Across, corner.Down, true)));

    public string Box(string colour, float left, float top, float right, float hem) =>
        Panel(colour, (left, top), (right, top), (right, hem), (left, hem));

    /// <summary>A line down the trunk: a zip, a brace, a string.</summary>
    public string Seam(string colour, float across, float top, float hem, float width = 2.5f)
    {
        var (from, to) = (At(across, top), At(across, hem));
        return Svg.Line(Svg.Text($"M{from.X},{from.Y}L{to.X},{to.Y}"), colour, width);
    }

    /// <summary>A sign on the chest.</summary>
    public string Badge(string outline, string colour, float down, float size = 1, float across = 0)
    {
        var place = At(across, down);
        return Svg.Put(Svg.Path(outline, colour), place.X, place.Y, size * Unit);
    }

    public string Dots(string colour, float radius, params IEnumerable<(float Across, float Down)> points) =>
        string.Concat(points.Select(point => Dot(At(point.Across, point.Down), colour, radius * Unit)));

    /// <summary>Dots scattered over trunk, sleeves and trouser legs.</summary>
    public string Spots(string colour, float radius) =>
        Dots(colour, radius, (-.6f, .3f), (.6f, .42f), (-.55f, .62f), (.6f, .78f), (-.6f, .94f))
            + string.Concat(Sides.SelectMany(side => new[] { bones.Arm(side), bones.Leg(side) })
                .SelectMany(limb => new[] { limb.At(.3f), limb.At(.575f), limb.At(.825f) })
                .Select(place => Dot(place, colour, radius)));

    public static string Both(Func<Side, string> draw) => draw(Side.Right) + draw(Side.Left);

    static string Dot(Vector2 place, string colour, float radius) => Svg.Oval(place.X, place.Y, radius, radius, colour);
}
