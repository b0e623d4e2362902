namespace Wrenfold.Custom.Airport;

/// <summary>The colours that have been unlocked.</summary>
public sealed class WFCAirportPaintUnlockableSaver : UnlockList
{
    public RComponent rPaint = new();

    private protected override void Show(int[] unlocked) => rPaint.GetTarget<WFCAirportPaintSelector>()?.Show(unlocked);
}
