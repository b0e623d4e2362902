namespace Wrenfold.Custom;

public sealed partial class GenerateMap
{
    /// <summary>The middle of a street, from one crossing to another.</summary>
    public sealed class PathLine
    {
        const float OnTheSpot = 1e-10f;

        public sealed class Vertice(PathLine parentLine, Vector2 pos)
        {
            public PathLine parentLine = parentLine;
            public Vector2 pos = pos;
        }

        public Vertice end, start;

        /// <summary>The ends of other lines that meet this one there.</summary>
        public List<Vertice> endConnections = [], startConnections = [];

        public PathLine(Vector2 start, Vector2 end) => (this.start, this.end) = (new(this, start), new(this, end));

        /// <summary>The same street, in whichever direction.</summary>
        public bool Equals(PathLine other) =>
            IsSame(start.pos, other.start.pos) && IsSame(end.pos, other.end.pos) || IsSame(start.pos, other.end.pos) && IsSame(end.pos, other.start.pos);

        static bool IsSame(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < OnTheSpot;

        /// <summary>Longer by this much, half of it at each end.</summary>
        public void Offset(float value)
        {
            var way = Maths.Direction(end.pos - start.pos) * (value / 2);
            start.pos -= way;
            end.pos += way;
        }

        /// <param name="lineVec">The direction, one unit long.</param>
        public static Vector2 ProjectPointOnLine(Vector2 linePoint, Vector2 lineVec, Vector2 point) =>
            linePoint + lineVec * Vector2.Dot(point - linePoint, lineVec);

        /// <summary>0 on the line between two points, 1 before the first, 2 beyond the second.</summary>
        public static int PointOnWhichSideOfLineSegment(Vector2 p1, Vector2 p2, Vector2 point)
        {
            if (Vector2.Dot(point - p1, p2 - p1) <= 0) return 1;
            return Vector2.Distance(p1, point) <= Vector2.Distance(p1, p2) ? 0 : 2;
        }

        /// <summary>The nearest place between two points.</summary>
        public static Vector2 ProjectPointOnLineSegment(Vector2 p1, Vector2 p2, Vector2 point)
        {
            var nearest = ProjectPointOnLine(p1, Maths.Direction(p2 - p1), point);
            return PointOnWhichSideOfLineSegment(p1, p2, nearest) switch { 0 => nearest, 1 => p1, _ => p2 };
        }
    }
}
