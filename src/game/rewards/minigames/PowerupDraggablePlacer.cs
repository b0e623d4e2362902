namespace Wrenfold.Core;

/// <summary>A tool that goes back into its slot whenever it is let go.</summary>
public sealed class PowerupDraggablePlacer : WFInteractive
{
    public WFSocket? targetSocket;

    protected override void OnPointerUp(object sender, Vector2 position) => targetSocket.Live()?.Receive(GetObject<WFDraggableObject>()!);
}
