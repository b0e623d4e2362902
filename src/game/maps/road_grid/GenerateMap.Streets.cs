/*
 * Lays the streets of the town out of textured quads and merges many meshes into few.
 * GenerateRoadMesh places each piece through Lay, counted from the lower left corner of the town;
 * GenerateRoadSegment builds a piece from quads in a row. CombineMeshes bakes the places of the
 * parts into one mesh, first for each piece around the origin, at last for the whole town. Combine
 * and Combine2 keep one mesh for each material instead. All three merge through Merge.
 */
namespace Wrenfold.Custom;

public sealed partial class GenerateMap
{
    /// <summary>A part of the picture of the streets, from its lower left to its upper right corner.</summary>
    readonly record struct Tile(Vector2 Low, Vector2 High)
    {
        internal static readonly Tile Street = new(new(0, 0), new(0.5f, 0.5f)), Zebra = new(new(0.5f, 0), new(1, 0.5f));
        internal static readonly Tile Crossing = new(new(0, 0.5f), new(0.5f, 1)), Corner = new(new(0.5f, 0.5f), new(1, 1));
        /// <summary>
        /// Both corners lie at height 0.5, so a block shows a single line of the picture, drawn out
        /// over its whole depth.
        /// </summary>
        internal static readonly Tile Island = new(new(0, 0.5f), new(1, 0.5f));
    }

    void GenerateRoadMesh(float roadSize, Vector2 islandSize, int islandsX, int islandsY)
    {
        var half = roadSize / 2;
        var blocks = islandSize * new Vector2(islandsX, islandsY);
        // Each axis has one street more than blocks: 5 by 4 blocks of 10 by 5 with streets of 3
        // give 50 + 18 = 68 by 20 + 15 = 35.
        var all = blocks + new Vector2(islandsX + 1, islandsY + 1) * roadSize;
        var far = all - new Vector2(roadSize);
        var town = new SceneObject("NEW MAP");
        // Moved back by half its size, the town lies around the origin, while its pieces still
        // count from the lower left corner.
        town.Transform.Position = (-all / 2).At(0);

        // Clockwise, each corner turned on by a quarter.
        ReadOnlySpan<Vector2> corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        for (var k = 0; k < 4; k++) Lay($"Road Corner {k}", 1, new(roadSize), Tile.Corner, new Vector2(half) + far * corners[k], -90 * k);

        // The corner pieces take the ends, so only the inner streets add to the length: 20 + 3 * 3
        // = 29, in 14 segments.
        var side = new Vector2(blocks.Y + (islandsY - 1) * roadSize, roadSize);
        Lay("Road Left", (int)(side.X / 2), side, Tile.Street, new(half, all.Y / 2), -90);
        Lay("Road Right", (int)(side.X / 2), side, Tile.Street, new(half + far.X, all.Y / 2), -90);
        var top = new Vector2(blocks.X + (islandsX - 1) * roadSize, roadSize);
        Lay("Road Top 4", (int)(top.X / 2), top, Tile.Street, new(all.X / 2, half + far.Y));

        for (var row = 0; row < islandsY; row++)
            for (var column = 0; column < islandsX; column++)
                LayAroundBlock(row, column);

        CombineMeshes(town);
        // The merged mesh already holds world places; left at -all / 2, the town would shift them
        // a second time.
        town.Transform.Position = Vector3.Zero;
        Touchable(Object, all + new Vector2(Outskirts * islandWidth));

        // The block itself, the street to its left and the one below it, with a zebra before its door.
        void LayAroundBlock(int row, int column)
        {
            var place = new Vector2(column + 1, row + 1) * roadSize + islandSize * new Vector2(column + 0.5f, row + 0.5f);
            var below = place with { Y = place.Y - islandHeight / 2 - half };
            // What the zebra leaves of the block's width on either side: (10 - 3) / 2 = 3.5.
            var stretch = (islandSize.X - roadSize) / 2;
            Lay($"Island {column} : {row}", 1, islandSize, Tile.Island, place);
            if (column > 0)
            {
                Lay($"Road Mid Vertical {column}", 3, new(islandSize.Y, roadSize), Tile.Street, place with { X = place.X - half - islandSize.X / 2 }, -90);
                // In row 0 one piece runs from zebra to zebra, for column 1 from X 9.5 to 19.5.
                // The other rows fill that gap with B, a crossing and A.
                if (row == 0) Lay($"Road Mid Horizontal {column} C", 5, new(2 * stretch + roadSize, roadSize), Tile.Street, below with { X = place.X - roadSize - stretch });
            }
            if (column == 0 || row > 0) Lay($"Road Mid Horizontal {column} A", 2, new(stretch, roadSize), Tile.Street, below with { X = place.X - half - stretch / 2 });
            Lay($"Crosswalk {column} {row}", 1, new(roadSize), Tile.Zebra, below);
            if (row > 0 && column < islandsX - 1) Lay($"Crosswalk {column} {row}", 1, new(roadSize), Tile.Crossing, below with { X = place.X + half + islandSize.X / 2 });
            if (row > 0 || column == islandsX - 1) Lay($"Road Mid Horizontal {column} B", 2, new(stretch, roadSize), Tile.Street, below with { X = place.X + half + stretch / 2 });
        }

        void Lay(string name, int segments, Vector2 size, Tile tile, Vector2 place, float turn = 0)
        {
            var piece = GenerateRoadSegment(name, segments, size.X, size.Y, tile.Low, tile.High).Transform;
            piece.Put(town.Transform, Keep.Local);
            (piece.LocalPosition, piece.LocalAngles) = (place.At(0), new(0, 0, turn));
        }
    }

    /// <summary>A stretch of street, or whatever else the picture shows there, again and again.</summary>
    public SceneObject GenerateRoadSegment(string name, int segments, float width, float height, Vector2 u, Vector2 v)
    {
        var root = new SceneObject(name);
        var length = width / segments;
        for (var i = 0; i < segments; i++)
        {
            var segment = GenerateObject($"segment #{segments}", GenerateQuad(length, height, u, v), mat).Transform;
            segment.Put(root.Transform, Keep.Local);
            // Centres the row on its root: five segments over a width of 10 lie at -4, -2, 0, 2
            // and 4.
            segment.LocalPosition = new(length * i - (width - length) / 2, 0, 0);
        }
        CombineMeshes(root);
        return root;
    }

    /// <summary>Makes one mesh out of all below an object, where they lie in the world.</summary>
    public void CombineMeshes(SceneObject root)
    {
        var parts = root.AllBelow<MeshDisplay>();
        var mesh = Merge(parts);
        // Only after the merge, which reads the meshes and matrices of the parts. The root stays,
        // since it carries the result.
        foreach (var part in parts)
            if (part.Object != root) part.Object.RemoveNow();
        var display = root.FirstOrAdd<MeshDisplay>();
        display.Mesh = mesh;
        if (mat.Live() is not { } material) return;
        display.SharedMaterial = material;
        if (tex.Live() is { } picture && material.Picture.Texture == null) material.Picture = new(DrawTarget.Tile(picture), Vector2.Zero, Vector2.One);
    }

    static Mesh Merge(List<MeshDisplay> parts) => Mesh.Merge([.. from part in parts where part.Mesh != null select (part.Mesh, part.Transform.Matrix)]);

    /// <summary>
    /// One mesh for each material out of all below an object. What is left of the parts goes, except houses and what a finger
    /// finds; a wall closes the town.
    /// </summary>
    public void Combine(SceneObject obj)
    {
        var parts = obj.AllBelow<MeshDisplay>();
        // Names are compared here, not objects, so copies of a material under one name end in one
        // mesh.
        MergeByMaterial(parts, obj, static material => material.Name);
        foreach (var part in parts)
        {
            if (part.Object == obj) part.Remove();
            else if (part.Live() == null || part.Object.Tag == "house") continue;
            else if (part.Object.Layer == Layers.Number("L_FLOOR")) part.Remove();
            else part.Object.Remove();
        }
        var bounds = new SceneObject("bounds", obj) { Layer = Layers.Number("L_FLOOR") };
        // Created sets mapWidth and mapHeight, so it has to run first. With a mapHeight of 340 and
        // a sidewalk of 2 the upper wall has its middle at 175.6 and its inner face at 170.6.
        var (wide, high) = (mapWidth + sidewalkWidth, mapHeight + sidewalkWidth);
        foreach (var end in (ReadOnlySpan<int>)[1, -1])
        {
            var (above, beside) = (bounds.Add<BoxCollider>(), bounds.Add<BoxCollider>());
            (above.Offset, above.Size) = (new(0, end * (high / 2 + 4.6f)), new(wide, 10));
            (beside.Offset, beside.Size) = (new(end * (wide / 2 + 4.68f), 0), new(10, high));
        }
    }

    /// <summary>One mesh for each material out of all below the map, the last ones first. The parts stay.</summary>
    public void Combine2()
    {
        var parts = Object.AllBelow<MeshDisplay>();
        parts.Reverse();
        MergeByMaterial(parts, Object, static material => material);
    }

    /// <summary>
    /// The first part of a group gives the material, and a part without one is grouped as
    /// Material.Surface. The merged meshes hold world places, so onto has to stand unturned at the
    /// origin.
    /// </summary>
    static void MergeByMaterial(List<MeshDisplay> parts, SceneObject onto, Func<Material, object> same)
    {
        foreach (var alike in parts.GroupBy(part => same(part.SharedMaterial ?? Material.Surface)).ToList())
        {
            var display = onto.Add<MeshDisplay>();
            (display.Mesh, display.SharedMaterial) = (Merge([.. alike]), alike.First().SharedMaterial);
        }
    }
}
