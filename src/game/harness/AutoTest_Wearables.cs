/*
 * Sets the pet clothing categories before the base class starts, and hands it the tester that fits
 * them.
 */
namespace Wrenfold.Harness;

/// <summary>What pets wear, by kinds.</summary>
public sealed class AutoTest_Wearables : AutoTestCategories
{
    public AutoTest_Wearables2? wearables;

    protected override AutoTestFitting Tester => wearables!;

    protected override void Started()
    {
        cats = ["OUTFITS", "FEET", "HATS", "COLLARS", "GLASSES", "HUMAN"];
        base.Started();
    }
}
