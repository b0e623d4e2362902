namespace Wrenfold.Custom.Bakery;

/// <summary>Keeps things whose names contain a word, in large or small letters, out of the socket beside it.</summary>
public sealed class WFCBakeryComponentAccepter : WFBehaviour
{
    public string namee = "";

    protected override void Created()
    {
        if (Fill<WFSocket>(out var sock)) SocketFilter.Refuse(this, sock, thing => thing.Name.Contains(namee, StringComparison.OrdinalIgnoreCase));
    }
}
