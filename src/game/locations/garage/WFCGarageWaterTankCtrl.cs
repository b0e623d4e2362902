namespace Wrenfold.Custom;

/// <summary>The water of a car wash. Its valve fills it up again.</summary>
public sealed class WFCGarageWaterTankCtrl : WFBehaviour
{
    const int Full = 2;
    const float TurnTime = 2;

    /// <summary>Its pictures, from empty to full.</summary>
    public SceneObject[] wLvls = [];
    public SceneObject? valve;
    public WFClickableObject? clickable;
    public WFCGarageCarWasher? washerController;

    /// <summary>The lamp that asks for water.</summary>
    public SceneObject? lamp;

    [Stored] int lvl = Full;

    protected override void Started() => Taps.Hear(this, clickable, Refill);

    void Refill()
    {
        if (lvl >= Full) return;
        if (valve.Live() is { } wheel) Tweens.RotateBy(wheel, new() { Z = 1, Time = TurnTime, Ease = Ease.Linear, Owner = this });
        Show(Full);
        washerController.Live()?.StopBlinking();
    }

    internal void Call(bool isLit) => lamp.Live()?.Active = isLit;

    public bool WaterLvl() => lvl != 0;

    public void LowerWaterLvl()
    {
        if (lvl >= 0) Show(lvl - 1);
    }

    void Show(int level)
    {
        lvl = level;
        for (var i = 0; i < wLvls.Length; i++) wLvls[i].Live()?.Active = i == level;
    }
}
