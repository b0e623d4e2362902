/*
 * Shows a currency's amount on a label, at the start and after each AddDiamonds.
 */
namespace Wrenfold.Harness;

/// <summary>Glimmers for the lanterns.</summary>
public sealed class RewardPassAutoTest : Behaviour
{
    public LabelElement? diamondCounter;
    public CurrencyType? diamondTotal;

    protected override void Started() => UpdateCounter();

    public void UpdateCounter()
    {
        Log.Info("Currency test: " + diamondTotal!.GUID);
        diamondCounter!.Text = $"{diamondTotal.Amount}";
    }

    /// <summary>
    /// Adds to the total rather than replacing it: 5 with newAmount 3 gives 8.
    /// </summary>
    public void AddDiamonds(int newAmount)
    {
        Log.Info($"Currency test: {diamondTotal!.Amount}");
        diamondTotal.Amount += newAmount;
        UpdateCounter();
    }
}
