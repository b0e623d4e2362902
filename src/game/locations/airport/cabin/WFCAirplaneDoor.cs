namespace Wrenfold.Custom.Airport;

/// <summary>The door through which everybody comes aboard.</summary>
public sealed class WFCAirplaneDoor : CabinDoor
{
    private protected override bool InAir => WFCAirportControlRoomPlaneManager.Flies;

    /// <summary>It is heard until the door is shut.</summary>
    private protected override void BlowWind(bool blows)
    {
        if (blows) Wind.Set(true);
    }
}
