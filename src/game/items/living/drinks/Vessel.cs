namespace Wrenfold.Extensions;

/// <summary>What cups and bottles have in common: machines fill them, mouths empty them, and some are full again once nobody looks.</summary>
public abstract class Vessel : WFELiquidItem
{
    const float StepTime = 0.1f, MostDelay = 3;

    /// <summary>How long a mouth waits for each sip.</summary>
    public float drinkDelay = 0.5f;

    /// <summary>Empty, it becomes full again as soon as nobody sees it.</summary>
    public bool autoRefill;
    public float refillDelay = 1.5f;

    /// <summary>Whatever runs in or out: one thing at a time.</summary>
    [Unsaved] protected readonly OneRun flow;

    protected Vessel() => flow = new(this);

    protected override void Started()
    {
        LiquidSetup();
        Things.Hear(this, wfo, gone: _ => RefillLater());
        SaveCare.Of(this).Refresh(_ => RefillAfterLoad());
    }

    public void FillAll() => FillAll(0.05f);

    public void FillAll(float speed) => FillAll(speed, Color.Clear);

    /// <summary>Fills it until <see cref="StopFilling"/>.</summary>
    public void FillAll(float speed, Color col) => flow.Start(YFill(speed, col));

    public void StopFilling() => flow.Stop();

    Steps YFill(float speed, Color col)
    {
        while (true)
        {
            Fill(speed, col);
            yield return StepTime;
        }
    }

    public void Tilt(float speed, bool pour, bool left)
    {
        flow.Stop();
        if (pour) flow.Start(YPourOut(speed));
    }

    public virtual void Untilt()
    {
        flow.Stop();
        if (wfo.Live()?.Sprites is { } look) look.LocalRotation = 0;
    }

    Steps YPourOut(float speed)
    {
        while (true)
        {
            Pour(speed);
            if (wfo.Live()?.Sprites is { } look) look.LocalRotation = Maths.Blend(endTilt, startTilt, Level);
            yield return StepTime;
        }
    }

    public override bool Pour(float speed)
    {
        if (IsEmpty) return false;
        var fits = Lower(speed);
        if (IsEmpty) RunDry();
        return fits;
    }

    protected virtual void RunDry() => RefillLater();

    void RefillLater()
    {
        if (autoRefill) CallLater(nameof(SetRefill), refillDelay);
    }

    /// <summary>Full again, unless somebody sees it; then it waits.</summary>
    public void SetRefill()
    {
        if (!autoRefill || !IsEmpty) return;
        if (wfo.Live() is { IsVisibleByCamera: true }) CallLater(nameof(SetRefill), refillDelay < MostDelay ? refillDelay : 1);
        else Refill();
    }

    void RefillAfterLoad()
    {
        if (autoRefill && IsEmpty) Refill();
    }

    void Refill()
    {
        scale = maxScale;
        ShowColor();
        ShowLevel();
    }

    protected override void OnOverHoverHold(object sender, WFHovering hover)
    {
        if (!canDrink || !Mouth.Is(hover) || wfo!.TimeHoverSocket <= drinkDelay) return;
        wfo.ResetHoverTime();
        if (!IsEmpty) Mouth.Chew(hover);
        Drink();
    }

    public override void Drink()
    {
        base.Drink();
        flow.Stop();
        Pour(drinkLevel > 0 ? drinkLevel : pourSpeed);
    }
}
