namespace Wrenfold.Core;

/// <summary>A tool that goes back into its slot whenever it is let go.</summary>
public sealed class PowerupDraggablePlacer : WFInteractive
{
    public WFSocket? targetSocket;

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        var tool = GetObject<WFDraggableObject>()!;
        targetSocket.Live()?.Receive(tool);
        // As large as it came there: a bar enlarges what lies in it.
        tool.Scale = Vector2.One;
    }
}
