namespace Wrenfold.Custom.Bakery;

/// <summary>Lets the socket beside it take only things whose names contain one of some words, in large or small letters.</summary>
public sealed class WFCSocketAcceptByString : WFBehaviour
{
    public List<string> types = [];

    NameWords words;

    protected override void Created()
    {
        words = new([.. types], ignoreCase: true);
        if (Fill<WFSocket>(out var sock)) SocketFilter.Refuse(this, sock, thing => !Checker(thing.Name));
    }

    public bool Checker(string name) => words.FindIn(name);
}
