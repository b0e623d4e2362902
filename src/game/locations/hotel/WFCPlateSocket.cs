/*
 * The socket refuses a thing unless FirstBelow finds a WFEPlate in it; without a socket nothing is
 * filtered.
 */
namespace Wrenfold.Custom.Hotel;

/// <summary>A place for plates.</summary>
public sealed class WFCPlateSocket : WFBehaviour
{
    protected override void Started()
    {
        if (Fill<WFSocket>(out var socket)) SocketFilter.Refuse(this, socket, IgnoreDraggable);
    }

    static bool IgnoreDraggable(WFDraggableObject thing) => thing.Object.FirstBelow<WFEPlate>() == null;
}
