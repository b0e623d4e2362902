/*
 * Sets the clothing categories before the base class starts, and hands it the tester that fits
 * them on people.
 */
namespace Wrenfold.Harness;

/// <summary>What people wear, by kinds.</summary>
public sealed class AutoTest_Equipment : AutoTestCategories
{
    public AutoTest_Equipment2? equipment;

    protected override AutoTestFitting Tester => equipment!;

    protected override void Started()
    {
        cats = ["OUTFITS", "OUTFITS2", "SHOES", "GLOVES", "WIGS", "HATS", "MASKS", "GLASSES", "NECKS"];
        base.Started();
    }

    /// <summary>
    /// Only the title differs; cats keeps the key that the tester matches on.
    /// </summary>
    public override string GetTitle(int index) => cats[index] == "OUTFITS2" ? "BABY OUTFITS" : cats[index];
}
