using System.Runtime.InteropServices;

namespace Wrenfold.Engine;

/// <summary>
/// Sees to it that the device has the pictures that are drawn, and no more than a few pages of them: when all are full, the
/// one that shows least begins anew. The pages stay, since new memory costs far more than reading a picture again. They share
/// one texture: where the processor draws, each change to another one takes memory for as long as the frame.
/// </summary>
static class Pictures
{
    const int PageWidth = 2048, PageHeight = 680;

    /// <summary>How much of a page is taken when nothing more fits.</summary>
    const float UsualFill = 0.8f;

    /// <summary>More only while more is seen at once.</summary>
    const int UsualPages = 3;

    /// <summary>After so many pictures of the window it is time to see what is not needed any more.</summary>
    const int Patience = 15;

    /// <summary>A page that shows more than this stays as it is.</summary>
    const float BusyShare = 0.75f;

    /// <summary>When a page beyond the usual ones shows less than this, it goes, and what is left of it moves to them.</summary>
    const float LittleShare = 0.25f;

    /// <summary>The usual ones come first.</summary>
    static readonly List<PicturePage> pages = [];

    static readonly List<Picture> missing = [];
    static readonly Batcher placed = new();
    static Texture? sheet;
    static int loads;

    /// <summary>Counts the pictures of the window. What the last one showed is needed until the next one begins, also while others are drawn in between.</summary>
    internal static int Window { get; private set; }

    internal static void BeginWindow()
    {
        if (Window % Patience == 0)
        {
            DropSpare();
            FreedMemory.GiveBack();
        }
        Window++;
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

    /// <summary>Makes the usual pages while nobody waits for what comes onto them: where the processor draws, their memory costs more than a frame.</summary>
    internal static void Prepare()
    {
        if (sheet != null) return;
        sheet = new(PageWidth, UsualPages * PageHeight) { Levels = 1 };
        GraphicsDevice.Current.Upload(sheet, default, []);
        for (var i = 0; i < UsualPages; i++) pages.Insert(i, new(sheet, i * PageHeight, PageHeight));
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
        MakeRoom();
        // The largest go first: so they fill a page best. One that begins anew adds to the list.
        missing.Sort(static (one, other) => PixelsOf(other).CompareTo(PixelsOf(one)));
        var left = 0;
        for (var i = 0; i < missing.Count; i++)
            if (!TryFindRoom(missing[i])) missing[left++] = missing[i];
        missing.RemoveRange(left, missing.Count - left);
        for (var i = 0; i < missing.Count; i++)
            if (!TryFindRoom(missing[i])) AddPage(CollectionsMarshal.AsSpan(missing)[i..]);
        missing.Clear();
    }

    /// <summary>Lets pages begin anew before anything is read: what came onto one of them first would have to be read again.</summary>
    static void MakeRoom()
    {
        while (pages.Count >= UsualPages && missing.Sum(PixelsOf) > UsualFill * pages.Sum(static page => page.Free) && FindIdle(0, 0) is { } idle) idle.BeginAnew(loads);
    }

    static bool TryFindRoom(Picture picture)
    {
        foreach (var page in pages)
            if (page.TryTake(picture)) return true;
        if (pages.Count < UsualPages) return false;

        var (width, height) = picture.Room;
        if (FindIdle(width, height) is not { } idle) return false;
        idle.BeginAnew(loads);
        return idle.TryTake(picture);
    }

    /// <summary>The page of at least this size that shows least, unless it shows much or has begun anew just now.</summary>
    static PicturePage? FindIdle(int width, int height) =>
        pages.Where(page => page.BegunIn != loads && page.Texture.Width >= width && page.Height >= height && page.SeenShare <= BusyShare).MinBy(static page => page.SeenShare);

    /// <summary>Makes a page for the first of the pictures that are left, no higher than they all need: a child waits for it.</summary>
    static void AddPage(ReadOnlySpan<Picture> left)
    {
        var (width, height) = left[0].Room;
        if (width > PageWidth || height > PageHeight) pages.Add(new(width, height));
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
        for (var i = pages.Count - 1; i >= 0; i--)
        {
            var page = pages[i];
            if (page.Texture == sheet || page.SeenShare >= LittleShare) continue;
            page.BeginAnew(loads);
            page.Texture.RemoveNow();
            pages.RemoveAt(i);
        }
    }

    static int PixelsOf(Picture picture) => picture.Room.Width * picture.Room.Height;
}
