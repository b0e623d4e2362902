namespace Wrenfold.Builder;

/// <summary>Finds places for rectangles on as few pages as needed. All measures are whole steps of the page grid.</summary>
static class Packer
{
    public readonly record struct Spot(int Page, int X, int Y);

    /// <summary>The tallest go first; each sinks to where the columns below it are lowest.</summary>
    public static Spot[] Pack(IReadOnlyList<(int Width, int Height)> sizes, int mostSide, out List<(int Width, int Height)> pages)
    {
        var spots = new Spot[sizes.Count];
        pages = [];
        if (sizes.Count == 0) return spots;

        var area = sizes.Sum(size => (long)size.Width * size.Height);
        var side = Math.Min(mostSide, (int)Math.Ceiling(Math.Sqrt(area * 1.05)));
        var columns = new int[Math.Max(side, sizes.Max(size => size.Width))];
        var most = Math.Max(mostSide, sizes.Max(size => size.Height));

        var left = Enumerable.Range(0, sizes.Count)
            .OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width).ToList();
        while (left.Count > 0)
        {
            Array.Clear(columns);
            var later = new List<int>();
            foreach (var i in left)
            {
                var (width, height) = sizes[i];
                var (x, y) = Lowest(columns, width);
                if (y + height > most)
                {
                    later.Add(i);
                    continue;
                }

                spots[i] = new(pages.Count, x, y);
                columns.AsSpan(x, width).Fill(y + height);
            }

            pages.Add((columns.Length, columns.Max()));
            left = later;
        }

        return spots;
    }

    static (int X, int Y) Lowest(int[] columns, int width)
    {
        var best = (X: 0, Y: int.MaxValue);
        for (var x = 0; x + width <= columns.Length; x++)
        {
            var y = 0;
            for (var i = x; i < x + width && y < best.Y; i++) y = Math.Max(y, columns[i]);
            if (y < best.Y) best = (x, y);
        }

        return best;
    }
}
