namespace Wrenfold.Extensions;

/// <summary>A balloon on a string. Nobody loses it: let go in the air, it is back at its string.</summary>
public sealed class WFEBalloon : WFInteractive
{
    public WFSocket? whichSocket;

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (Object.FirstAbove<WFSocket>() == null && GetObject<WFDraggableObject>() is { } balloon) whichSocket.Live()?.Receive(balloon);
    }
}
