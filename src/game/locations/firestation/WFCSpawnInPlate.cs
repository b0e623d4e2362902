namespace Wrenfold.Custom.FireStation;

/// <summary>A plate that never stays empty: as long as it is out, the next meal comes onto it.</summary>
public sealed class WFCSpawnInPlate : WFBehaviour
{
    const float Arrival = 0.5f;

    public RComponent Plate = new();

    /// <summary>The plate has been handed out and is not back.</summary>
    public bool isSpawned;

    /// <summary>Where the next meal waits, and where the plate does.</summary>
    public WFConstantSpawner? spawnerFood, spawnerPlate;

    protected override void Started() => RefWait.When(this, Join, Plate);

    void Join()
    {
        if (Plate.GetTarget<WFEPlate>() is not { } plate || plate.Object.FirstAbove<WFDraggableObject>() is not { } thing) return;
        HandOut.Of(this, spawnerPlate)?.OnOut(_ => Serve(plate)).OnBack(_ => isSpawned = false);
        // What has been eaten up is back, and makes room for the next meal.
        HandOut.Of(this, spawnerFood)?.OnOut(_ => Serve(plate)).OnBack(_ => Serve(plate));
        Sockets.Hear(this, plate.Object.First<WFSocket>(), leave: (_, food) => Run(Follow(food, plate)));
        if (thing.Transform.Parent == spawnerPlate.Live()?.spawnTargets[0]) Serve(plate);
    }

    /// <summary>Not as long as a finger may still put it back.</summary>
    Steps Follow(WFDraggableObject food, WFEPlate plate)
    {
        do yield return Arrival;
        while (food.Live() is { IsMoving: true });
        Serve(plate);
    }

    void Serve(WFEPlate plate)
    {
        isSpawned = plate.Live() is { Object.IsShown: true };
        if (!isSpawned || plate.Object.First<WFSocket>() is not { Count: 0 } place || spawnerFood.Live() is not { } meals) return;
        if (meals.spawnTargets[0].Object.First<WFSocket>() is not { FirstChild: { } food } next || !next.Remove(food)) return;
        if (place.Receive(food)) Run(Settle(food));
        else next.Receive(food);
    }

    /// <summary>It may have come while it was still growing.</summary>
    static Steps Settle(WFDraggableObject food)
    {
        yield return Arrival;
        if (food.Live() is { IsMoving: false }) food.Scale = Vector2.One;
    }
}
