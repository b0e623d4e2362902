namespace Wrenfold.Extensions;

/// <summary>A board that a finger draws on. Whichever chalk was tapped last comes along, and the drawing is there tomorrow.</summary>
public class WFEBlackboard : WFInteractive, IHeir
{
    /// <summary>One chalk, or the sponge.</summary>
    [Record]
    public sealed class Chalk
    {
        public WFEChalk? obj;
        public Color color = Color.White;

        /// <summary>Half the width of a stroke, as a share of the board's.</summary>
        public float scale = 0.002f;
        public bool isSponge;

        /// <summary>Where it lies when nobody draws.</summary>
        public Vector3 ogPos;
    }

    /// <summary>A line of chalk through some places, given in shares of the board. One place makes a dot.</summary>
    [Record]
    public sealed class Line
    {
        public Color color = Color.White;
        public List<Vector2> points = [];
    }

    const float Tilt = 30, SoftEdge = 1.3f, DotSize = 1.6f, ReturnSpeed = 5, LineWidth = 0.006f, Nothing = 1e-10f;

    static readonly Vector2 compVect = new(-1);
    static readonly Batcher batcher = new();

    public RawPicture? board;
    public Chalk mainChalk = new();
    public Material? drawMaterial;
    public int chalkOrder = 31;
    public SoundClip? drawingSound, deleteSound;
    [Unsaved] public bool isDrawing;
    public int texwidth = 300, texheight = 200;

    /// <summary>What is on it until a child draws.</summary>
    public List<Line> firstDrawing = [];

    /// <summary>The drawing as a file, as of the last save.</summary>
    [Stored] byte[] drawing = [];

    OwnedSound? acDraw, acDelete;
    BoxCollider? box;
    DrawTarget? texture;
    Vector2 oldPos = compVect;
    Routine? goingBack;

    /// <summary>What does not lie on the ledge right now.</summary>
    Chalk? inHand;
    bool hasChanged;

    protected override void Created()
    {
        base.Created();
        // It is never shown much smaller than it is, and changes all the time: small copies of it would only take time.
        texture = new(texwidth, texheight) { Name = "blackboard", Levels = 1 };
        texture.Clear(Color.Clear);
        Draw(firstDrawing);
        if (board.Live() is { } image) image.Texture = texture;
        FillFromCildren(out box);
        acDraw = new(this, drawingSound, loop: true);
        acDelete = new(this, deleteSound, loop: true);
    }

    protected override void Started()
    {
        if (GetObject<WFClickableObject>() is { } surface) surface.takesNewestFinger = true;
        SaveCare.Of(this).Settle(Keep).Refresh(Show);
    }

    protected override void Removed()
    {
        base.Removed();
        texture.Live()?.Remove();
    }

    void Keep()
    {
        PutAway();
        if (!hasChanged) return;
        hasChanged = false;
        texture!.ReadBack();
        drawing = texture.EncodePng();
        texture.DropPixels();
    }

    void Show(bool isNew)
    {
        if (!isNew || drawing.Length == 0 || Texture.Decode(drawing) is not { } kept) return;
        kept.Upload(dropPixels: true);
        texture!.Clear(Color.Clear);
        texture.Draw(kept, new Rect(0, 0, texwidth, texheight));
        kept.Remove();
    }

    void IHeir.Inherit(Component former) => drawing = ((WFEBlackboard)former).drawing;

    /// <summary>A hand that rests on the board meanwhile would pull the line to itself.</summary>
    bool IsChalkCarried => inHand?.obj.Live() is { IsCarried: true };

    /// <summary>The chalk comes to the finger, and a tap leaves a dot: an eye, a star.</summary>
    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (IsChalkCarried) return;
        isDrawing = true;
        OnPointerDrag(sender, position);
        if (oldPos != compVect) DrawLine(oldPos, oldPos, mainChalk.scale * DotSize, mainChalk.color, smooth: false);
    }

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (!IsChalkCarried) Draw(position);
    }

    internal bool Reaches(Vector2 position) => box.Live() is { } area && area.Bounds.Contains(position);

    /// <summary>On to there, with the main chalk.</summary>
    internal void Draw(Vector2 position)
    {
        if (mainChalk.obj.Live() is not { } tool || box.Live() is not { } area) return;
        isDrawing = true;
        if (goingBack != null) PutAway();
        tool.Land();
        inHand = mainChalk;
        var bounds = area.Bounds;
        var place = Vector2.Clamp(position, bounds.Min.Flat(), bounds.Max.Flat());
        if (!mainChalk.isSponge) tool.LocalRotation = Tilt;
        tool.WorldPosition = place;
        if (tool.Sprite is { } picture) picture.SortingOrder = chalkOrder;

        var point = (place - bounds.Min.Flat()) / bounds.Size.Flat();
        if (oldPos != compVect && Vector2.DistanceSquared(point, oldPos) > Nothing)
        {
            (mainChalk.isSponge ? acDelete : acDraw)?.Set(true);
            DrawLine(oldPos, point, mainChalk.scale, mainChalk.color, smooth: !mainChalk.isSponge);
        }
        oldPos = point;
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (!IsChalkCarried) EndStroke();
    }

    internal void EndStroke()
    {
        oldPos = compVect;
        acDraw?.Stop();
        acDelete?.Stop();
        isDrawing = false;
        if (inHand?.obj.Live() is { } tool) goingBack = Run(YGoBack(tool));
    }

    Steps YGoBack(WFEChalk tool)
    {
        var from = tool.LocalPosition3;
        for (var count = ReturnSpeed * Clock.FrameTime; count < 1; count += ReturnSpeed * Clock.FrameTime)
        {
            tool.Transform.LocalPosition = Vector3.Lerp(from, inHand!.ogPos, count);
            tool.LocalRotation = Tilt * (1 - count);
            yield return Wait.Frame;
        }
        PutAway();
    }

    /// <summary>What was drawn with lies on the ledge at once.</summary>
    void PutAway()
    {
        goingBack?.Stop();
        goingBack = null;
        if (inHand?.obj.Live() is { } tool) (tool.Transform.LocalPosition, tool.LocalRotation) = (inHand.ogPos, 0);
        inHand = null;
    }

    /// <summary>All lines in one go, since some drivers keep what each drawing took until the frame is finished.</summary>
    void Draw(List<Line> lines)
    {
        foreach (var isSoft in (ReadOnlySpan<bool>)[true, false])
            foreach (var isRound in (ReadOnlySpan<bool>)[false, true])
                foreach (var line in lines)
                    for (var i = 0; i < line.points.Count; i++)
                        AddStroke(line.points[Math.Max(0, i - 1)], line.points[i], LineWidth, line.color, isSoft, isRound);
        DrawStrokes();
    }

    /// <summary>Draws one stroke between two places, given in shares of the board: round at its ends, so that strokes join.</summary>
    void DrawLine(Vector2 start, Vector2 end, float scale, Color color, bool smooth)
    {
        if (smooth)
        {
            AddStroke(start, end, scale, color, isSoft: true, isRound: false);
            AddStroke(start, end, scale, color, isSoft: true, isRound: true);
        }
        AddStroke(start, end, scale, color, isSoft: false, isRound: false);
        AddStroke(start, end, scale, color, isSoft: false, isRound: true);
        DrawStrokes();
        hasChanged = true;
    }

    /// <param name="isSoft">The pale edge around the stroke instead of the stroke.</param>
    /// <param name="isRound">The end of the stroke instead of what leads there.</param>
    void AddStroke(Vector2 start, Vector2 end, float scale, Color color, bool isSoft, bool isRound)
    {
        var size = texture!.Size;
        (start, end) = (start * size, end * size);
        var way = (start == end ? Vector2.UnitX : Vector2.Normalize(end - start)) * (scale * size.X * (isSoft ? SoftEdge : 1));
        var side = new Vector2(way.Y, -way.X);
        if (isRound) (start, end) = (end - way, end + way);
        ref var quad = ref batcher.Add(1, new(Texture.White, isRound ? drawMaterial : null))[0];
        quad.SetPlace(start + side, end + side, end - side, start - side);
        quad.SetPicture(new(0, 0, 1, 1));
        quad.SetColor(Quad.Pack(isSoft ? color with { A = color.A / 3 } : color));
    }

    void DrawStrokes()
    {
        texture!.Draw(batcher);
        batcher.Clear();
    }
}
