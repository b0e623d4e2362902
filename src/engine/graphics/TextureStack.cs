namespace Wrenfold.Engine;

/// <summary>
/// Textures of one size that lie behind each other on the graphics device, so that sprites of all of them are drawn in
/// one go. The pages of an atlas make one; a texture made at run time has one for itself.
/// </summary>
public sealed class TextureStack
{
    readonly Texture[] pages;

    public TextureStack(int width, int height, int count, int levels = 0)
    {
        (Width, Height) = (width, height);
        Levels = levels > 0 ? levels : AllLevels(width, height);
        pages = new Texture[count];
        for (var i = 0; i < count; i++) pages[i] = new(this, i);
    }

    internal TextureStack(Texture only, int width, int height)
    {
        (Width, Height, Levels) = (width, height, AllLevels(width, height));
        pages = [only];
    }

    ~TextureStack()
    {
        var handle = Handle;
        if (handle != 0) MainThread.Post(() => GraphicsDevice.Current.Release(handle));
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>How many times the picture is kept, each half as large as the one before.</summary>
    public int Levels { get; }

    public int Count => pages.Length;
    public Texture this[int page] => pages[page];

    /// <summary>Beyond its edges the picture starts anew instead of going on with its last pixels.</summary>
    public bool Repeats { get; init; }

    /// <summary>Uploads the pictures. It is called when they are to be seen and the device does not have them.</summary>
    internal Action? Fill { get; init; }

    /// <summary>The number of the last frame that showed it.</summary>
    internal int LastShown;

    /// <summary>What the device knows it by; 0 before it was first used.</summary>
    internal uint Handle;

    /// <summary>The smaller levels no longer show what the first one does.</summary>
    internal bool LevelsAreStale;

    /// <summary>Hands a picture to the device: four bytes a pixel, alpha multiplied in, lowest row first.</summary>
    public void Upload(int page, int level, ReadOnlySpan<byte> pixels) => GraphicsDevice.Current.Upload(this, page, level, pixels);

    internal void Release()
    {
        if (Handle != 0) GraphicsDevice.Current.Release(Handle);
        Handle = 0;
    }

    static int AllLevels(int width, int height) => 1 + BitOperations.Log2((uint)Math.Max(width, height));
}
