namespace Wrenfold.Engine;

/// <summary>A strip of a texture on which pictures lie side by side, each where the columns below it are lowest.</summary>
sealed class PicturePage(Texture texture, int bottom, int height)
{
    /// <summary>Places are multiples of this, which makes them quick to find.</summary>
    internal const int Grid = 4;

    readonly int[] columns = new int[texture.Width / Grid];

    /// <summary>One that has a texture for itself.</summary>
    internal PicturePage(int width, int height) : this(new Texture(width, height) { Levels = 1 }, 0, height) { }

    internal Texture Texture => texture;

    internal int Height => height;

    internal List<Picture> Pictures { get; } = [];

    /// <summary>The number of the load in which it was last empty.</summary>
    internal int BegunIn { get; private set; }

    /// <summary>How much of it is shown, from 0 to 1.</summary>
    internal float SeenShare
    {
        get
        {
            var seen = 0;
            foreach (var picture in Pictures)
                if (picture.IsSeen) seen += picture.Room.Width * picture.Room.Height;
            return (float)seen / (texture.Width * height);
        }
    }

    /// <summary>How many pixels lie above all that it holds.</summary>
    internal int Free
    {
        get
        {
            var free = texture.Width * height;
            foreach (var column in columns) free -= column * Grid * Grid;
            return free;
        }
    }

    /// <summary>Reads a picture onto it if there is room.</summary>
    internal bool TryTake(Picture picture)
    {
        var (wide, high) = (picture.Room.Width / Grid, picture.Room.Height / Grid);
        var (x, y) = FindLowest(wide);
        if (y + high > height / Grid) return false;
        columns.AsSpan(x, wide).Fill(y + high);
        picture.Load(this, x * Grid, bottom + y * Grid);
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
