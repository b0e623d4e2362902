/*
 * Has the socket beside it refuse a thing unless "glasses" is in its name, in capitals or small
 * letters.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>A nose for glasses alone.</summary>
public sealed class WFCAirportGlassesSocket : WFResponse
{
    static readonly NameWords words = new(["glasses"], ignoreCase: true);

    protected override void Started()
    {
        if (GetObject<WFSocket>() is { } socket) SocketFilter.Refuse(this, socket, static thing => !words.FindIn(thing.Name));
    }
}
