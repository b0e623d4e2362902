namespace Wrenfold.Custom.Airport;

/// <summary>The door through which everybody comes aboard.</summary>
public sealed class WFCAirplaneDoor : CabinDoor
{
    private protected override bool InAir => WFCAirportControlRoomPlaneManager.Flies;

    private protected override void BlowWind(bool blows) => Wind.Set(blows);
}
