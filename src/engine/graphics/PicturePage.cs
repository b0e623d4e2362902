namespace Wrenfold.Engine;

/// <summary>A texture on which pictures lie side by side, each where the columns below it are lowest.</summary>
sealed class PicturePage(int width, int height)
{
    /// <summary>Places are multiples of this, which makes them quick to find.</summary>
    internal const int Grid = 4;

    readonly int[] columns = new int[width / Grid];

    internal Texture Texture { get; } = new(width, height) { Levels = 1 };

    internal List<Picture> Pictures { get; } = [];

    /// <summary>The number of the load in which it was last empty.</summary>
    internal int BegunIn { get; private set; }

    /// <summary>The number of the window's picture that showed something of it last.</summary>
    internal int LastSeen
    {
        get
        {
            var last = 0;
            foreach (var picture in Pictures) last = Math.Max(last, picture.LastSeen);
            return last;
        }
    }

    /// <summary>How much of it is shown, from 0 to 1.</summary>
    internal float SeenShare
    {
        get
        {
            var seen = 0;
            foreach (var picture in Pictures)
                if (picture.IsSeen) seen += picture.Room.Width * picture.Room.Height;
            return (float)seen / (Texture.Width * Texture.Height);
        }
    }

    /// <summary>Reads a picture onto it if there is room.</summary>
    internal bool TryTake(Picture picture)
    {
        var (width, height) = (picture.Room.Width / Grid, picture.Room.Height / Grid);
        var (x, y) = FindLowest(width);
        if (y + height > Texture.Height / Grid) return false;
        columns.AsSpan(x, width).Fill(y + height);
        picture.Load(this, x * Grid, y * Grid);
        return true;
    }

    (int X, int Y) FindLowest(int width)
    {
        var best = (X: 0, Y: int.MaxValue / 2);
        for (var x = 0; x + width <= columns.Length;)
        {
            var highest = x;
            for (var i = x; i < x + width; i++)
                if (columns[i] >= columns[highest]) highest = i;
            if (columns[highest] < best.Y) best = (x, columns[highest]);
            // Nothing lower begins before the column that was highest.
            x = highest + 1;
        }
        return best;
    }

    internal void BeginAnew(int load)
    {
        foreach (var picture in Pictures) picture.Leave();
        Pictures.Clear();
        Array.Clear(columns);
        BegunIn = load;
    }
}
