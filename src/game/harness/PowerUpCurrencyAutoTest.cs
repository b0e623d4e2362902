namespace Wrenfold.Harness;

public sealed class PowerUpCurrencyAutoTest : Behaviour
{
    const int Gift = 3;

    public void AddPowerup(CurrencyType currencyType) => currencyType.Amount += Gift;
}
