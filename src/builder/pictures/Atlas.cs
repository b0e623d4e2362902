using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Draws pictures, lays them out on pages and writes the atlas that the game reads.</summary>
static class Atlas
{
    /// <summary>A view of 1,080 lines is 7.68 units high.</summary>
    const float LinesPerUnit = 140.625f;

    const int MostSide = 4096;

    /// <summary>Around each picture its rim is repeated, so that smaller levels and tiles without seams find no gap.</summary>
    const int Rim = AtlasPage.Grid / 2;

    public static void Write(Making making, IReadOnlyDictionary<string, Drawing> drawings)
    {
        var list = drawings.ToArray();
        var rasters = new Raster?[list.Length];
        Parallel.For(0, list.Length, i => rasters[i] = Raster.Draw(list[i].Value, Density(list[i].Value)));

        var cells = rasters.Select(raster => (Cells(raster?.Width ?? 1), Cells(raster?.Height ?? 1))).ToList();
        var spots = Packer.Pack(cells, MostSide / AtlasPage.Grid, out var sizes);

        var pages = sizes.Select(size => new AtlasPage(size.Width * AtlasPage.Grid, size.Height * AtlasPage.Grid)).ToArray();
        var pixels = pages.SelectMany(page => Enumerable.Range(0, AtlasPage.Levels).Select(level => new uint[page.Pixels(level)])).ToArray();
        var sprites = new AtlasSprite[list.Length];
        for (var i = 0; i < list.Length; i++)
        {
            // A drawing without anything to see still has a name and a place.
            var raster = rasters[i] ?? new Raster([0], 0, 0, 1, 1);
            var spot = spots[i];
            Copy(raster, pixels[spot.Page * AtlasPage.Levels], pages[spot.Page].Width, spot.X * AtlasPage.Grid, spot.Y * AtlasPage.Grid);
            sprites[i] = Describe(list[i].Key, list[i].Value, raster, spot);
        }

        for (var i = 0; i < pixels.Length; i++)
            if (i % AtlasPage.Levels > 0)
                Halve(pixels[i - 1], pages[i / AtlasPage.Levels].Width >> i % AtlasPage.Levels, pixels[i]);

        AtlasFile.Write(making.File, pages, pixels, sprites);
    }

    /// <summary>Things that are held, looked at closely and grow when touched are finer than walls.</summary>
    static float Density(Drawing drawing) => Math.Max(drawing.Width, drawing.Height) > 600 ? 1 : 1.5f;

    static int Cells(int pixels) => (pixels + 2 * Rim + AtlasPage.Grid - 1) / AtlasPage.Grid;

    static void Copy(Raster raster, uint[] page, int pageWidth, int left, int top)
    {
        var (width, height) = (Cells(raster.Width) * AtlasPage.Grid, Cells(raster.Height) * AtlasPage.Grid);
        for (var y = 0; y < height; y++)
        {
            var from = raster.Pixels.AsSpan(Math.Clamp(y - Rim, 0, raster.Height - 1) * raster.Width, raster.Width);
            var to = page.AsSpan((top + y) * pageWidth + left, width);
            to[..Rim].Fill(from[0]);
            from.CopyTo(to[Rim..]);
            to[(Rim + raster.Width)..].Fill(from[^1]);
        }
    }

    static void Halve(uint[] from, int width, uint[] to)
    {
        for (var i = 0; i < to.Length; i++)
        {
            var at = i / width * 4 * width + i % width * 2;
            var (a, b, c, d) = (from[at], from[at + 1], from[at + 2 * width], from[at + 2 * width + 1]);

            // Two channels at a time, each with room for the sum.
            const uint Pair = 0x00FF00FF;
            var even = (a & Pair) + (b & Pair) + (c & Pair) + (d & Pair) + 0x00020002;
            var odd = (a >> 8 & Pair) + (b >> 8 & Pair) + (c >> 8 & Pair) + (d >> 8 & Pair) + 0x00020002;
            to[i] = even >> 2 & Pair | (odd >> 2 & Pair) << 8;
        }
    }

    static AtlasSprite Describe(string name, Drawing drawing, Raster raster, Packer.Spot spot)
    {
        var density = Density(drawing);
        var trimmed = new Vector4(
            raster.X,
            drawing.Height * density - raster.Y - raster.Height,
            drawing.Width * density - raster.X - raster.Width,
            raster.Y);

        return new()
        {
            Name = name,
            Page = spot.Page,
            X = spot.X * AtlasPage.Grid + Rim,
            Y = spot.Y * AtlasPage.Grid + Rim,
            Width = raster.Width,
            Height = raster.Height,
            PixelsPerUnit = LinesPerUnit * density,
            Corner = ToUnits(new(0, raster.Height)),
            Border = Vector4.Max(drawing.Border - trimmed / density, Vector4.Zero) / LinesPerUnit,
            Outline = [.. Outline.Trace(raster).Select(ToUnits).Reverse()],
            Points = [.. drawing.Points.Select(point => (point.Key, Flip(point.Value)))]
        };

        Vector2 ToUnits(Vector2 pixel) =>
            Flip(new Vector2(drawing.Left, drawing.Top) + (new Vector2(raster.X, raster.Y) + pixel) / density);

        Vector2 Flip(Vector2 place) => (place - drawing.Pivot) * new Vector2(1, -1) / LinesPerUnit;
    }
}
