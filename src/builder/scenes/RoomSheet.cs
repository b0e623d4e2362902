/*
 * Draws a template as one SVG picture without running the game. Find reads the content, makes the
 * thing and hands it to Draw. Add then walks the tree, joins the transforms on the way down and
 * gathers pictures with their sorting orders, which Draw sorts and puts in a frame. An instance is
 * meant for one drawing, since the pictures and the width pile up in its fields.
 */
using static Wrenfold.Builder.Art.Svg;
using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Shows a room or template as its file describes it, without the game: to look at a composition while it is written.</summary>
sealed class RoomSheet(Drawings art, Mistakes mistakes)
{
    /// <summary>
    /// One unit of the scene is 140.625 lines of the drawing, so the height of 1080 lines shows
    /// 7.68 units.
    /// </summary>
    const float LinesPerUnit = 140.625f, Height = 1080, Screen = 1920;

    /// <summary>Before furniture, and behind what closes before it.</summary>
    const int PersonOrder = 50;

    readonly List<(int Order, string Svg)> pictures = [];
    /// <summary>
    /// The furthest right edge among sized sprites, in lines; Draw widens a room's frame to it.
    /// </summary>
    float width;

    /// <summary>Gives the picture of "home/LivingRoom" and the like. Without such a template it is null, and a mistake says what there is.</summary>
    public static Drawing? Find(string name, string content, Drawings art, Mistakes mistakes)
    {
        ClassTable.Load("Wrenfold");
        var build = new Build(content, "built");
        var names = new ContentNames([], build.Places);
        new ContentReader(build, names).ReadAll();
        if (names.Templates.Find(name, "") is not { } file)
        {
            mistakes.Add(new(name), "there is no such drawing or template", art.NearestTo(name) ?? names.NearestOf(typeof(Template), name));
            return null;
        }
        // The links are needed only to make the thing and are not read afterwards.
        var thing = new ThingMaker(names.Templates, new EntryLinks(), mistakes).Make(file, "");
        return new RoomSheet(art, mistakes).Draw(thing, file.IsRoom);
    }

    Drawing Draw(Thing thing, bool isRoom)
    {
        Add(thing, "");
        // The sort is stable, so pictures of equal order keep that of the tree, and later ones
        // cover earlier ones.
        var svg = string.Concat(pictures.OrderBy(picture => picture.Order).Select(picture => picture.Svg));
        // A room stands on the bottom edge and starts at the left, at least a screen wide.
        // Anything else is drawn around its origin, 864 lines below the top of a screen, and then
        // cut.
        return isRoom ? new(svg, 0, -Height, Math.Max(width, Screen), Height, default) : Cut(new(svg, -Screen / 2, -Height * .8f, Screen, Height, default));
    }

    /// <summary>To what is seen of it.</summary>
    static Drawing Cut(Drawing drawing)
    {
        const float density = .5f, margin = 20;
        // Without a result from the raster the full frame is kept.
        if (Raster.Draw(drawing, density) is not { } seen) return drawing;
        // Pixels divided by the density are lines again: 100 pixels are 200 lines, or 240 with
        // both margins. The raster's Y is taken from the bottom edge, so the top is found by going
        // up from there.
        return drawing with
        {
            Left = drawing.Left + seen.X / density - margin, Top = drawing.Top + drawing.Height - (seen.Y + seen.Height) / density - margin,
            Width = seen.Width / density + 2 * margin, Height = seen.Height / density + 2 * margin,
        };
    }

    void Add(Thing thing, string way)
    {
        // Leaves out the children too, as the walk ends here.
        if (thing.Own.GetValueOrDefault("active") is { Kind: NodeKind.Switch, IsTrue: false }) return;
        var at = Numbers(thing, "at", 0);
        var scale = Numbers(thing, "scale", 1);
        // Heights grow upwards in the scene but downwards in SVG, so the height and the turn
        // change sign: "at" 1, 2 moves by 140.625, -281.25. The parents' steps stand in front and
        // so apply around this one.
        way += Text($"translate({at.X * LinesPerUnit},{-at.Y * LinesPerUnit}) rotate({-thing.Own.GetValueOrDefault("turn")?.Number ?? 0}) scale({scale.X},{scale.Y}) ");
        // A person is drawn as a whole, so its sprites and children must not be walked as well.
        if (PersonSheet.Draw(thing, art) is { } person)
        {
            pictures.Add((PersonOrder, $"<g transform=\"{way}\">{person}</g>"));
            return;
        }
        foreach (var part in thing.Parts)
            if (part.Info.Type == typeof(SpriteDisplay))
                Add(part, at.X, way);
        foreach (var child in thing.Children) Add(child, way);
    }

    void Add(ComponentNode display, float left, string way)
    {
        var values = display.Values.ToDictionary(value => value.Key.Name, value => value.Value);
        // An absent "Enabled" counts as shown; only a written false hides the sprite.
        if (!values.TryGetValue("Sprite", out var sprite) || sprite.Text == "" || values.GetValueOrDefault("Enabled") is { Kind: NodeKind.Switch, IsTrue: false }) return;
        if (art.Find(sprite.Text, (fault, nearest) => mistakes.Add(new(sprite.File, sprite.Line), fault, nearest)) is not { } drawing) return;

        // Moves the pivot to the origin, around which the mirroring and the transforms of the tree
        // then work.
        var svg = Put(drawing.Svg, -drawing.Pivot.X, -drawing.Pivot.Y);
        if (values.TryGetValue("Size", out var size))
        {
            // A width of 4 units is 562.5 lines. A picture 200 lines wide is then either repeated
            // as 3 whole copies or stretched by 2.8125.
            var wide = (float)size.Items[0].Number * LinesPerUnit;
            width = Math.Max(width, left * LinesPerUnit + wide);
            var isTiled = values.GetValueOrDefault("DrawMode")?.Text == "Tiled";
            svg = isTiled
                ? string.Concat(Enumerable.Range(0, (int)MathF.Ceiling(wide / drawing.Width)).Select(i => Put(svg, i * drawing.Width, 0)))
                : Stretch(svg, 0, 0, wide / drawing.Width, size.Items[1].Number * LinesPerUnit / drawing.Height);
        }

        if (values.GetValueOrDefault("MirrorX") is { IsTrue: true }) svg = Put(svg, 0, 0, 1, 0, true);
        // Only the opacity of the colour is used here, and the picture keeps its own hues.
        if (values.TryGetValue("Color", out var colour) && Color.TryParse(colour.Text, out var tint) && tint.A < 1) svg = Text($"<g opacity=\"{tint.A}\">{svg}</g>");
        // Without a written order it is 0, which puts the sprite behind persons, who have 50.
        pictures.Add(((int)(values.GetValueOrDefault("SortingOrder")?.Number ?? 0), $"<g transform=\"{way}\">{svg}</g>"));
    }

    /// <summary>
    /// A list needs at least two items, and further ones are ignored. Whatever fits neither form
    /// gives the fallback, which is 0 for "at" and 1 for "scale".
    /// </summary>
    static Vector2 Numbers(Thing thing, string name, float otherwise) => thing.Own.GetValueOrDefault(name) switch
    {
        { Kind: NodeKind.Number } one => new((float)one.Number),
        { Items: [var x, var y, ..] } => new((float)x.Number, (float)y.Number),
        _ => new(otherwise),
    };
}
