namespace Wrenfold.Engine;

/// <summary>A shape of triangles: points, and three point numbers for each triangle.</summary>
public sealed class Mesh : EngineObject
{
    public Vector3[] Vertices = [];
    public int[] Triangles = [];

    /// <summary>Kept for whoever made them: light here has no direction.</summary>
    public Vector3[] Normals = [];

    /// <summary>The place of each point in the picture, in shares; none means the lower left corner.</summary>
    public Vector2[] TexturePlaces = [];

    /// <summary>A colour for each point; none means white.</summary>
    public Color[] Colors = [];

    public Box Bounds
    {
        get
        {
            var bounds = Box.Empty;
            foreach (var vertex in Vertices) bounds = bounds.With(vertex);
            return bounds;
        }
    }

    /// <summary>One mesh out of several, each brought to its place.</summary>
    public static Mesh Merge(params ReadOnlySpan<(Mesh Mesh, Matrix4x4 Place)> parts)
    {
        var vertices = new List<Vector3>();
        var triangles = new List<int>();
        var normals = new List<Vector3>();
        var places = new List<Vector2>();
        var colors = new List<Color>();
        foreach (var (mesh, matrix) in parts)
        {
            foreach (var number in mesh.Triangles) triangles.Add(number + vertices.Count);
            for (var i = 0; i < mesh.Vertices.Length; i++)
            {
                vertices.Add(Vector3.Transform(mesh.Vertices[i], matrix));
                normals.Add(i < mesh.Normals.Length ? Vector3.TransformNormal(mesh.Normals[i], matrix) : -Vector3.UnitZ);
                places.Add(i < mesh.TexturePlaces.Length ? mesh.TexturePlaces[i] : default);
                colors.Add(i < mesh.Colors.Length ? mesh.Colors[i] : Color.White);
            }
        }
        return new() { Vertices = [.. vertices], Triangles = [.. triangles], Normals = [.. normals], TexturePlaces = [.. places], Colors = [.. colors] };
    }
}
