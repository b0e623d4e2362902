using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Draws pictures, lays them out on pages and writes the atlas that the game reads.</summary>
static class Atlas
{
    /// <summary>A view of 1,080 lines is 7.68 units high.</summary>
    const float LinesPerUnit = 140.625f;

    const int Grid = AtlasFile.Grid;
    const int MostSide = 4096;

    /// <summary>Around each picture its rim is repeated, so that smaller levels and tiles without seams find no gap.</summary>
    const int Rim = Grid / 2;

    public static void Write(string file, IReadOnlyDictionary<string, Drawing> drawings)
    {
        var list = drawings.ToArray();
        var rasters = new Raster[list.Length];
        // A drawing without anything to see still has a name and a place.
        Parallel.For(0, list.Length, i =>
            rasters[i] = Raster.Draw(list[i].Value, Density(list[i].Value)) ?? new([0], 0, 0, 1, 1));

        var packer = new Packer([.. rasters.Select(raster => (Cells(raster.Width), Cells(raster.Height)))], MostSide / Grid);
        var (width, height) = (packer.Width * Grid, packer.Height * Grid);
        var pixels = new uint[packer.Pages * AtlasFile.Levels][];
        for (var i = 0; i < pixels.Length; i++) pixels[i] = new uint[(width >> i % AtlasFile.Levels) * (height >> i % AtlasFile.Levels)];

        var sprites = new AtlasSprite[list.Length];
        for (var i = 0; i < list.Length; i++)
        {
            var spot = packer.Spots[i];
            Copy(rasters[i], pixels[spot.Page * AtlasFile.Levels], width, spot);
            sprites[i] = Describe(list[i].Key, list[i].Value, rasters[i], spot);
        }

        for (var i = 0; i < pixels.Length; i++)
            if (i % AtlasFile.Levels > 0)
                Halve(pixels[i - 1], pixels[i], width >> i % AtlasFile.Levels);

        AtlasFile.Write(file, width, height, pixels, sprites);
    }

    /// <summary>What is held, looked at closely and grows when touched is finer than furniture, and that finer than walls.</summary>
    static float Density(Drawing drawing) => Math.Max(drawing.Width, drawing.Height) switch
    {
        <= 240 => 1.5f,
        <= 640 => 1.25f,
        _ => 1
    };

    static int Cells(int pixels) => (pixels + 2 * Rim + Grid - 1) / Grid;

    static void Copy(Raster raster, uint[] page, int pageWidth, Spot spot)
    {
        var (width, height) = (Cells(raster.Width) * Grid, Cells(raster.Height) * Grid);
        for (var y = 0; y < height; y++)
        {
            var from = raster.Pixels.AsSpan(Math.Clamp(y - Rim, 0, raster.Height - 1) * raster.Width, raster.Width);
            var to = page.AsSpan((spot.Y * Grid + y) * pageWidth + spot.X * Grid, width);
            to[..Rim].Fill(from[0]);
            from.CopyTo(to[Rim..]);
            to[(Rim + raster.Width)..].Fill(from[^1]);
        }
    }

    static void Halve(uint[] from, uint[] to, int width)
    {
        // Two channels at a time, each with room for the sum of four.
        const uint Pair = 0x00FF00FF, Half = 0x00020002;
        for (var i = 0; i < to.Length; i++)
        {
            var at = i / width * 4 * width + i % width * 2;
            var (a, b, c, d) = (from[at], from[at + 1], from[at + 2 * width], from[at + 2 * width + 1]);
            var even = (a & Pair) + (b & Pair) + (c & Pair) + (d & Pair) + Half;
            var odd = (a >> 8 & Pair) + (b >> 8 & Pair) + (c >> 8 & Pair) + (d >> 8 & Pair) + Half;
            to[i] = even >> 2 & Pair | (odd >> 2 & Pair) << 8;
        }
    }

    static AtlasSprite Describe(string name, Drawing drawing, Raster raster, Spot spot)
    {
        var density = Density(drawing);
        var size = new Vector2(raster.Width, raster.Height);
        var cut = new Vector2(raster.X, raster.Y);
        var pivot = FromCorner(drawing.Pivot);
        var border = drawing.Border * density - new Vector4(cut, drawing.Width * density - cut.X - size.X, drawing.Height * density - cut.Y - size.Y);

        return new()
        {
            Name = name,
            Page = spot.Page,
            Rect = new(spot.X * Grid + Rim, spot.Y * Grid + Rim, size.X, size.Y),
            Pivot = pivot / size,
            PixelsPerUnit = LinesPerUnit * density,
            Border = Vector4.Max(border, Vector4.Zero),
            Outline = [.. Contour.Of(raster).Select(ToUnits)],
            Points = [.. drawing.Points.Select(point => (point.Key, ToUnits(FromCorner(point.Value))))]
        };

        // From the drawing's measures, y downwards, to pixels from the rectangle's lower left corner.
        Vector2 FromCorner(Vector2 place) =>
            new Vector2(place.X - drawing.Left, drawing.Top + drawing.Height - place.Y) * density - cut;

        Vector2 ToUnits(Vector2 pixel) => (pixel - pivot) / (LinesPerUnit * density);
    }
}
