/*
 * Seats one guest, a person or a pet, at each end of a board and lets the board find its balance
 * whenever somebody comes or goes. Started builds the board from all four sockets and only then
 * calls setupSockets, whose handlers use that board.
 */
namespace Wrenfold.Custom.Petstore;

/// <summary>A seesaw for people and pets. At each end there is room for one of them.</summary>
public class WFCPetstoreDoubleSeesaw : WFBehaviour
{
    [Record]
    public sealed class CharAndPetSocket
    {
        public WFSocket? petSock, charSock;
    }

    /// <summary>Who may ride.</summary>
    public bool acceptChars = true, acceptPets = true;
    public CharAndPetSocket leftSide = new(), rightSide = new();
    public SoundClip? soundOnReceive, soundOnSwing;

    SeesawBoard? board;

    protected override void Started()
    {
        board = new(this, soundOnSwing, [leftSide.charSock, leftSide.petSock], [rightSide.charSock, rightSide.petSock]);
        setupSockets();
    }

    protected virtual void setupSockets()
    {
        foreach (var side in (CharAndPetSocket[])[leftSide, rightSide])
        {
            // A derived class can override either received handler to turn guests away before the
            // board is balanced.
            Join(side.petSock, acceptPets, PetHandleReceived);
            Join(side.charSock, acceptChars, CharHandleReceived);
            // Each socket of an end locks the other while it is taken, so both calls are needed to
            // keep it to one guest.
            LockWhileTaken.Of(this, side.charSock, side.petSock);
            LockWhileTaken.Of(this, side.petSock, side.charSock);
            // They could sit like people, and everybody would be welcome.
            if (side.charSock.Live() is { } seat) SocketFilter.Refuse(this, seat, static guest => guest.Object.Has<WFEPetController>());
        }
    }

    void Join(WFSocket? socket, bool accepts, DelegateDraggable received)
    {
        if (socket.Live() is not { } place) return;
        if (!accepts)
        {
            // A kind that may not ride gets a socket with no room, and nothing is heard from it.
            place.maxAcceptedItems = 0;
            return;
        }
        Sockets.Hear(this, place, received, HandleRemoved);
    }

    protected virtual void PetHandleReceived(object sender, WFDraggableObject draggable) => Welcome();

    protected virtual void CharHandleReceived(object sender, WFDraggableObject draggable) => Welcome();

    void Welcome()
    {
        board!.Balance();
        board.Play(soundOnReceive);
    }

    void HandleRemoved(object sender, WFDraggableObject draggable) => board!.Balance();
}
