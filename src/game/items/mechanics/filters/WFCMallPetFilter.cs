/*
 * Gives the socket a test that refuses a draggable without a pet controller or with an unlisted
 * body type; an empty list refuses all.
 */
namespace Wrenfold.Custom;

/// <summary>Lets a socket take only pets of certain kinds.</summary>
public sealed class WFCMallPetFilter : WFBehaviour
{
    public WFSocket? socket;
    public List<WFEPetController.PetBodyType> bodies = [];

    protected override void Started()
    {
        if (socket.Live() is { } watched) SocketFilter.Refuse(this, watched, IgnoreThis);
    }

    bool IgnoreThis(WFDraggableObject draggable) => draggable.Object.First<WFEPetController>() is not { } pet || !bodies.Contains(pet.bodyType);
}
