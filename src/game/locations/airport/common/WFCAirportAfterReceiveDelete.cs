namespace Wrenfold.Custom.Airport;

/// <summary>Takes out of play what the socket beside it has received, wherever that is by then.</summary>
public class WFCAirportAfterReceiveDelete : WFResponse
{
    /// <summary>Seconds until it is gone; with -1 it stays.</summary>
    public float delay;

    /// <summary>What a save found in it has still to go.</summary>
    protected override void Started()
    {
        foreach (var held in GetObject<WFSocket>()?.DraggablesList ?? []) TakeAway(held);
    }

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable) => TakeAway(draggable);

    protected void TakeAway(WFDraggableObject draggable)
    {
        if (delay > -1) WFGameManager.Instance?.Run(Wait());

        Steps Wait()
        {
            yield return delay;
            draggable.Live()?.DestroyMe();
        }
    }
}
