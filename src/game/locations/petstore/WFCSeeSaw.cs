/*
 * Hands both seats to a SeesawBoard and then listens to each live seat. A thing put on or taken
 * off makes the board balance anew, and one put on also plays soundOnReceive. The board must exist
 * before the seats are heard, since both handlers use it unchecked.
 */
namespace Wrenfold.Custom.Petstore;

/// <summary>A seesaw with one seat at each end.</summary>
public sealed class WFCSeeSaw : WFBehaviour
{
    [Record]
    public sealed class CharAndPetSocket
    {
        public WFSocket? charSock;
    }

    public bool acceptChars = true, acceptPets = true;
    public CharAndPetSocket leftSide = new(), rightSide = new();
    public SoundClip? soundOnReceive, soundOnSwing;

    SeesawBoard? board;

    protected override void Started()
    {
        board = new(this, soundOnSwing, [leftSide.charSock], [rightSide.charSock]);
        foreach (var seat in (WFSocket?[])[leftSide.charSock, rightSide.charSock])
        {
            if (seat.Live() is not { } place) continue;
            // Set per seat, and the seat is still listened to afterwards.
            if (!acceptChars) place.maxAcceptedItems = 0;
            Sockets.Hear(this, place, CharHandleReceived, CharHandleRemoved);
        }
    }

    void CharHandleReceived(object sender, WFDraggableObject draggable)
    {
        board!.Balance();
        board.Play(soundOnReceive);
    }

    void CharHandleRemoved(object sender, WFDraggableObject draggable) => board!.Balance();
}
