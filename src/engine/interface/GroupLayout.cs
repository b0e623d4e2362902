namespace Wrenfold.Engine;

/// <summary>Lays out the elements directly below it that are active, in their order.</summary>
public abstract class GroupLayout : Arranger, IPreferSize
{
    private protected readonly List<(LayoutRect Rect, Vector2 Size)> Members = [];

    /// <summary>What stays free inside: left, bottom, right and top.</summary>
    public Vector4 Padding;

    /// <summary>Where the elements lie when there is more room than they need.</summary>
    public TextAnchor Anchor = TextAnchor.MiddleCentre;

    /// <summary>On, it takes the size that its elements need.</summary>
    public bool FitsContent;

    /// <summary>What its elements need.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            Gather();
            return Measure() + new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
        }
    }

    public override void Arrange()
    {
        if (FitsContent) Layout.Size = PreferredSize;
        var area = Layout.Area;
        var room = new Rect(area.X + Padding.X, area.Y + Padding.Y, area.Width - Padding.X - Padding.Z, area.Height - Padding.Y - Padding.W);
        Gather();
        if (Members.Count == 0) return;
        var size = Measure();
        var share = Anchor.Share();
        Place(room, new Rect(room.X + (room.Width - size.X) * share.X, room.Y + (room.Height - size.Y) * share.Y, size.X, size.Y));
    }

    /// <summary>The space that the members need.</summary>
    private protected abstract Vector2 Measure();

    /// <summary>Places the members in the space that they need.</summary>
    private protected abstract void Place(Rect room, Rect needed);

    private protected static void Place(LayoutRect member, Vector2 corner, Vector2 size)
    {
        member.Size = size;
        member.LocalPosition = (corner + member.Pivot * size).At(member.LocalPosition.Z);
    }

    void Gather()
    {
        Members.Clear();
        foreach (var child in Transform.Children)
            if (child is LayoutRect rect && child.Object.Active) Members.Add((rect, SizeOf(rect)));
    }

    static Vector2 SizeOf(LayoutRect rect) => rect.Object.First<LayoutSize>()?.PreferredSize ?? rect.Size;
}
