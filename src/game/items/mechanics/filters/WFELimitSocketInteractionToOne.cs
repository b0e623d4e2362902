namespace Wrenfold.Extensions;

/// <summary>Keeps a socket from answering to two things that are held over it at once.</summary>
public sealed class WFELimitSocketInteractionToOne : Behaviour
{
    [Stored] bool limiting;
    WFSocket? socket;

    protected override void Started()
    {
        socket = Object.First<WFSocket>();
        if (socket.Live() is { } slot)
        {
            slot.draggableIgnoreInterogations += IsOverfull;
            AtEnd(() => slot.draggableIgnoreInterogations -= IsOverfull);
        }
    }

    bool IsOverfull(WFDraggableObject draggable, Vector2 position) => limiting = socket!.GetSensedObjects().Count > 1;
}
