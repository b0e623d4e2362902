namespace Wrenfold.Core;

/// <summary>Tells the row of stars that new ones are on their way.</summary>
public sealed class RouletteDiamondsMarker : RouletteAnswer
{
    public AssetBoolValue? receivedDiamonds;
    public CurrencyType? diamonds;

    protected override void Won(RouletteBasePocketType pocket)
    {
        if (pocket.Reward.Live() is RouletteCurrencyReward { CurrencyType: { } won } && won == diamonds.Live()) receivedDiamonds!.Value = true;
    }
}
