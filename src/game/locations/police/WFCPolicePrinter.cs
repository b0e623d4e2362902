namespace Wrenfold.Custom.Police;

/// <summary>
/// Somebody lies on the scanner, or something: a press, and a sheet comes out of the printer. A sheet is copied. There are
/// never more than a few copies; the oldest makes room for the next.
/// </summary>
public sealed class WFCPolicePrinter : WFBehaviour
{
    const float ScansFor = 6.5f, PrintsAfter = 1.3f;
    const int MostOrders = 100;
    static readonly NameWords sheets = new(["paper_"]), photographs = new(["photo_booth"]);
    static readonly Color idle = new(0.75f, 0.78f, 0.85f, 1);

    public event Action? OnPrintItem;

    /// <summary>Has the printed sheets, and the empty ones for copies. Both bring them out at the same place.</summary>
    public WFClickSpawner? spawnerObj, copySpawner;

    /// <summary>Where sheets can be put back.</summary>
    public WFSocket? poolSocket;

    /// <summary>The bed for people, and the glass for things. Only one of them is in use.</summary>
    public WFSocket? socketChar, socketObj;
    public WFClickableObject? button;
    public RComponent scannerLights = new();

    /// <summary>Where a finished sheet waits to be taken, in the world, and the seconds that it slides.</summary>
    public Vector2 moveTo;
    public float duration = 1;
    public SoundClip? scanSound, printSound;

    /// <summary>The copies, the oldest first.</summary>
    public List<int> cloneList = [];

    [Stored] int counter;
    readonly WorkLock work, unused;
    HandOut? prints, copies;
    OwnedSound? ac, ac2;

    public WFCPolicePrinter() => (work, unused) = (new(this), new(this));

    WFSocket? Output => spawnerObj.Live()?.spawnTarget.Live()?.Object.First<WFSocket>();

    protected override void Started()
    {
        (ac, ac2) = (new(this, scanSound, loop: true), new(this, printSound));
        SaveCare.Of(this).Settle(ac.Stop);
        var printer = new SheetMaker(this, () => moveTo, PrintsAfter, duration, () =>
        {
            ac.Stop();
            ac2.Play();
        });
        prints = HandOut.Of(this, spawnerObj)?.OnOut(Print);
        copies = HandOut.Of(this, copySpawner)?.OnOut(Print);
        if (copySpawner.Live() is { } copier) _ = new OldestBack(this, copier, cloneList);
        foreach (var place in (ReadOnlySpan<WFSocket?>)[socketChar, socketObj]) Sockets.Hear(this, place, SourceChanged, SourceChanged);
        Sockets.Hear(this, poolSocket, PoolSocket_OnReceivedObject);
        Taps.Hear(this, button, Button_OnPointerDown);
        SaveCare.Of(this).Refresh(_ => ShowYesterdays(), 0.15f);
        UseOne();

        void Print(WFDraggableObject sheet)
        {
            ac2.Stop();
            sheet.SortingOrder = counter + 1;
            counter = (counter + 1) % MostOrders;
            printer.Print(sheet);
        }
    }

    void ShowYesterdays()
    {
        // Sheets come out of the printer, but never go in there.
        if (Output is { } output)
            foreach (var sheet in output.DraggablesList) sheet.WorldPosition = moveTo;
        UseOne();
    }

    void SourceChanged(object sender, WFDraggableObject thing)
    {
        // A photograph is too shiny.
        if (ReferenceEquals(sender, socketObj) && thing.CurrentSocketParent == socketObj && photographs.FindIn(thing.Name)) socketObj!.Discard(thing);
        UseOne();
    }

    /// <summary>As long as one place is taken the other one is closed; while both are empty the button sleeps.</summary>
    void UseOne()
    {
        unused.Release();
        var (person, thing) = (socketChar.Live() is { Count: > 0 }, socketObj.Live() is { Count: > 0 });
        if (person) unused.Take(socketObj);
        else if (thing) unused.Take(socketChar);
        else unused.Take(button);
        if (button.Live()?.Object.First<SpriteDisplay>() is { } picture) picture.Color = person || thing ? Color.White : idle;
    }

    void Button_OnPointerDown()
    {
        var source = socketChar.Live()?.FirstChild ?? socketObj.Live()?.FirstChild;
        if (source.Live() != null)
        {
            var sheet = sheets.FindIn(source!.Name) ? copies?.Ask() : prints?.Ask();
            if (sheet?.Sprites?.MainSprite is { } copy && sheets.FindIn(source.Name)) copy.Sprite = source.Sprites?.MainSprite?.Sprite;
            if (sheet != null)
            {
                scannerLights.GetTarget<WFCPoliceScannerLights>()?.StartWait();
                work.For(ScansFor, button);
                ac!.Play();
            }
        }
        OnPrintItem?.Invoke();
    }

    /// <summary>The newest sheet lies on top.</summary>
    void PoolSocket_OnReceivedObject(object sender, WFDraggableObject sheet)
    {
        if (Output is not { Count: > 1 } output) return;
        var (newest, before) = (output.GetDraggableAtIndex(output.Count - 1), output.GetDraggableAtIndex(output.Count - 2));
        if (newest.Live() != null && before.Live() != null && newest!.SortingOrder < before!.SortingOrder) newest.SortingOrder = before.SortingOrder + 1;
    }
}
