namespace Wrenfold.Engine;

/// <summary>Which side follows the other, or how the element lies on its parent.</summary>
public enum KeepShape { HeightFollows, WidthFollows, FitsParent, CoversParent }

/// <summary>Keeps the proportions of an element.</summary>
public sealed class ShapeKeeper : Arranger
{
    public KeepShape Way;

    /// <summary>Width by height.</summary>
    public float Ratio = 1;

    public override void Arrange()
    {
        if (Ratio <= 0) return;
        var size = Layout.Size;
        if (Way == KeepShape.HeightFollows) Layout.Size = size with { Y = size.X / Ratio };
        else if (Way == KeepShape.WidthFollows) Layout.Size = size with { X = size.Y * Ratio };
        else if (Transform.Parent is LayoutRect above)
        {
            var (wide, high) = (above.Size.X, above.Size.Y);
            var isWider = wide / high > Ratio;
            Layout.Size = isWider == (Way == KeepShape.FitsParent) ? new(high * Ratio, high) : new(wide, wide / Ratio);
            var middle = above.Area.Centre + (Layout.Pivot - new Vector2(0.5f)) * Layout.Size;
            Transform.LocalPosition = middle.At(Transform.LocalPosition.Z);
        }
    }
}
