namespace Wrenfold.Harness;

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
