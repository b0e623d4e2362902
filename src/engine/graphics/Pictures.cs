namespace Wrenfold.Engine;

/// <summary>
/// Sees to it that the device has the pictures that are drawn, and no more than a few pages of them: when all are full, the
/// one that shows least begins anew. The pages stay, since new memory costs far more than reading a picture again.
/// </summary>
static class Pictures
{
    const int PageWidth = 2048, PageHeight = 832;

    /// <summary>More only while more is seen at once.</summary>
    const int UsualPages = 3;

    /// <summary>For so many pictures of the window a page that is not seen waits for a new use: whoever looks about soon needs it again.</summary>
    const int Patience = 15;

    /// <summary>A page that shows more than this stays as it is.</summary>
    const float BusyShare = 0.75f;

    static readonly List<PicturePage> pages = [];
    static readonly List<Picture> missing = [];
    static readonly Batcher placed = new();
    static int loads, loadsTidied;

    /// <summary>Counts the pictures of the window. What the last one showed is needed until the next one begins, also while others are drawn in between.</summary>
    internal static int Window { get; private set; }

    internal static void BeginWindow()
    {
        if (++Window % Patience != 0) return;
        DropSpare();
        if (loads == loadsTidied) return;
        // Where the processor draws, the frames of a door take several megabytes more than those of a room.
        FreedMemory.GiveBack();
        loadsTidied = loads;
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
        // The tallest go first: so they fill a page best. One that begins anew adds to the list.
        missing.Sort(static (one, other) => other.Room.Height.CompareTo(one.Room.Height));
        for (var i = 0; i < missing.Count; i++)
            if (!TryFindRoom(missing[i])) AddPage(missing[i]);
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

    /// <summary>A picture that is larger than a page gets one for itself.</summary>
    static void AddPage(Picture picture)
    {
        var (width, height) = picture.Room;
        var page = width > PageWidth || height > PageHeight ? new PicturePage(width, height) : new(PageWidth, PageHeight);
        pages.Add(page);
        page.TryTake(picture);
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

    static bool IsUsual(PicturePage page) => page.Texture is { Width: PageWidth, Height: PageHeight };
}
