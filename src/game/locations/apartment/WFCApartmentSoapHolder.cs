/*
 * Checks by name what is put into its own socket, before the socket receives it, and discards what
 * is not soap.
 */
namespace Wrenfold.Custom.Apartment;

/// <summary>Keeps soap, and nothing else.</summary>
public sealed class WFCApartmentSoapHolder : WFBehaviour
{
    const string Soap = "Soap";

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        Sockets.Hear(this, socket, before: Test);

        void Test(object sender, WFDraggableObject thing)
        {
            // Case counts: "PinkSoap" stays, "soap" is discarded.
            if (thing.Name.Contains(Soap, StringComparison.Ordinal)) return;
            WFCDebugLogDisplayer.OwnPrinter(thing.Name);
            socket.Discard(thing);
        }
    }
}
