namespace Wrenfold.Custom;

/// <summary>Fruit comes back without the chocolate that it wore.</summary>
public sealed class WFCStoresFountainFruitsReset : WFBehaviour
{
    public List<Sprite> origFruit = [];

    protected override void Started() => HandOut.Of(this, Object.First<WFConstantSpawner>())?.OnOut(thing =>
    {
        if (thing.Object.First<WFEFoodItem>() is { } fruit) WFCStoresForkForChocolateFruit.Dress(fruit, origFruit);
    });
}
