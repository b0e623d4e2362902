/*
 * Turns a blank sheet in the tray into a printed one by a timed run. A sheet that arrives, or that
 * is found there at the start, sets PrintingProcess going if IsBlank accepts it. Taking the sheet
 * out stops the run and brings back the empty picture.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>Prints on the blank sheet that is put into its tray. Nothing else goes in.</summary>
public sealed class WFCAirportPrinter : WFResponse
{
    const int Blinks = 3;
    const float Dark = 0.2f, Lit = 0.3f, FrameTime = 0.4f;

    public SpriteDisplay? led, printerSpr;
    public Sprite? ledOn, ledOff, emptySprite, printedPaper;
    public List<Sprite> printAnimSprites = [];
    public SoundClip? printingSound;

    readonly OneRun printing;
    readonly WorkLock wet;

    public WFCAirportPrinter() => (printing, wet) = (new(this), new(this));

    protected override void Started()
    {
        if (GetObject<WFSocket>() is not { } tray) return;
        SocketFilter.Refuse(this, tray, sheet => !IsBlank(sheet));
        if (tray.FirstChild is not { } sheet) Show(emptySprite);
        // What lay in it overnight is printed now.
        else if (IsBlank(sheet)) printing.Start(PrintingProcess(sheet));
    }

    /// <summary>
    /// The picture counts as well as the name: once a sheet shows printedPaper it is no longer
    /// blank, so it is refused and not printed twice.
    /// </summary>
    bool IsBlank(WFDraggableObject thing) => thing.Name.Contains("Blank_Paper") && thing.Sprites?.MainSprite?.Sprite != printedPaper;

    protected override void OnReceivedObject(object sender, WFDraggableObject sheet)
    {
        if (IsBlank(sheet)) printing.Start(PrintingProcess(sheet));
    }

    protected override void OnRemovedObject(object sender, WFDraggableObject sheet)
    {
        printing.Stop();
        // A run that is stopped midway does not reach its own release, so the lock is let go here
        // too.
        wet.Release();
        Show(emptySprite);
    }

    Steps PrintingProcess(WFDraggableObject sheet)
    {
        Show(printAnimSprites[0]);
        for (var blink = 0; blink < Blinks; blink++)
        {
            led!.Sprite = ledOff;
            yield return Dark;
            led.Sprite = ledOn;
            yield return Lit;
        }
        // The lock comes only after the blinks, so for 3 × (0.2 + 0.3) = 1.5 seconds the sheet's
        // collider is not yet held.
        wet.Take(sheet.Physics.DraggableCollider);
        WFSoundManager.Instance?.Play(printingSound, is3D: true, target: Transform);
        foreach (var frame in printAnimSprites)
        {
            Show(frame);
            yield return FrameTime;
        }
        // The sheet changes after the last frame, so a run stopped earlier leaves it blank.
        if (sheet.Sprites?.MainSprite is { } picture) picture.Sprite = printedPaper;
        wet.Release();
    }

    void Show(Sprite? picture)
    {
        if (printerSpr.Live() is { } shown) shown.Sprite = picture;
    }
}
