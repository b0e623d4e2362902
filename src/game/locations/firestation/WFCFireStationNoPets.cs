/*
 * At start, has the socket on its own object refuse whatever carries a pet controller.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>A place for people alone.</summary>
public sealed class WFCFireStationNoPets : WFBehaviour
{
    protected override void Started()
    {
        // Without a socket here, nothing is registered.
        if (Object.First<WFSocket>() is { } seat) SocketFilter.Refuse(this, seat, IgnorePet);
    }

    public static bool IgnorePet(WFDraggableObject thing) => thing.Object.Has<WFEPetController>();
}
