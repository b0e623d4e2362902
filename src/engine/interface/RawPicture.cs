/*
 * Draws one quad that covers the element's rectangle. Build works out its place, picture and
 * colour and cuts it to the clip area; Write only hands over the quad that Build left in the
 * field, so the setters report each change through Changed.
 */
namespace Wrenfold.Engine;

/// <summary>Shows a texture, or a part of it, over its whole rectangle.</summary>
public sealed class RawPicture : Element
{
    Texture? texture;
    Rect part = new(0, 0, 1, 1);
    Quad quad;

    /// <summary>None shows plain colour.</summary>
    [Stored]
    public Texture? Texture
    {
        get => texture.Live();
        set
        {
            if (texture == value) return;
            texture = value;
            Changed();
        }
    }

    /// <summary>In shares of the texture.</summary>
    [Stored]
    public Rect Part
    {
        get => part;
        set
        {
            part = value;
            Changed();
        }
    }

    protected override Box Build()
    {
        ref readonly var matrix = ref Transform.Matrix;
        quad.SetPlace(matrix, Layout.Area);
        var box = quad.BoxAt(matrix.M43);
        quad.SetPicture(new(part.X, part.Y, part.Right, part.Top));
        quad.SetColor(Quad.Pack(ShownColor));
        // Cuts last, when place, picture and colour are set. The box above was taken from the
        // uncut quad.
        ClipArea.Above(this)?.Cut(new(ref quad));
        return box;
    }

    protected internal override void Write(Batcher batcher, MaskInteraction mask) => batcher.Add(quad, StateOf(Texture ?? Texture.White, mask));
}
