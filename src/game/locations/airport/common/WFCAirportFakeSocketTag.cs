namespace Wrenfold.Custom.Airport;

/// <summary>Lets the socket beside it take only things with certain words in their names; without words it takes all.</summary>
public sealed class WFCAirportFakeSocketTag : WFBehaviour
{
    public string[] names = [];
    public string Tooltip = "Make sure to only use lower case names in the 'names' array!";

    protected override void Started()
    {
        if (names.Length == 0 || !Fill<WFSocket>(out var socket)) return;
        var words = new NameWords(names);
        SocketFilter.Refuse(this, socket, thing => !words.FindIn(thing.Name.ToLowerInvariant()));
    }
}
