namespace Wrenfold.Custom;

/// <summary>The mud on a car, which washing takes away little by little.</summary>
public sealed class WFCGarageCarMud : WFBehaviour
{
    const float Step = 0.05f, Interval = 0.1f;

    /// <summary>What a unit of its way adds to the mud, and the longest way of a frame: what goes further is carried.</summary>
    const float PerUnit = 0.03f, Longest = 1;

    readonly OneRun fading;
    List<SpriteDisplay> spots = [];
    float lastPlace;

    public WFCGarageCarMud() => fading = new(this);

    protected override void SwitchedOn() => (spots, lastPlace) = (Object.AllBelow<SpriteDisplay>(), WorldPositionX);

    /// <summary>Each drive makes it a little muddier.</summary>
    protected override void Frame()
    {
        var way = MathF.Abs(WorldPositionX - lastPlace);
        lastPlace = WorldPositionX;
        if (way is 0 or > Longest || fading.IsRunning) return;
        foreach (var spot in spots) spot.Color = spot.Color with { A = MathF.Min(1, spot.Color.A + PerUnit * way) };
    }

    public void SlowUpdateMud() => fading.Start(YFade(), WhileRunning.Ignore);

    Steps YFade()
    {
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
