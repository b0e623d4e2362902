namespace CrossPromo;

/// <summary>Sizes rectangles to what is in them, once. Layouts are on only meanwhile, so that nobody pays for them in each frame.</summary>
public static class UIUtils
{
    public static void UpdateLayoutOnce(GroupLayout layoutGroup, bool width, bool height)
    {
        ArgumentNullException.ThrowIfNull(layoutGroup);
        layoutGroup.Enabled = true;
        Fit(layoutGroup, width, height);
        layoutGroup.Enabled = false;
    }

    /// <summary>From the innermost to the outermost.</summary>
    public static void UpdateNestedLayoutOnce(LayoutRect rect, bool width, bool height)
    {
        ArgumentNullException.ThrowIfNull(rect);
        var groups = rect.Object.AllBelow<GroupLayout>();
        foreach (var group in groups) group.Enabled = true;
        for (var i = groups.Count - 1; i >= 0; i--) Fit(groups[i], width, height);
        // A place within a group follows from the sizes of its members, which are known only now.
        foreach (var group in groups) group.Arrange();
        foreach (var group in groups) group.Enabled = false;
    }

    static void Fit(GroupLayout group, bool width, bool height) =>
        UpdateSize(group.Layout, group.Padding.X + group.Padding.Z, group.Padding.Y + group.Padding.W, width, height);

    /// <summary>As large as what hangs right below it, and so much more.</summary>
    public static void UpdateSize(LayoutRect rect, float bonusWidth, float bonusHeight, bool width, bool height)
    {
        ArgumentNullException.ThrowIfNull(rect);
        foreach (var arranger in rect.Object.All<Arranger>()) arranger.Arrange();
        var size = Vector2.Zero;
        if (rect.Children.Count > 0)
        {
            var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            foreach (var child in rect.Children)
            {
                if (child is not LayoutRect { Object.Active: true } inner) continue;
                var (one, other) = (inner.PointAt(Vector2.Zero).Flat(), inner.PointAt(Vector2.One).Flat());
                (low, high) = (Vector2.Min(low, Vector2.Min(one, other)), Vector2.Max(high, Vector2.Max(one, other)));
            }
            if (high.X >= low.X) size = (high - low) / ScaleOf(rect) + new Vector2(bonusWidth, bonusHeight);
        }
        rect.Size = new(width ? size.X : rect.Size.X, height ? size.Y : rect.Size.Y);
    }

    static float ScaleOf(Transform inside)
    {
        Canvas? canvas = null;
        for (Transform? at = inside; at != null; at = at.Parent) canvas = at.Object.First<Canvas>() ?? canvas;
        return canvas?.Transform.WorldScale.X ?? 1;
    }
}
