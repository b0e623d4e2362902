namespace Wrenfold.Custom.Street;

/// <summary>Fills what stands empty in the socket beside it: plates with one dish, bowls with another one.</summary>
public sealed class WFCStreetBowlSocketRespawner : WFBehaviour
{
    /// <summary>Seconds from one look at the dishes to the next.</summary>
    const float LookInterval = 30;

    public WFClickSpawner? bowlFoodSpawner, plateFoodSpawner;

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var dishes)) return;
        Sockets.Hear(this, dishes, SocketReceive);
        Run(CheckSometimes(dishes));
    }

    void SocketReceive(object sender, WFDraggableObject dish)
    {
        var spawner = dish.Name.Contains("plate", StringComparison.OrdinalIgnoreCase) ? plateFoodSpawner
            : dish.Name.Contains("bowl", StringComparison.OrdinalIgnoreCase) ? bowlFoodSpawner : null;
        if (spawner.Live() is not { } kitchen || dish.Object.FirstBelow<WFSocket>() is not { Count: 0 } place) return;
        if (kitchen.GenerateNewItem()) place.Receive(kitchen.SpawnedDraggable!);
    }

    Steps CheckSometimes(WFSocket dishes)
    {
        while (true)
        {
            yield return LookInterval;
            foreach (var dish in dishes.DraggablesList.ToArray()) SocketReceive(dishes, dish);
        }
    }
}
