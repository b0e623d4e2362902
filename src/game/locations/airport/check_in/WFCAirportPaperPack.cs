namespace Wrenfold.Custom.Airport;

/// <summary>A pack of paper that shows how much is left. A sheet that comes back is blank again.</summary>
public sealed class WFCAirportPaperPack : WFBehaviour
{
    const int Half = 5;

    public WFClickSpawner? spawner;
    public RObject unopenedState = new(), fullState = new(), halfState = new(), emptyState = new();
    public Sprite? blankPaper;

    /// <summary>Somebody has taken a sheet.</summary>
    [Stored] bool isOpened;

    /// <summary>Sheets from other places come home before anything starts.</summary>
    protected override void Created() => HandOut.Of(this, spawner)?.OnOut(_ => ChangeSprite()).OnBack(MakeBlank);

    protected override void Started()
    {
        if (isOpened) ChangeSprite();
        else Show(unopenedState);
    }

    void MakeBlank(WFBehaviour sheet)
    {
        if (sheet.Object.First<WFDraggableObject>()?.Sprites?.MainSprite is { } picture) picture.Sprite = blankPaper;
        if (isOpened) ChangeSprite();
    }

    void ChangeSprite()
    {
        isOpened = true;
        Show(spawner!.poolTransform!.Children.Count switch { 0 => emptyState, <= Half => halfState, _ => fullState });
    }

    void Show(RObject shown)
    {
        foreach (var state in (ReadOnlySpan<RObject>)[unopenedState, fullState, halfState, emptyState])
            if (state.Target is { } look) look.Active = state == shown;
    }
}
