namespace Wrenfold.Custom;

/// <summary>The mud on a car, which washing takes away little by little.</summary>
public sealed class WFCGarageCarMud : WFBehaviour
{
    const float Step = 0.05f, Interval = 0.1f;

    readonly OneRun fading;

    public WFCGarageCarMud() => fading = new(this);

    float lastPlace;

    protected override void SwitchedOn() => lastPlace = WorldPositionX;

    /// <summary>Each drive makes it a little muddier.</summary>
    protected override void Frame()
    {
        const float longest = 1, perUnit = 0.03f;
        var way = MathF.Abs(WorldPositionX - lastPlace);
        lastPlace = WorldPositionX;
        if (way is 0 or > longest || fading.IsRunning) return;
        foreach (var spot in Object.AllBelow<SpriteDisplay>()) spot.Color = spot.Color with { A = MathF.Min(1, spot.Color.A + perUnit * way) };
    }

    public void SlowUpdateMud() => fading.Start(YFade(), WhileRunning.Ignore);

    Steps YFade()
    {
        var spots = Object.AllBelow<SpriteDisplay>();
        for (var isLeft = spots.Count > 0; isLeft;)
        {
            isLeft = false;
            foreach (var spot in spots)
            {
                spot.Color = spot.Color with { A = Math.Max(0, spot.Color.A - Step) };
                isLeft |= spot.Color.A > 0;
            }
            yield return Interval;
        }
    }
}
