namespace Wrenfold.Engine;

/// <summary>
/// Splits any polygon into pieces without dents. A path inside another one cuts a hole. What is not simple already is
/// cut at the height of each corner; between two cuts only straight sides are left, and each pair of them bounds a piece.
/// </summary>
static class PolygonSplit
{
    readonly record struct Side(Vector2 Low, Vector2 High)
    {
        internal float At(float y) => Low.X + (High.X - Low.X) * ((y - Low.Y) / (High.Y - Low.Y));
    }

    readonly record struct Open(Side Left, Side Right, float From);

    internal static Vector2[][] Split(Vector2[][] paths)
    {
        paths = Array.FindAll(paths, path => path.Length > 2);
        if (paths.Length == 0) return [];
        if (paths.Length == 1 && IsSimple(paths[0])) return paths;

        var sides = new List<Side>();
        foreach (var path in paths)
            for (var i = 0; i < path.Length; i++)
            {
                Vector2 a = path[i], b = path[(i + 1) % path.Length];
                if (a.Y != b.Y) sides.Add(a.Y < b.Y ? new(a, b) : new(b, a));
            }
        var heights = paths.SelectMany(path => path).Select(corner => corner.Y).Distinct().Order().ToArray();

        var pieces = new List<Vector2[]>();
        var open = new List<Open>();
        for (var i = 0; i + 1 < heights.Length; i++)
        {
            var middle = (heights[i] + heights[i + 1]) / 2;
            var across = sides.Where(side => side.Low.Y < middle && side.High.Y > middle).OrderBy(side => side.At(middle)).ToArray();
            var now = new List<Open>();
            for (var j = 0; j + 1 < across.Length; j += 2)
            {
                // The same two sides as below the cut: the piece goes on.
                var from = open.Find(one => one.Left == across[j] && one.Right == across[j + 1]) is { Left: var left } below && left != default ? below.From : heights[i];
                now.Add(new(across[j], across[j + 1], from));
            }
            foreach (var one in open)
                if (!now.Contains(one)) pieces.Add(Close(one, heights[i]));
            open = now;
        }
        foreach (var one in open) pieces.Add(Close(one, heights[^1]));
        return [.. pieces];
    }

    static Vector2[] Close(Open piece, float to) =>
    [
        new(piece.Left.At(piece.From), piece.From), new(piece.Right.At(piece.From), piece.From),
        new(piece.Right.At(to), to), new(piece.Left.At(to), to),
    ];

    static bool IsSimple(Vector2[] path)
    {
        if (path.Length > ConvexShape.MostCorners) return false;
        float sign = 0, turned = 0;
        for (var i = 0; i < path.Length; i++)
        {
            Vector2 a = path[i], b = path[(i + 1) % path.Length], c = path[(i + 2) % path.Length];
            var turn = Outline.Side(a, b, c);
            if (turn * sign < 0) return false;
            if (turn != 0) sign = turn;
            turned += Maths.AngleBetween(b - a, c - b);
        }
        // A star turns the same way at each corner too, but more than once around.
        return Math.Abs(turned) < 361;
    }
}
