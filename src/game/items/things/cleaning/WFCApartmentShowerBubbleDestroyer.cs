namespace Wrenfold.Custom.Airport;

/// <summary>Rinses the foam off whoever steps under a shower that runs.</summary>
public sealed class WFCApartmentShowerBubbleDestroyer : WFBehaviour
{
    /// <summary>What carries the machine of the shower. Its switch "isRunning" tells of the water.</summary>
    public RObject? RShowerStateMachine;

    WFSocket? socket;

    bool IsRunning => RShowerStateMachine?.Target?.First<ContentMachine>()?.Find<SwitchVariable>("isRunning") is { Value: true };

    protected override void Started()
    {
        if (Fill(out socket)) Sockets.Hear(this, socket, SocketReceive);
    }

    void SocketReceive(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFECharacterController>() is { hasShampooPS: true } person && IsRunning) person.removeShampooPS();
    }
}
