namespace Wrenfold.Custom.Airport;

/// <summary>A poster that unrolls at a press.</summary>
public sealed class WFCAirportStickerApplying : TapReaction
{
    const float Step = 0.6f;
    static readonly Vector2 full = new(5.37f, 4.55f);

    /// <summary>The length of its edges so far.</summary>
    public float numberToBe;

    readonly OneRun apply;

    public WFCAirportStickerApplying() => apply = new(this);

    protected override void Started()
    {
        if (numberToBe > 0) Size(full);
        SaveCare.Of(this).Settle(() =>
        {
            if (apply.IsRunning) Size(full);
        });
    }

    protected override void Tapped(Vector2 position) => apply.Start(Apply());

    /// <summary>Each press unrolls it from the beginning.</summary>
    Steps Apply()
    {
        for (numberToBe = Step; numberToBe < full.Y; numberToBe += Step)
        {
            Size(new(numberToBe));
            yield return Wait.Frame;
        }
        Size(full);
    }

    void Size(Vector2 size) => Object.First<SpriteDisplay>()!.Size = size;
}
