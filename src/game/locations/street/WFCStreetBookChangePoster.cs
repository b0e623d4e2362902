namespace Wrenfold.Custom.Street;

/// <summary>Whoever sits here with a magic book has its hero on the wall.</summary>
public sealed class WFCStreetBookChangePoster : WFBehaviour
{
    const int NoBook = 0, Elephant = 1, Witch = 2;
    static readonly NameWords magic = new(["magicbook"], ignoreCase: true);

    public RObject elphantPoster = new(), witchPoster = new();

    WFSocket? accSocket;
    bool isCharacter;

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        Sockets.Hear(this, socket, Seat, Leave);
        AtEnd(Forget);
        RefWait.When(this, () =>
        {
            // Somebody may have sat here all night, or be in another place by now.
            if (socket.Live()?.FirstChild is { } reader) Seat(socket, reader);
            else ChangePoster(NoBook);
        }, elphantPoster, witchPoster);
    }

    void Seat(object sender, WFDraggableObject reader)
    {
        Forget();
        if (reader.Object.First<WFECharacterController>()?.socketData.accesory.Live() is not { } accessory) return;
        (accSocket, isCharacter) = (accessory, true);
        accSocket.OnReceivedObject += Open;
        foreach (var thing in accSocket.DraggablesList)
        {
            if (!magic.FindIn(thing.Name)) continue;
            Open(accSocket, thing);
            break;
        }
    }

    void Leave(object sender, WFDraggableObject reader)
    {
        if (!isCharacter) return;
        Forget();
        ChangePoster(NoBook);
    }

    void Forget()
    {
        if (accSocket.Live() is { } accessory) accessory.OnReceivedObject -= Open;
        (accSocket, isCharacter) = (null, false);
    }

    void Open(object sender, WFDraggableObject book)
    {
        if (magic.FindIn(book.Name) && book.Object.First<WFEDataHolder>() is { } data) ChangePoster(data.ints);
    }

    void ChangePoster(int bookIndex)
    {
        if (bookIndex is < NoBook or > Witch) return;
        if (elphantPoster.Target is { } elephant) elephant.Active = bookIndex == Elephant;
        if (witchPoster.Target is { } witch) witch.Active = bookIndex == Witch;
    }
}
