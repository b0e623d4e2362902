namespace Wrenfold.Custom;

/// <summary>Lets a socket take only pets of certain kinds.</summary>
public sealed class WFCMallPetFilter : WFBehaviour
{
    public WFSocket? socket;
    public List<WFEPetController.PetBodyType> bodies = [];

    SocketFilter? filter;

    protected override void Started()
    {
        if (socket.Live() is { } watched) filter = SocketFilter.Refuse(this, watched, IgnoreThis);
    }

    protected override void Removed() => filter?.Withdraw();

    bool IgnoreThis(WFDraggableObject draggable) => draggable.Object.First<WFEPetController>() is not { } pet || !bodies.Contains(pet.bodyType);
}
