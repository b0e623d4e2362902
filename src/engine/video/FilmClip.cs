/*
 * Holds a film as sprites with curves over time and draws any moment of it as one batch over a
 * ground colour. Open reads a file laid out by Write, and Load then opens the atlas and hands each
 * sprite its drawing; an opened film draws only its ground until then. Draw keeps no clock:
 * FilmPlayer counts the frames and passes the seconds in. Unload gives up the atlas and the sound,
 * as does removal of the clip.
 */
namespace Wrenfold.Engine;

/// <summary>A short drawn animation with a sound track. Its length is known before it is loaded.</summary>
public sealed class FilmClip : EngineObject
{
    /// <summary>How many lines of the drawings make one unit of their sprites.</summary>
    const float LinesPerUnit = 1080 / 7.68f;

    static readonly Vector2 halfPicture = new Vector2(960, 540) / LinesPerUnit;
    static readonly Batcher batcher = new();

    readonly string? atlasPath;
    Atlas? atlas;

    public FilmClip(string name, float seconds, Color ground, params FilmSprite[] sprites) =>
        (Name, Seconds, Ground, Sprites) = (name, seconds, ground, sprites);

    /// <summary>
    /// The arguments read the file from left to right, so their order, with the sound flag last,
    /// must match that of Write. The name is not in the file.
    /// </summary>
    FilmClip(string name, BinaryReader file, string folder) : this(name, file.ReadSingle(), Color.Parse(file.ReadString()), ReadSprites(file))
    {
        atlasPath = Path.Combine(folder, "atlases", "films", name + ".atlas");
        var frames = (int)(Seconds * SoundClip.UsualRate);
        if (file.ReadBoolean()) Sound = new(new($"film-{name}", frames, 2, RunsRound: false, IsTuned: true, Leads: true), Path.Combine(folder, "films", name + ".wav"));
    }

    public float Seconds { get; }

    /// <summary>In frames.</summary>
    internal int Length => (int)MathF.Round(Seconds / Clock.Frame);

    public Color Ground { get; }

    /// <summary>From back to front.</summary>
    public FilmSprite[] Sprites { get; }
    public SoundClip? Sound { get; }

    /// <summary>
    /// A film built in code has no atlas path and so counts as loaded; Load does nothing for it.
    /// </summary>
    public bool IsLoaded => atlasPath == null || atlas != null;

    /// <summary>Opens a film below the folder of built content.</summary>
    internal static FilmClip Open(string folder, string name)
    {
        using var file = new BinaryReader(File.OpenRead(PathOf(folder, name)));
        return new(name, file, folder);
    }

    internal static string PathOf(string folder, string name) => Path.Combine(folder, "films", name + ".film");

    public void Write(string path, bool hasSound)
    {
        using var file = new BinaryWriter(File.Create(path));
        file.Write(Seconds);
        file.Write(Ground.ToString());
        file.Write(Sprites.Length);
        foreach (var sprite in Sprites) sprite.Write(file);
        file.Write(hasSound);
    }

    static FilmSprite[] ReadSprites(BinaryReader file)
    {
        var sprites = new FilmSprite[file.ReadInt32()];
        for (var i = 0; i < sprites.Length; i++) sprites[i] = FilmSprite.Read(file);
        return sprites;
    }

    /// <summary>Brings its drawings into memory.</summary>
    public void Load()
    {
        if (IsLoaded) return;
        atlas = new(atlasPath!);
        // A name that the atlas lacks gives null, and Draw leaves that sprite out.
        foreach (var sprite in Sprites) sprite.Sprite = atlas.Sprites.GetValueOrDefault(sprite.Shows);
    }

    public void Unload()
    {
        atlas?.Remove();
        atlas = null;
        Sound?.Unload();
    }

    /// <summary>Draws the picture of one moment over a whole target.</summary>
    public void Draw(DrawTarget target, float seconds)
    {
        batcher.Clear();
        // The curves count from the sprite's own start: with From at 2, second 5 reads them at 3.
        foreach (var sprite in Sprites)
            if (seconds >= sprite.From && seconds <= sprite.To && sprite.Sprite.Live() is { } drawing) Add(sprite, drawing, seconds - sprite.From);
        target.Clear(Ground);
        // Half the picture is 960 / 140.625 = 6.83 units wide and 3.84 high, so this scale puts
        // its edges at -1 and 1, whatever the target's shape.
        GraphicsDevice.Current.Draw(target, new(0, 0, target.Width, target.Height), Matrix3x2.CreateScale(Vector2.One / halfPicture), batcher);
    }

    static void Add(FilmSprite sprite, Sprite drawing, float seconds)
    {
        var size = sprite.Size.At(seconds);
        // Scale comes before turn, and the place is set last, so that neither of them moves it.
        var matrix = Matrix4x4.CreateScale(sprite.IsMirrored ? -size : size, size, 1) * Matrix4x4.CreateRotationZ(sprite.Turn.At(seconds) * Maths.ToRadians);
        matrix.Translation = new Vector3(sprite.X.At(seconds), sprite.Y.At(seconds), 0) / LinesPerUnit;
        ref var quad = ref batcher.Add(1, new(drawing.Texture))[0];
        drawing.Fill(ref quad, matrix, drawing.Local);
        quad.SetColor(Quad.Pack(Color.White.Faded(sprite.Alpha.At(seconds))));
    }

    private protected override void TakeAway()
    {
        base.TakeAway();
        Unload();
    }
}
