/*
 * Hooks the hand-out of a WFConstantSpawner, or failing that a WFClickSpawner, and opens each egg
 * that comes out; one without a WFEFoodItem gets only the "Open" message.
 */
namespace Wrenfold.Custom.FarmHouse;

/// <summary>The eggs of the spawner beside it come out opened.</summary>
public sealed class WFCSpawnEggGood : WFBehaviour
{
    const int Opened = 2;

    protected override void Started() => HandOut.Of(this, Object.First<WFConstantSpawner>() ?? (WFSpawnerBase?)Object.First<WFClickSpawner>())?.OnOut(Open);

    static void Open(WFDraggableObject egg)
    {
        egg.Object.First<ContentMachine>()?.Send("Open");
        if (egg.Object.First<WFEFoodItem>() is not { } food) return;
        food.currentState = Opened;
        food.UpdateSprite();
    }
}
