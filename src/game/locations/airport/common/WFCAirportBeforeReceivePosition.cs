namespace Wrenfold.Custom.Airport;

/// <summary>Things come into the socket beside it from one side, wherever they were let go.</summary>
public sealed class WFCAirportBeforeReceivePosition : WFResponse
{
    /// <summary>Where they start from, seen from the socket.</summary>
    public Vector2 position;

    protected override void OnBeforeReceivedObject(object sender, WFDraggableObject draggable) => draggable.WorldPosition = GetObject<WFSocket>()!.WorldPosition + position;
}
