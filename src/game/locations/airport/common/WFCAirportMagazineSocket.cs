/*
 * Sets one filter at the start, which refuses a thing with neither word in its name; without a
 * socket nothing happens.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>A shelf for magazines and books alone.</summary>
public sealed class WFCAirportMagazineSocket : WFResponse
{
    static readonly NameWords words = new(["magazine", "book"]);

    protected override void Started()
    {
        if (GetObject<WFSocket>() is { } socket) SocketFilter.Refuse(this, socket, static thing => !words.FindIn(thing.Name));
    }
}
