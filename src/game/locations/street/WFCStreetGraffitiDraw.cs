namespace Wrenfold.Custom.Street;

/// <summary>
/// A wall for spray cans. Each can uncovers a picture of its own where it passes, and a finger wipes the paint off again.
/// </summary>
public sealed class WFCStreetGraffitiDraw : WFBehaviour
{
    public const int TextureWidth = 460, TextureHeight = 370;

    /// <summary>So many lines of a drawing make one unit, and each of them is a pixel here.</summary>
    const float DrawnLines = 140.625f;

    static readonly NameWords cans = new(["graffitispray"], ignoreCase: true);

    /// <summary>What the cans uncover, by their numbers.</summary>
    public List<Sprite> graffityTextures = [];

    /// <summary>Their alpha says how much a touch changes.</summary>
    public Sprite? brushTexture, eraserTexture;

    /// <summary>After so many touches the wall shows them.</summary>
    public int updateEveryXDrag;
    public SoundClip? spraying;

    readonly Dictionary<Sprite, Texture> readable = [];
    int updateTimer, graffitiIndex;
    Texture? _renderTexture;
    WFHovering? hover;
    SpriteDisplay? mySpriteRenderer;
    Sprite? painting;
    WFClickableObject? clickable;
    OwnedSound? hiss;

    protected override void Started()
    {
        hiss = new(this, spraying, loop: true);
        // The paint is for today: no save has to carry its pixels.
        SaveCare.Of(this).Settle(() => Show(null)).Resume(() => Show(painting));
        if (Fill(out clickable)) Touches.Hear(this, clickable, drag: Wipe);
        if (!Fill(out hover)) return;
        Sockets.HearOver(this, hover, enter: Enter, drag: Spray, exit: Leave);
    }

    protected override void Removed()
    {
        base.Removed();
        _renderTexture.Live()?.Remove();
        foreach (var copy in readable.Values) copy.Live()?.Remove();
    }

    public Texture GetTexture2D()
    {
        if (_renderTexture.Live() == null) SetupRenderTexture();
        return _renderTexture!;
    }

    void SetupRenderTexture()
    {
        mySpriteRenderer = Object.FirstOrAdd<SpriteDisplay>();
        if (Object.First<SortGroup>() is { } group) (mySpriteRenderer.SortingOrder, mySpriteRenderer.SortingLayer) = (group.SortingOrder, group.SortingLayer);
        // It changes all the time: small copies of it would only take time.
        _renderTexture = new(TextureWidth, TextureHeight) { Name = "graffiti", Levels = 1 };
        painting = new(_renderTexture, new(0, 0, TextureWidth, TextureHeight), Vector2.Zero);
        Show(painting);
        _renderTexture.Upload();
    }

    void Show(Sprite? picture)
    {
        if (mySpriteRenderer.Live() is { } shown) shown.Sprite = picture;
    }

    void Wipe(object sender, Vector2 position) => UpdateTexture(position, clear: true);

    void Enter(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (!cans.FindIn(draggable.Name)) return;
        updateTimer = 0;
        hiss!.Set(true);
    }

    void Spray(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (!cans.FindIn(draggable.Name)) return;
        if (draggable.Object.First<WFEDataHolder>() is not { } data)
        {
            WFCDebugLogDisplayer.OwnPrinterError("Detected grafitty but without data holder!!", this);
            return;
        }
        graffitiIndex = data.ints;
        UpdateTexture(position, clear: false);
    }

    void Leave(object sender, WFDraggableObject draggable, Vector2 position)
    {
        // Another hand may still spray.
        hiss!.Set(hover!.GetSensedObjects().Count > 0);
        UpdateTexture(position, clear: false);
    }

    /// <summary>One touch of a can or of a finger, up and to the right of a place in the world.</summary>
    void UpdateTexture(Vector2 position, bool clear)
    {
        if (!clear && (uint)graffitiIndex >= graffityTextures.Count) return;
        updateTimer++;
        if (Object.First<BoxCollider>() is not { } area)
        {
            WFCDebugLogDisplayer.OwnPrinter("No box collider on WFCStreetGraffitiDraw", this);
            return;
        }
        if (eraserTexture.Live() == null || brushTexture.Live() == null)
        {
            WFCDebugLogDisplayer.OwnPrinter("eraserTexture or brush texture is null!!", this);
            return;
        }
        var wall = GetTexture2D();
        var place = Vector2.Clamp(Transform.ToLocal(position.At(WorldPositionZ)).Flat() / area.Size, Vector2.Zero, Vector2.One) * wall.Size;
        Stamp(wall, (int)place.X, (int)place.Y, Readable(eraserTexture!), clear ? null : Readable(brushTexture!));
        if (updateTimer < updateEveryXDrag) return;
        wall.Upload();
        updateTimer = 0;
    }

    /// <param name="brush">None wipes.</param>
    void Stamp(Texture wall, int left, int bottom, Texture eraser, Texture? brush)
    {
        var (picture, touch) = brush == null ? (null, eraser) : (Readable(graffityTextures[graffitiIndex]), brush);
        var (width, height) = (Math.Min(eraser.Width, wall.Width - left), Math.Min(eraser.Height, wall.Height - bottom));
        if (brush != null) (width, height) = (Math.Min(width, brush.Width), Math.Min(height, brush.Height));
        for (var row = 0; row < height; row++)
        {
            var y = bottom + row;
            var ground = wall.Pixels.Slice(y * wall.Width + left, width);
            var weights = touch.Pixels.Slice(row * touch.Width, width);
            for (var column = 0; column < width; column++)
            {
                if (weights[column].A == 0) continue;
                var x = left + column;
                var color = picture != null && x < picture.Width && y < picture.Height ? (Color)picture[x, y] : Color.Clear;
                var weight = weights[column].A / 255f * (picture == null ? 1 : color.A);
                if (weight > 0) ground[column] = Mix(ground[column], color, weight);
            }
        }
    }

    /// <summary>What is clear has no colour that could darken the paint beside it.</summary>
    static Color Mix(Color ground, Color paint, float weight)
    {
        var (kept, added) = (ground.A * (1 - weight), paint.A * weight);
        return kept + added > 0 ? ((ground * kept + paint * added) * (1 / (kept + added))) with { A = kept + added } : Color.Clear;
    }

    /// <summary>The pixels of a drawing, which else only the device has.</summary>
    Texture Readable(Sprite sprite)
    {
        if (readable.TryGetValue(sprite, out var known)) return known;
        var size = sprite.Local.Size * DrawnLines;
        var copy = new DrawTarget((int)MathF.Round(size.X), (int)MathF.Round(size.Y)) { Name = sprite.Name, Levels = 1 };
        var (whole, part) = (sprite.Texture.Size, sprite.Rect);
        copy.Clear(Color.Clear);
        copy.Draw(sprite.Texture, new Rect(part.X / whole.X, part.Y / whole.Y, part.Width / whole.X, part.Height / whole.Y), new Rect(0, 0, copy.Width, copy.Height));
        copy.ReadBack();
        return readable[sprite] = copy;
    }
}
