namespace Wrenfold.Engine;

/// <summary>Cuts a stretched sprite into quads, so that its border keeps its width and its middle is stretched or repeated.</summary>
static class SpriteGrid
{
    /// <summary>One column or row: where it lies on the whole, and which part of the sprite it shows, both from 0 to 1.</summary>
    readonly record struct Strip(float Begin, float End, float From, float To);

    static readonly List<Strip> columns = [], rows = [];

    internal static Quad[] Cut(in Quad whole, Sprite sprite, Vector2 size, bool tiles, TileMode mode, float threshold, Quad[]? old)
    {
        var border = sprite.Border / sprite.PixelsPerUnit;
        CutAlong(columns, size.X, sprite.Local.Width, border.X, border.Z);
        CutAlong(rows, size.Y, sprite.Local.Height, border.Y, border.W);
        var quads = old?.Length == columns.Count * rows.Count ? old : new Quad[columns.Count * rows.Count];
        var at = 0;
        foreach (var row in rows)
            foreach (var column in columns) quads[at++] = Part(whole, column, row);
        return quads;

        void CutAlong(List<Strip> strips, float length, float full, float first, float last)
        {
            strips.Clear();
            if (length <= 0 || full <= 0) return;
            var (from, to) = (first / full, 1 - last / full);
            // Too little room for both borders makes both smaller.
            var shrink = Math.Min(1, length / Math.Max(first + last, 1e-6f));
            var (begin, end) = (first * shrink / length, 1 - last * shrink / length);
            if (begin > 0) strips.Add(new(0, begin, 0, from));
            if (end > begin) AddMiddle(strips, begin, end, from, to, (full - first - last) / length);
            if (end < 1) strips.Add(new(end, 1, to, 1));
        }

        void AddMiddle(List<Strip> strips, float begin, float end, float from, float to, float tile)
        {
            if (!tiles || tile <= 0)
            {
                strips.Add(new(begin, end, from, to));
                return;
            }
            var count = (end - begin) / tile;
            if (mode == TileMode.Adaptive)
            {
                count = Math.Max(1, MathF.Floor(count) + (count % 1 >= threshold ? 1 : 0));
                tile = (end - begin) / count;
            }
            for (var i = 0; i < count - 0.001f; i++)
            {
                var share = Math.Min(1, count - i);
                strips.Add(new(begin + i * tile, begin + (i + share) * tile, from, from + (to - from) * share));
            }
        }
    }

    static Quad Part(in Quad whole, in Strip column, in Strip row)
    {
        var part = whole;
        var (corner, right, up) = (whole.A.Place, whole.B.Place - whole.A.Place, whole.D.Place - whole.A.Place);
        part.SetPlace(At(column.Begin, row.Begin), At(column.End, row.Begin), At(column.End, row.End), At(column.Begin, row.End));
        var (low, size) = (whole.A.Picture, whole.C.Picture - whole.A.Picture);
        var (from, to) = (low + size * new Vector2(column.From, row.From), low + size * new Vector2(column.To, row.To));
        part.SetPicture(new(from.X, from.Y, to.X, to.Y));
        part.SetOwn(new(column.Begin, row.Begin, column.End, row.End));
        return part;

        Vector2 At(float x, float y) => corner + right * x + up * y;
    }
}
