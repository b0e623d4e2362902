namespace Wrenfold.Core;

/// <summary>Something on the screen that answers when the wheel has chosen.</summary>
public abstract class RouletteAnswer : Behaviour
{
    public RouletteManager? rouletteManager;

    protected override void Started() => rouletteManager!.OnReward += Won;

    protected override void Removed()
    {
        if (rouletteManager.Live() is { } wheel) wheel.OnReward -= Won;
    }

    protected abstract void Won(RouletteBasePocketType pocket);
}
