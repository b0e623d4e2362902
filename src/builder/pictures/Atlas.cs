using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Draws pictures and writes the atlas that the game reads.</summary>
static class Atlas
{
    /// <summary>A view of 1,080 lines is 7.68 units high.</summary>
    const float LinesPerUnit = 140.625f;

    const int Grid = AtlasFile.Grid;

    /// <summary>Around each picture its rim is repeated, so that smaller sizes and tiles without seams find no gap.</summary>
    const int Rim = 4;

    public static void Write(string file, IReadOnlyDictionary<string, Drawing> drawings)
    {
        var list = drawings.ToArray();
        var sprites = new AtlasSprite[list.Length];
        var pixels = new uint[list.Length][][];
        Parallel.For(0, list.Length, i =>
        {
            var (name, drawing) = list[i];
            // A drawing without anything to see still has a name and a place.
            var raster = Raster.Draw(drawing, Density(drawing)) ?? new([0], 0, 0, 1, 1);
            sprites[i] = Describe(name, drawing, raster);
            pixels[i] = InAllSizes(raster, sprites[i].Width, sprites[i].Height);
        });
        AtlasFile.Write(file, sprites, pixels);
    }

    /// <summary>What is held, looked at closely and grows when touched is finer than furniture, and that finer than walls.</summary>
    static float Density(Drawing drawing) => Math.Max(drawing.Width, drawing.Height) switch
    {
        <= 240 => 1.5f,
        <= 640 => 1.25f,
        _ => 1
    };

    static int WithRim(int pixels) => (pixels + 2 * Rim + Grid - 1) / Grid * Grid;

    static uint[][] InAllSizes(Raster raster, int width, int height)
    {
        var sizes = new uint[AtlasFile.Sizes][];
        for (var size = 0; size < sizes.Length; size++)
        {
            var (newWidth, newHeight) = (AtlasFile.SideIn(size, width), AtlasFile.SideIn(size, height));
            sizes[size] = new uint[newWidth * newHeight];
            if (size == 0) Copy(raster, sizes[0], width, height);
            else if (size == 1) TakeThreeQuarters(sizes[0], sizes[1], width);
            else Halve(sizes[size - 2], sizes[size], AtlasFile.SideIn(size - 2, width));
        }
        return sizes;
    }

    static void Copy(Raster raster, uint[] pixels, int width, int height)
    {
        for (var y = 0; y < height; y++)
        {
            var from = raster.Pixels.AsSpan(Math.Clamp(y - Rim, 0, raster.Height - 1) * raster.Width, raster.Width);
            var to = pixels.AsSpan(y * width, width);
            to[..Rim].Fill(from[0]);
            from.CopyTo(to[Rim..]);
            to[(Rim + raster.Width)..].Fill(from[^1]);
        }
    }

    /// <summary>Where a side is odd, its last pixels count twice.</summary>
    static void Halve(uint[] from, uint[] to, int width)
    {
        // Two channels at a time, each with room for the sum of four.
        const uint Pair = 0x00FF00FF, Half = 0x00020002;
        var lastRow = from.Length - width;
        for (int i = 0, row = 0; i < to.Length; row += 2 * width)
        {
            var next = Math.Min(row + width, lastRow);
            for (var x = 0; x < width; x += 2)
            {
                var beside = Math.Min(x + 1, width - 1);
                var (a, b, c, d) = (from[row + x], from[row + beside], from[next + x], from[next + beside]);
                var even = (a & Pair) + (b & Pair) + (c & Pair) + (d & Pair) + Half;
                var odd = (a >> 8 & Pair) + (b >> 8 & Pair) + (c >> 8 & Pair) + (d >> 8 & Pair) + Half;
                to[i++] = even >> 2 & Pair | (odd >> 2 & Pair) << 8;
            }
        }
    }

    /// <summary>Of each four pixels in a row, and of each four rows, three become.</summary>
    static void TakeThreeQuarters(uint[] from, uint[] to, int width)
    {
        var narrow = new uint[from.Length / 4 * 3];
        for (int i = 0, at = 0; at < from.Length; at += 4)
        {
            var (a, b, c, d) = (from[at], from[at + 1], from[at + 2], from[at + 3]);
            narrow[i++] = Mix(a, b, 1);
            narrow[i++] = Mix(b, c, 2);
            narrow[i++] = Mix(d, c, 1);
        }
        width = width / 4 * 3;
        for (int i = 0, row = 0; row < narrow.Length; row += 4 * width)
        {
            for (var x = 0; x < width; x++, i++)
            {
                var (a, b, c, d) = (narrow[row + x], narrow[row + width + x], narrow[row + 2 * width + x], narrow[row + 3 * width + x]);
                to[i] = Mix(a, b, 1);
                to[i + width] = Mix(b, c, 2);
                to[i + 2 * width] = Mix(d, c, 1);
            }
            i += 2 * width;
        }
    }

    /// <summary>So many quarters of the other, and the rest of the one.</summary>
    static uint Mix(uint one, uint other, uint quarters)
    {
        const uint Pair = 0x00FF00FF, Half = 0x00020002;
        var even = (one & Pair) * (4 - quarters) + (other & Pair) * quarters + Half;
        var odd = (one >> 8 & Pair) * (4 - quarters) + (other >> 8 & Pair) * quarters + Half;
        return even >> 2 & Pair | (odd >> 2 & Pair) << 8;
    }

    static AtlasSprite Describe(string name, Drawing drawing, Raster raster)
    {
        var density = Density(drawing);
        var size = new Vector2(raster.Width, raster.Height);
        var cut = new Vector2(raster.X, raster.Y);
        var pivot = FromCorner(drawing.Pivot);
        var border = drawing.Border * density - new Vector4(cut, drawing.Width * density - cut.X - size.X, drawing.Height * density - cut.Y - size.Y);

        return new()
        {
            Name = name,
            Width = WithRim(raster.Width),
            Height = WithRim(raster.Height),
            Rect = new(Rim, Rim, size.X, size.Y),
            Pivot = pivot / size,
            PixelsPerUnit = LinesPerUnit * density,
            Border = Vector4.Max(border, Vector4.Zero),
            Outline = [.. Contour.Of(raster).Select(ToUnits)]
        };

        // From the drawing's measures, y downwards, to pixels from the rectangle's lower left corner.
        Vector2 FromCorner(Vector2 place) =>
            new Vector2(place.X - drawing.Left, drawing.Top + drawing.Height - place.Y) * density - cut;

        Vector2 ToUnits(Vector2 pixel) => (pixel - pivot) / (LinesPerUnit * density);
    }
}
