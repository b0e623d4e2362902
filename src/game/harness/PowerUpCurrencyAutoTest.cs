namespace Wrenfold.Harness;

/// <summary>Buttons that give a few more of each helper in the games.</summary>
public sealed class PowerUpCurrencyAutoTest : Behaviour
{
    const int Gift = 3;

    public void AddPowerup(CurrencyType currencyType) => currencyType.Amount += Gift;
}
