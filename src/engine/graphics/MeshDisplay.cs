/*
 * Build turns each triangle into a quad in world space, and Write hands those quads to the
 * batcher. The two share the array and its count, so Write shows what the last Build left.
 */
namespace Wrenfold.Engine;

/// <summary>Shows a mesh with the picture of its material.</summary>
public sealed class MeshDisplay : SolidDisplay
{
    /// <summary>
    /// Grows when a mesh needs more and never shrinks, so quads past the count may be left from an
    /// earlier mesh.
    /// </summary>
    Quad[] quads = [];
    int count;

    /// <summary>Kept for saves.</summary>
    public Transform? ProbeAnchor;

    /// <summary>Kept for saves.</summary>
    public SceneObject? ProbeVolume;

    /// <summary>After a change to the mesh itself, set it once more.</summary>
    [Stored] public Mesh? Mesh { get => field.Live(); set { field = value; Changed(); } }

    protected override Box Build()
    {
        ref readonly var matrix = ref Transform.Matrix;
        // Reset before the early return, so that a display that lost its mesh writes no quads.
        count = 0;
        if (Mesh is not { Triangles.Length: > 0 } shown) return new(matrix.Translation, matrix.Translation);

        if (quads.Length < shown.Triangles.Length / 3) quads = new Quad[shown.Triangles.Length / 3];
        var bounds = Box.Empty;
        // Leftover numbers that make no whole triangle are skipped: 7 numbers give 2 triangles, as
        // in the size above.
        for (var i = 0; i + 2 < shown.Triangles.Length; i += 3)
        {
            // A triangle is a quad whose last two corners are one.
            ref var quad = ref quads[count++];
            Set(out quad.A, shown, shown.Triangles[i], matrix, ref bounds);
            Set(out quad.B, shown, shown.Triangles[i + 1], matrix, ref bounds);
            Set(out quad.C, shown, shown.Triangles[i + 2], matrix, ref bounds);
            quad.D = quad.C;
        }
        return bounds;
    }

    static void Set(out Corner corner, Mesh mesh, int number, in Matrix4x4 matrix, ref Box bounds)
    {
        var place = Vector3.Transform(mesh.Vertices[number], matrix);
        // The bounds take the place before it is flattened, so they keep its depth.
        bounds = bounds.With(place);
        corner = new()
        {
            Place = place.Flat(),
            Picture = number < mesh.TexturePlaces.Length ? mesh.TexturePlaces[number] : default,
            Color = number < mesh.Colors.Length ? Quad.Pack(mesh.Colors[number]) : uint.MaxValue,
        };
        corner.Own = corner.Picture;
    }

    protected internal override void Write(Batcher batcher, MaskInteraction mask) =>
        batcher.Add(quads.AsSpan(0, count), StateOf(Texture.White, mask, Material.Surface));
}
