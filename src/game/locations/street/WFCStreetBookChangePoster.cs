namespace Wrenfold.Custom.Street;

/// <summary>Whoever sits here with a magic book has its hero on the wall.</summary>
public sealed class WFCStreetBookChangePoster : WFBehaviour
{
    const int NoBook = 0, Elephant = 1, Witch = 2;
    static readonly NameWords magic = new(["magicbook"], ignoreCase: true);

    public RObject elphantPoster = new(), witchPoster = new();

    /// <summary>Where whoever sits here can have a book: before the chest or in a hand.</summary>
    WFSocket[] places = [];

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
        if (reader.Object.First<WFECharacterController>() is not { } character) return;
        places = [.. character.socketData.Slots];
        foreach (var place in places) place.OnReceivedObject += Open;
        if (places.SelectMany(static place => place.DraggablesList).FirstOrDefault(static thing => magic.FindIn(thing.Name)) is { } book) Open(this, book);
    }

    void Leave(object sender, WFDraggableObject reader)
    {
        if (places.Length == 0) return;
        Forget();
        ChangePoster(NoBook);
    }

    void Forget()
    {
        foreach (var place in places)
        {
            if (place.Live() is { } own) own.OnReceivedObject -= Open;
        }
        places = [];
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
