namespace Wrenfold.Custom.Airport;

/// <summary>Lets things of one name into the socket beside it however large they are; others have to fit.</summary>
public sealed class WFCAirportOnBeforeReceiveByName : WFBehaviour
{
    /// <summary>A part of the name, in the same letters.</summary>
    public string nameToReceive = "";

    protected override void Started()
    {
        if (Fill<WFSocket>(out var socket)) SocketFilter.TakeAnySize(this, socket, thing => thing.Name.Contains(nameToReceive));
    }
}
