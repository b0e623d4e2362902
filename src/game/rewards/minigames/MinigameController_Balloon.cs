namespace Wrenfold.Core;

/// <summary>Balloons rise without end, and some of one kind bring hearts.</summary>
public sealed class MinigameController_Balloon : MinigameController
{
    public SceneObject? startScreen;
    [Unsaved] public bool isSpeedUp, isZoomOut;

    public override void StartGame()
    {
        if (startScreen.Live() is { } screen) ShowScreen(screen);
    }

    public override void AddReward(int amount, CurrencyType currency) => base.AddReward(amount * (isSpeedUp ? 5 : 1) * (isZoomOut ? 2 : 1), currency);
}
