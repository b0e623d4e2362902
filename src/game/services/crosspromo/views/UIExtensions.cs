namespace CrossPromo;

public static class UIExtensions
{
    /// <summary>As large as its parent allows, with the shape of its picture. The margin is a share of the parent.</summary>
    public static Vector2 SizeToParent(this RawPicture image, float padding = 0)
    {
        if (image.Transform.Parent is not { } parent) return Vector2.Zero;
        var size = Vector2.Zero;
        if (image.Texture is { } texture)
        {
            if (parent is not LayoutRect above) return image.Layout.Size;
            var room = above.Size * (1 - padding);
            if (MathF.Round(image.Transform.LocalAngles.Z) % 180 is 90 or -90) room = new(room.Y, room.X);
            var ratio = (float)texture.Width / texture.Height;
            size = room.Y * ratio > room.X ? new(room.X, room.X / ratio) : new(room.Y * ratio, room.Y);
        }
        image.Layout.Size = size;
        return image.Layout.Size;
    }

    /// <summary>Whether any of one is seen over the other.</summary>
    public static bool WorldSpaceOverlaps(this LayoutRect overlaping, LayoutRect overlaped)
    {
        var (low, high) = Corners(overlaping);
        var (otherLow, otherHigh) = Corners(overlaped);
        return low.X < otherHigh.X && otherLow.X < high.X && low.Y < otherHigh.Y && otherLow.Y < high.Y;
    }

    static (Vector2 Low, Vector2 High) Corners(LayoutRect rect)
    {
        var (one, other) = (rect.PointAt(Vector2.Zero).Flat(), rect.PointAt(Vector2.One).Flat());
        return (Vector2.Min(one, other), Vector2.Max(one, other));
    }

    /// <summary>Without a texture it would be a white box.</summary>
    public static void ShowTexture(this RawPicture image, Texture? texture) => (image.Texture, image.Enabled) = (texture, texture != null);

    /// <summary>Gives back the memory of what a picture showed. Views do so with all that they fetched.</summary>
    public static void DropTexture(this RawPicture? image)
    {
        if (image.Live()?.Texture is not { } texture) return;
        image!.ShowTexture(null);
        texture.RemoveNow();
    }
}
