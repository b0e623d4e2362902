/*
 * Writes the currency's amount into the text at the start and again at each change. The handler
 * ignores what it is told and reads the amount from heartCurrency itself.
 */
namespace Wrenfold.Core;

/// <summary>How many hearts there are.</summary>
public sealed class MinigameHeartCounter : Behaviour
{
    public CurrencyType? heartCurrency;
    public WorldText? text;

    protected override void Started()
    {
        UpdateBar();
        heartCurrency!.OnAmountChanged += HeartCurrency_OnAmountChanged;
        AtEnd(() => heartCurrency!.OnAmountChanged -= HeartCurrency_OnAmountChanged);
    }

    public void UpdateBar() => text!.Text = $"{heartCurrency!.Amount}";

    public void HeartCurrency_OnAmountChanged(CurrencyType currency, int amount) => UpdateBar();
}
