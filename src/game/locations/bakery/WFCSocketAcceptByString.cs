namespace Wrenfold.Custom.Bakery;

/// <summary>Lets the socket beside it take only things whose names contain one of some words, in large or small letters.</summary>
public sealed class WFCSocketAcceptByString : WFBehaviour
{
    public List<string> types = [];

    protected override void Created()
    {
        if (Fill<WFSocket>(out var sock)) SocketFilter.Refuse(this, sock, thing => !Checker(thing.Name));
    }

    public bool Checker(string name) => new NameWords([.. types], ignoreCase: true).FindIn(name);
}
