namespace Wrenfold.Custom.Bakery;

/// <summary>A cake that comes back into the spawner beside it shows no pictures of decorations any more, and waits there for its slices.</summary>
public sealed class WFCBakeryResetCakeBackInSpwner : WFBehaviour
{
    protected override void Started()
    {
        if (Object.First<WFClickSpawner>() is not { } spawner) return;
        spawner.Choice = static (waiting, _) => CakeSlices.NextWhole(waiting);
        HandOut.Of(this, spawner)!.OnBack(Clear);
    }

    static void Clear(WFBehaviour target)
    {
        if (target.Object.First<WFDraggableObject>() is not { } cake) return;
        foreach (var place in CakePlaces.Find(cake.Object).All)
            foreach (var picture in place.Object.AllBelow<SpriteDisplay>(inactiveToo: true)) picture.Sprite = null;
        cake.Physics.UpdateDragCollider(true, true);
    }
}
