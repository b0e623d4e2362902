using System.Runtime.InteropServices;

namespace Wrenfold.Engine;

/// <summary>Shows a part of the world, as high as its half height says and as wide as its part of the window allows.</summary>
public sealed class Camera : Behaviour
{
    static readonly Batcher batcher = new();
    int drawingOrder;

    /// <summary>How finely the picture that is being drawn shows the world.</summary>
    internal static float PixelsPerUnit { get; set; } = 100;

    DrawTarget? target;

    /// <summary>Half of the height that it shows, in the world.</summary>
    public float HalfHeight = 3.84f;

    /// <summary>Where in the window its picture lies, in shares of it. Less than all leaves bars.</summary>
    public Rect ViewPart = new(0, 0, 1, 1);

    /// <summary>The layers of objects that it shows.</summary>
    public LayerBits Layers = LayerBits.All;

    /// <summary>Given one, it shows nothing but this object and what is below it.</summary>
    public Transform? Only;

    /// <summary>Off, it draws over what is there.</summary>
    public bool Clears = true;

    public Color Background = Color.Black;

    /// <summary>Before it draws, and when its picture is finished. What is drawn on the target then stays on it.</summary>
    public event Action<Camera>? Drawing, Drawn;

    /// <summary>Those with lower numbers draw first.</summary>
    [Stored]
    public int DrawingOrder
    {
        get => drawingOrder;
        set
        {
            if (drawingOrder == value) return;
            drawingOrder = value;
            if (!IsOn) return;
            Cameras.Remove(this);
            Cameras.Add(this);
        }
    }

    /// <summary>The window, unless it was given a texture.</summary>
    public DrawTarget Target
    {
        get => target.Live() ?? DrawTarget.Window;
        set => target = value;
    }

    /// <summary>The part of the target that it draws into, in pixels.</summary>
    public Rect Pixels
    {
        get
        {
            var size = Target.Extent;
            var (left, bottom) = (MathF.Round(ViewPart.X * size.X), MathF.Round(ViewPart.Y * size.Y));
            return new(left, bottom, MathF.Round(ViewPart.Right * size.X) - left, MathF.Round(ViewPart.Top * size.Y) - bottom);
        }
    }

    public float Aspect => Pixels is { Height: > 0 } pixels ? pixels.Width / pixels.Height : 1;

    /// <summary>What it shows of the world.</summary>
    public Box View
    {
        get
        {
            var corner = ViewToWorld(Vector2.Zero);
            var box = new Box(corner, corner);
            return box.With(ViewToWorld(Vector2.UnitX)).With(ViewToWorld(Vector2.UnitY)).With(ViewToWorld(Vector2.One));
        }
    }

    /// <summary>Brings places of the world to -1 to 1 on both axes.</summary>
    Matrix3x2 Matrix
    {
        get
        {
            var place = Transform.Position;
            var matrix = Matrix3x2.CreateTranslation(-place.X, -place.Y);
            if (Transform.Angles.Z is not 0 and var angle) matrix *= Matrix3x2.CreateRotation(-angle * Maths.ToRadians);
            return matrix * Matrix3x2.CreateScale(1 / (HalfHeight * Aspect), 1 / HalfHeight);
        }
    }

    /// <summary>A point of the window, in pixels, as a place of the world at depth 0.</summary>
    public Vector3 ScreenToWorld(Vector2 point)
    {
        var pixels = Pixels;
        return ViewToWorld((point - pixels.Corner) / pixels.Size);
    }

    public Vector2 WorldToScreen(Vector3 place)
    {
        var pixels = Pixels;
        return pixels.Corner + WorldToView(place) * pixels.Size;
    }

    /// <summary>A point of its picture, from 0 to 1 on both axes, as a place of the world at depth 0.</summary>
    public Vector3 ViewToWorld(Vector2 point)
    {
        Matrix3x2.Invert(Matrix, out var back);
        return new(Vector2.Transform(point * 2 - Vector2.One, back), 0);
    }

    public Vector2 WorldToView(Vector3 place) => (Vector2.Transform(place.Flat(), Matrix) + Vector2.One) / 2;

    /// <summary>Draws at once, with everything that changed up to now, even when it is switched off.</summary>
    /// <param name="flashes">What the lamps of the scene light is as bright as by day.</param>
    public void DrawNow(bool flashes = false)
    {
        if (flashes) SceneLight.Flash();
        Draw(DrawOrder.Update(), null);
        if (flashes) SceneLight.Update();
    }

    protected internal override void SwitchedOn() => Cameras.Add(this);

    protected internal override void SwitchedOff() => Cameras.Remove(this);

    /// <summary>Draws what it sees, and notes on each display the number of the picture in which it was seen.</summary>
    internal void Draw(List<Display> displays, int? picture)
    {
        var draws = !Target.IsWindow || (GraphicsDevice.Current.HasWindow && !Cameras.SkipsWindow);
        if (draws) Tell(Drawing);
        PixelsPerUnit = Pixels.Height / (2 * HalfHeight);
        Collect(CollectionsMarshal.AsSpan(displays), draws, picture);
        if (!draws) return;
        Draw();
        Tell(Drawn);
    }

    /// <summary>Draws walls, floors and skies alone, without whoever stands before them.</summary>
    internal void DrawBackdrop(List<Display> displays)
    {
        // A street or the sea may be drawn in up to four pieces, which are a little longer than the picture.
        const float part = 0.29f;
        PixelsPerUnit = Pixels.Height / (2 * HalfHeight);
        Collect(CollectionsMarshal.AsSpan(displays), draws: true, null, leastWidth: 2 * HalfHeight * Aspect * part);
        Draw();
    }

    void Draw()
    {
        if (Clears) GraphicsDevice.Current.Clear(Target, Pixels, Background);
        // Backgrounds that end with the view cover the outermost pixels only in part: those lie beyond the edge of the window.
        var matrix = Target.IsWindow ? Matrix * Matrix3x2.CreateScale(1 + 2 / Pixels.Height) : Matrix;
        GraphicsDevice.Current.Draw(Target, Pixels, matrix, batcher);
        batcher.Clear();
    }

    void Collect(ReadOnlySpan<Display> displays, bool draws, int? picture, float leastWidth = 0)
    {
        var view = View;
        var seesWindows = Clears && Only == null;
        var hidesMenus = !Target.IsWindow && Only == null;
        SpriteClipMask.Begin();
        foreach (var display in displays)
        {
            if (!Layers.Contains(display.Object.Layer) || !display.Bounds.Overlaps2D(view) || display.Bounds.Size.X < leastWidth && !display.IsBackdrop) continue;
            if (Only != null && !display.Transform.IsWithin(Only)) continue;
            if (hidesMenus && IsMenu(display)) continue;
            if (picture != null) display.SeenIn = picture.Value;
            if (!draws || display.Bounds.IsFlat) continue;
            var mask = display.Mask;
            if (mask == MaskInteraction.None && seesWindows && display.Window is { } window)
            {
                SpriteClipMask.Prepare(batcher, window);
                display.Draw(batcher, MaskInteraction.Inside);
            }
            else if (mask == MaskInteraction.None || SpriteClipMask.Prepare(batcher, display, ref mask)) display.Draw(batcher, mask);
        }
    }

    /// <summary>What goes along with the view of the window, such as a calendar before it: nobody has that on a photograph.</summary>
    static bool IsMenu(Display display) =>
        Cameras.Main is { } main && display.Transform.IsWithin(main.Transform) || Canvas.Of(display.Transform) is { Kind: CanvasKind.InView };

    void Tell(Action<Camera>? notice)
    {
        try
        {
            notice?.Invoke(this);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
    }
}
