/*
 * Empties the cups already in the spawner's pool at the start, and later each one that comes back.
 */
namespace Wrenfold.Custom.Hotel;

/// <summary>Cups come empty from here, to be filled at the machine.</summary>
public sealed class WFCCoffeecupSpawner : WFBehaviour
{
    protected override void Started()
    {
        if (!Fill<WFConstantSpawner>(out var spawner)) return;
        HandOut.Of(this, spawner)!.OnBack(Empty);
        foreach (var cup in spawner.poolTransform.Live()?.Object.AllBelow<WFDraggableObject>(inactiveToo: true) ?? []) Empty(cup);
    }

    static void Empty(WFBehaviour cup)
    {
        // Reset takes the number of missing levels: with four sprites, 3 is empty.
        if (cup.Object.First<WFEFoodItem>() is { } drink) drink.Reset(drink.foodSprites.Count - 1);
    }
}
