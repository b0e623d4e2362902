namespace Wrenfold.Custom;

/// <summary>A heart that a thing of a place gives away, such as the one that a fish brings up. Whoever shows it enables it.</summary>
public sealed class WFCHeart : CollectibleHeart
{
    protected override bool FliesToBar => true;

    public override void EnableMe()
    {
        Object.NeverSaved = true;
        base.EnableMe();
    }

    protected override void Gone() => Object.Remove();
}
