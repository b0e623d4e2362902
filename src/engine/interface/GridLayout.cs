namespace Wrenfold.Engine;

/// <summary>Elements of one size in rows, from the upper left.</summary>
public sealed class GridLayout : GroupLayout
{
    public Vector2 CellSize = new(100);
    public Vector2 Spacing;

    /// <summary>How many stand beside each other; 0 for as many as there is room for.</summary>
    public int Columns;

    int ColumnCount
    {
        get
        {
            var fitting = (int)((Layout.Size.X - Padding.X - Padding.Z + Spacing.X + 0.01f) / (CellSize.X + Spacing.X));
            return Math.Clamp(Columns > 0 ? Columns : fitting, 1, Math.Max(1, Members.Count));
        }
    }

    private protected override Vector2 Measure()
    {
        var columns = ColumnCount;
        var rows = (Members.Count + columns - 1) / columns;
        return new Vector2(columns, rows) * (CellSize + Spacing) - Spacing;
    }

    private protected override void Place(Rect room, Rect needed)
    {
        var columns = ColumnCount;
        for (var i = 0; i < Members.Count; i++)
        {
            var (column, row) = (i % columns, i / columns);
            var corner = new Vector2(needed.X + column * (CellSize.X + Spacing.X), needed.Top - row * (CellSize.Y + Spacing.Y) - CellSize.Y);
            Place(Members[i].Rect, corner, CellSize);
        }
    }
}
