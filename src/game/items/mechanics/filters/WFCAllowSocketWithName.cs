namespace Wrenfold.Custom;

/// <summary>Lets the socket of a spawner take back only its own kind, which can be taken out again almost at once.</summary>
public sealed class WFCAllowSocketWithName : WFBehaviour
{
    const float Soon = 0.05f, Settled = 0.15f;

    /// <summary>What their names contain.</summary>
    public string allowDraggableWithName = "";
    WFSocket? socket;
    WFESpawnerContentDisplay? contentDisplay;
    float contentOldDelay;

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        SocketFilter.Refuse(this, socket, thing => !thing.Name.Contains(allowDraggableWithName));
        Sockets.Hear(this, socket, before: CountSoon);
        contentDisplay = Object.FirstAbove<WFESpawnerContentDisplay>();
        contentOldDelay = contentDisplay.Live()?.delay ?? 0;
    }

    void CountSoon(object sender, WFDraggableObject thing)
    {
        if (contentDisplay.Live() is not { } display) return;
        display.delay = Soon;
        CancelCalls(nameof(ResetDelay));
        CallLater(nameof(ResetDelay), Settled);
    }

    void ResetDelay()
    {
        if (contentDisplay.Live() is { } display) display.delay = contentOldDelay;
    }
}
