namespace Wrenfold.Engine;

/// <summary>Elements below it show only inside its rectangle. It is made for canvases that stand upright.</summary>
[Requires(typeof(LayoutRect))]
public sealed class ClipArea : Behaviour, IFollowTransform
{
    static readonly List<Element> below = [];

    public LayoutRect Layout => (LayoutRect)Transform;

    /// <summary>The one that an element is cut by.</summary>
    internal static ClipArea? Above(Element element)
    {
        for (var at = element.Transform.Parent; at != null; at = at.Parent)
            if (at.Object.First<ClipArea>() is { IsOn: true } found) return found;
        return null;
    }

    protected internal override void Created() => Transform.Follow(this);

    protected internal override void Removed() => Transform.Unfollow(this);

    protected internal override void SwitchedOn() => Redraw();

    protected internal override void SwitchedOff() => Redraw();

    void IFollowTransform.TransformMoved() => Redraw();

    void Redraw()
    {
        Object.AllBelow(inactiveToo: false, below);
        foreach (var element in below) element.Redraw();
        below.Clear();
    }

    /// <summary>Cuts off what lies outside; quads that are gone entirely become a point.</summary>
    internal void Cut(Span<Quad> quads)
    {
        var (low, high) = (Layout.PointAt(Vector2.Zero).Flat(), Layout.PointAt(Vector2.One).Flat());
        foreach (ref var quad in quads)
        {
            var (from, to) = (quad.A.Place, quad.C.Place);
            var size = to - from;
            if (size.X == 0 || size.Y == 0) continue;
            if (quad.B.Place.Y != from.Y || quad.D.Place.X != from.X)
            {
                // A turned one shows as long as its middle is inside.
                var middle = (from + to) / 2;
                if (Vector2.Clamp(middle, low, high) != middle) quad = default;
                continue;
            }
            quad.Keep((Vector2.Clamp(from, low, high) - from) / size, (Vector2.Clamp(to, low, high) - from) / size);
        }
    }
}
