using System.Runtime.InteropServices;

namespace Wrenfold.Engine;

/// <summary>
/// Sees to it that the device has the pictures that are drawn, and no more than a few pages of them: when all are full, the
/// one that shows least begins anew. The pages stay, since new memory costs far more than reading a picture again.
/// </summary>
static class Pictures
{
    const int PageWidth = 2048, PageHeight = 768;

    /// <summary>How much of a page is taken when nothing more fits.</summary>
    const float UsualFill = 0.8f;

    /// <summary>More only while more is seen at once.</summary>
    const int UsualPages = 3;

    /// <summary>For so many pictures of the window a page that is not seen waits for a new use: whoever looks about soon needs it again.</summary>
    const int Patience = 15;

    /// <summary>A page that shows more than this stays as it is.</summary>
    const float BusyShare = 0.75f;

    static readonly List<PicturePage> pages = [];
    static readonly List<Picture> missing = [];
    static readonly Batcher placed = new();
    static int loads;

    /// <summary>Counts the pictures of the window. What the last one showed is needed until the next one begins, also while others are drawn in between.</summary>
    internal static int Window { get; private set; }

    internal static void BeginWindow()
    {
        if (++Window % Patience != 0) return;
        DropSpare();
        FreedMemory.GiveBack();
    }

    /// <summary>Answers the same quads with the pages on which their pictures lie.</summary>
    /// <param name="density">How many pixels of the target a unit of the quads' places takes.</param>
    internal static Batcher Place(Batcher batcher, float density)
    {
        // All are noted first, so that none makes room for another.
        See(batcher, density);
        if (missing.Count > 0) LoadMissing();

        placed.Clear();
        foreach (ref readonly var run in batcher.Runs)
        {
            var quads = batcher.Quads.Slice(run.First, run.Count);
            if (run.State.Texture is Picture picture) picture.Write(quads, run.State, placed);
            else placed.Add(quads, run.State);
        }
        return placed;
    }

    /// <summary>Makes the usual pages while nobody waits for what comes onto them: where the processor draws, new memory costs half a frame for each.</summary>
    internal static void Prepare()
    {
        while (pages.Count(IsUsual) < UsualPages)
        {
            pages.Add(new(PageWidth, PageHeight));
            GraphicsDevice.Current.Upload(pages[^1].Texture, default, []);
        }
    }

    /// <summary>Notes that these quads are about to be drawn.</summary>
    internal static void See(Batcher batcher, float density)
    {
        foreach (ref readonly var run in batcher.Runs)
            if (run.State.Texture is Picture picture) picture.See(batcher.Quads.Slice(run.First, run.Count), density);
    }

    /// <summary>Reads a picture before the next drawing.</summary>
    internal static void Miss(Picture picture)
    {
        if (picture.IsMissing) return;
        picture.IsMissing = true;
        missing.Add(picture);
    }

    static void LoadMissing()
    {
        loads++;
        // Where the processor draws, the frames of a door take several megabytes more than those of a room.
        FreedMemory.IsMuch = true;
        // The largest go first: so they fill a page best. One that begins anew adds to the list.
        missing.Sort(static (one, other) => PixelsOf(other).CompareTo(PixelsOf(one)));
        for (var i = 0; i < missing.Count; i++)
            if (!TryFindRoom(missing[i])) AddPage(CollectionsMarshal.AsSpan(missing)[i..]);
        missing.Clear();
    }

    static bool TryFindRoom(Picture picture)
    {
        for (var i = pages.Count - 1; i >= 0; i--)
            if (pages[i].TryTake(picture)) return true;
        if (pages.Count(IsUsual) < UsualPages) return false;

        var (width, height) = picture.Room;
        var idle = pages.Where(page => page.BegunIn != loads && page.Texture.Width >= width && page.Texture.Height >= height).MinBy(static page => page.SeenShare);
        if (idle == null || idle.SeenShare > BusyShare) return false;
        idle.BeginAnew(loads);
        return idle.TryTake(picture);
    }

    /// <summary>
    /// Makes a page for the first of the pictures that are left. The very first, for which a child waits, and one beyond the
    /// usual ones are no higher than they all need.
    /// </summary>
    static void AddPage(ReadOnlySpan<Picture> left)
    {
        var (width, height) = left[0].Room;
        if (width > PageWidth || height > PageHeight) pages.Add(new(width, height));
        else if (pages.Count > 0 && pages.Count(IsUsual) < UsualPages) pages.Add(new(PageWidth, PageHeight));
        else pages.Add(new(PageWidth, HeightFor(left)));
        pages[^1].TryTake(left[0]);
    }

    static int HeightFor(ReadOnlySpan<Picture> pictures)
    {
        var (pixels, tallest) = (0, 0);
        foreach (var picture in pictures)
        {
            pixels += PixelsOf(picture);
            tallest = Math.Max(tallest, picture.Room.Height);
        }
        var height = (int)(pixels / (PageWidth * UsualFill)) / PicturePage.Grid * PicturePage.Grid;
        return Math.Min(PageHeight, Math.Max(tallest, height));
    }

    /// <summary>Takes away the pages that were only needed for a while.</summary>
    static void DropSpare()
    {
        var spare = pages.Count(IsUsual) - UsualPages;
        for (var i = pages.Count - 1; i >= 0; i--)
        {
            var page = pages[i];
            if (Window - page.LastSeen < Patience || (IsUsual(page) && spare-- <= 0)) continue;
            page.BeginAnew(loads);
            page.Texture.RemoveNow();
            pages.RemoveAt(i);
        }
    }

    static int PixelsOf(Picture picture) => picture.Room.Width * picture.Room.Height;

    static bool IsUsual(PicturePage page) => page.Texture is { Width: PageWidth, Height: PageHeight };
}
