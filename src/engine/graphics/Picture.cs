using System.Runtime.InteropServices;

namespace Wrenfold.Engine;

/// <summary>A picture of an atlas. The device has it only while it is needed, on a page that it shares with others.</summary>
sealed class Picture : Texture
{
    /// <summary>A size will do when it is shown with at most this many pixels for each that it has.</summary>
    const float Largest = 1.04f;

    readonly AtlasFile file;
    readonly int index;
    PicturePage? page;
    Vector2 corner, share;
    int size;

    internal Picture(AtlasFile file, int index, int width, int height) : base(width, height) => (this.file, this.index) = (file, index);

    /// <summary>It is about to be drawn, and the device does not have it, or not as large as it is shown.</summary>
    internal bool IsMissing { get; set; }

    /// <summary>The number of the window's picture that showed it last.</summary>
    internal int LastSeen { get; private set; } = -1;

    internal bool IsSeen => LastSeen == Pictures.Window;

    /// <summary>How many pixels it takes on a page.</summary>
    internal (int Width, int Height) Room => (RoomFor(Width), RoomFor(Height));

    int RoomFor(int side) => (AtlasFile.SideIn(size, side) + PicturePage.Grid - 1) / PicturePage.Grid * PicturePage.Grid;

    /// <summary>Notes that it is about to be drawn.</summary>
    /// <param name="density">How many pixels of the target a unit of the quads' places takes.</param>
    internal void See(ReadOnlySpan<Quad> quads, float density)
    {
        LastSeen = Pictures.Window;
        if (page == null && !IsMissing)
        {
            size = AtlasFile.Sizes - 1;
            while (size > AtlasFile.Half && !Fits(quads, density)) size--;
            Pictures.Miss(this);
        }
        while (size > 0 && !Fits(quads, density))
        {
            // What grows goes on growing.
            size = Math.Min(size - 1, AtlasFile.Half);
            Pictures.Miss(this);
        }
    }

    bool Fits(ReadOnlySpan<Quad> quads, float density)
    {
        var most = Size * AtlasFile.ShareOf(size) * Largest;
        foreach (ref readonly var quad in quads)
            if (!Fits(quad.A, quad.B) || !Fits(quad.A, quad.D)) return false;
        return true;

        bool Fits(in Corner one, in Corner other) =>
            Vector2.Distance(one.Place, other.Place) * density <= Vector2.Distance(one.Picture * most, other.Picture * most);
    }

    internal override Color ColorAt(int x, int y)
    {
        ColorBytes found = default;
        file.ReadPixels(index, 0, (row, rows, pixels) =>
        {
            if (y >= row && y < row + rows) found = MemoryMarshal.Cast<uint, ColorBytes>(pixels)[(y - row) * (pixels.Length / rows) + x];
        });
        return found;
    }

    /// <summary>Reads it onto a page, at a place in pixels.</summary>
    internal void Load(PicturePage onto, int x, int y)
    {
        page?.Pictures.Remove(this);
        page = onto;
        page.Pictures.Add(this);
        IsMissing = false;
        corner = new Vector2(x, y) / page.Texture.Size;
        share = Size * AtlasFile.ShareOf(size) / page.Texture.Size;
        file.ReadPixels(index, size, (row, rows, pixels) =>
            GraphicsDevice.Current.Upload(onto.Texture, new(x, y + row, pixels.Length / rows, rows), MemoryMarshal.AsBytes(pixels)));
    }

    /// <summary>Its page begins anew. What is seen now comes back at once.</summary>
    internal void Leave()
    {
        page = null;
        if (IsSeen) Pictures.Miss(this);
    }

    /// <summary>Adds quads that show it, with the page on which it lies.</summary>
    internal void Write(ReadOnlySpan<Quad> quads, in DrawState state, Batcher batcher)
    {
        var placed = batcher.Add(quads.Length, state with { Texture = page!.Texture });
        quads.CopyTo(placed);
        foreach (ref var quad in placed)
        {
            quad.A.Picture = corner + quad.A.Picture * share;
            quad.B.Picture = corner + quad.B.Picture * share;
            quad.C.Picture = corner + quad.C.Picture * share;
            quad.D.Picture = corner + quad.D.Picture * share;
        }
    }

    private protected override void TakeAway()
    {
        page?.Pictures.Remove(this);
        page = null;
        base.TakeAway();
    }
}
