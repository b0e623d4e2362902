namespace Wrenfold.Custom.Bakery;

/// <summary>Takes logs only, and each of them lies on its pile again at once.</summary>
public sealed class WFCPizzaLogDestroyer : WFResponse
{
    /// <summary>Shows what the pile has left.</summary>
    public WFESpawnerContentDisplay? spawner;

    protected override void Created()
    {
        base.Created();
        if (GetObject<WFSocket>() is { } socket) SocketFilter.Refuse(this, socket, static thing => !thing.Name.Contains("log", StringComparison.OrdinalIgnoreCase));
    }

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        base.OnReceivedObject(sender, draggable);
        var pile = spawner.Live();
        var delay = pile?.delay ?? 0;
        if (pile != null) pile.delay = 0;
        draggable.DestroyMe();
        if (pile != null) pile.delay = delay;
    }
}
