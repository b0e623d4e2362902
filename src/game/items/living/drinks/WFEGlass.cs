namespace Wrenfold.Extensions;

/// <summary>A drink drawn as a shape between the walls of its glass. Its surface tips against the movement and calms down.</summary>
public sealed class WFEGlass : WFBehaviour
{
    const float Tip = 0.08f, Haste = 5;

    public Color color;

    /// <summary>How full it is.</summary>
    public float scale = 0.3f;
    public MeshDisplay? meshrender;

    /// <summary>The glass, right before which the drink lies.</summary>
    public SpriteDisplay? sprite;

    /// <summary>Half the width of the glass, and where it ends above and below.</summary>
    public float widthTop = 0.5f, widthBottom = 0.5f, heightTop = 0.5f, heightBot = 0.5f;

    /// <summary>How much higher the right end of the surface is.</summary>
    [Unsaved] public float shake;

    readonly Mesh mesh = new()
    {
        Vertices = new Vector3[4],
        Triangles = [0, 2, 1, 2, 3, 1],
        Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
        TexturePlaces = [new(0, 0), new(1, 0), new(0, 1), new(1, 1)],
        Colors = new Color[4],
    };
    readonly OneRun tipping;
    WFDraggableObject? wfo;
    float lastpos = float.PositiveInfinity, goal;

    public WFEGlass() => tipping = new(this);

    protected override void Created()
    {
        if (Fill(out wfo)) Touches.Hear(this, wfo, hold: HandleDrag, up: HandleUp);
        DrawWater();
    }

    protected override void SwitchedOff()
    {
        shake = goal = 0;
        DrawWater();
    }

    public void DrawWater()
    {
        if (meshrender.Live() is not { } shown) return;
        var full = Math.Clamp(scale, 0, 1);
        var (left, right) = (new Vector3(-widthBottom, heightBot, 0), new Vector3(widthBottom, heightBot, 0));
        mesh.Vertices[0] = left;
        mesh.Vertices[1] = right;
        mesh.Vertices[2] = Vector3.Lerp(left, new(-widthTop, heightTop - shake, 0), full);
        mesh.Vertices[3] = Vector3.Lerp(right, new(widthTop, heightTop + shake, 0), full);
        Array.Fill(mesh.Colors, color);
        shown.Mesh = mesh;
        if (sprite.Live() is { } glass) (shown.SortingLayer, shown.SortingOrder) = (glass.SortingLayer, glass.SortingOrder);
    }

    void HandleDrag(object sender, Vector2 position)
    {
        var way = WorldPositionX - lastpos;
        lastpos = WorldPositionX;
        if (float.IsFinite(way)) TipTo(Maths.Near(way, 0) ? 0 : -MathF.Sign(way) * Tip);
    }

    void HandleUp(object sender, Vector2 position) => TipTo(0);

    void TipTo(float height)
    {
        if (goal == height || !Object.IsShown) return;
        goal = height;
        tipping.Start(YShakeGlass(height));
    }

    Steps YShakeGlass(float target)
    {
        var from = shake;
        for (var share = 0f; share < 1;)
        {
            share = Math.Min(1, share + Haste * Clock.FrameTime);
            shake = Maths.Blend(from, target, share);
            DrawWater();
            yield return Wait.Frame;
        }
    }
}
