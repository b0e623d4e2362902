namespace Wrenfold.Builder;

/// <summary>Where a rectangle lies.</summary>
readonly record struct Spot(int Page, int X, int Y);

/// <summary>Lays rectangles out on pages of one size. All measures are whole steps of the page's grid.</summary>
sealed class Packer
{
    readonly IReadOnlyList<(int Width, int Height)> sizes;
    readonly int[] order;
    readonly int[] columns;

    /// <param name="mostSide">The longest side of a page, unless one rectangle alone is longer.</param>
    public Packer(IReadOnlyList<(int Width, int Height)> sizes, int mostSide)
    {
        this.sizes = sizes;
        Spots = new Spot[sizes.Count];
        order = [.. Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width)];

        var side = (int)Math.Ceiling(Math.Sqrt(sizes.Sum(size => (long)size.Width * size.Height) * 1.05));
        columns = new int[Math.Max(Math.Min(mostSide, side), sizes.Max(size => size.Width))];

        var most = Math.Max(mostSide, sizes[order[0]].Height);
        Pages = Lay(most, out var height);
        if (Pages > 1)
        {
            // The last page is hardly ever full: lower pages, as many, waste less.
            var lower = Math.Max(sizes[order[0]].Height, (int)((Pages - 1 + (double)height / most) / Pages * most));
            while (Lay(lower, out _) > Pages) lower = Math.Min(most, lower + 1 + lower / 50);
            height = lower;
        }

        Height = height;
    }

    public Spot[] Spots { get; }
    public int Width => columns.Length;
    public int Height { get; }
    public int Pages { get; }

    /// <summary>The tallest go first; each sinks to where the columns below it are lowest. Answers how many pages it took.</summary>
    int Lay(int most, out int lastHeight)
    {
        IReadOnlyList<int> left = order;
        for (var page = 0; ; page++)
        {
            Array.Clear(columns);
            var later = new List<int>();
            foreach (var i in left)
            {
                var (width, height) = sizes[i];
                var (x, y) = Lowest(width);
                if (y + height > most)
                {
                    later.Add(i);
                    continue;
                }

                Spots[i] = new(page, x, y);
                columns.AsSpan(x, width).Fill(y + height);
            }

            lastHeight = columns.Max();
            if (later.Count == 0) return page + 1;
            left = later;
        }
    }

    (int X, int Y) Lowest(int width)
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
