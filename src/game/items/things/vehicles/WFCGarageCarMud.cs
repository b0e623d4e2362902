namespace Wrenfold.Custom;

/// <summary>The mud on a car, which washing takes away little by little.</summary>
public sealed class WFCGarageCarMud : WFBehaviour
{
    const float Step = 0.05f, Interval = 0.1f;

    readonly OneRun fading;

    public SpriteDisplay[] mudSprites = [];

    /// <summary>How much of it there is to be, up to 1.</summary>
    public float mudy;

    public WFCGarageCarMud() => fading = new(this);

    public bool IsFading => fading.IsRunning;

    /// <summary>Whoever closes the game as soon as it sparkles finds it clean in the morning.</summary>
    protected override void Started() => SaveCare.Of(this).Settle(() => { if (IsFading) UpdateMud(); });

    public void UpdateMud()
    {
        foreach (var spot in mudSprites) spot.Color = Color.White with { A = mudy };
    }

    /// <summary>Asked for again while it fades, it fades the faster.</summary>
    public void SlowUpdateMud() => fading.Start(Slow(), WhileRunning.Beside);

    public Steps Slow()
    {
        while (mudSprites.Length > 0 && mudSprites[0].Color.A > mudy)
        {
            foreach (var spot in mudSprites) spot.Color = Color.White with { A = MathF.Max(0, spot.Color.A - Step) };
            yield return Interval;
        }
    }
}
