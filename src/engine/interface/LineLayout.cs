namespace Wrenfold.Engine;

/// <summary>Elements one after the other.</summary>
public abstract class LineLayout : GroupLayout
{
    public float Spacing;

    /// <summary>On, all are as thick as the line has room for.</summary>
    public bool Stretches;

    /// <summary>0 along x, 1 along y.</summary>
    private protected abstract int Axis { get; }

    private protected override Vector2 Measure()
    {
        var size = Vector2.Zero;
        foreach (var (_, own) in Members)
        {
            size[Axis] += own[Axis] + Spacing;
            size[1 - Axis] = Math.Max(size[1 - Axis], own[1 - Axis]);
        }
        if (Members.Count > 0) size[Axis] -= Spacing;
        return size;
    }

    private protected override void Place(Rect room, Rect needed)
    {
        var begin = Axis == 0 ? needed.X : needed.Top;
        var share = Anchor.Share()[1 - Axis];
        foreach (var (member, wished) in Members)
        {
            var size = wished;
            if (Stretches) size[1 - Axis] = room.Size[1 - Axis];
            var corner = room.Corner + (room.Size - size) * share;
            corner[Axis] = Axis == 0 ? begin : begin - size.Y;
            Place(member, corner, size);
            begin += (size[Axis] + Spacing) * (Axis == 0 ? 1 : -1);
        }
    }
}

/// <summary>Elements beside each other, from left to right.</summary>
public sealed class RowLayout : LineLayout
{
    private protected override int Axis => 0;
}

/// <summary>Elements below each other, from the top down.</summary>
public sealed class ColumnLayout : LineLayout
{
    private protected override int Axis => 1;
}
