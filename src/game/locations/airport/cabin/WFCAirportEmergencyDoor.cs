namespace Wrenfold.Custom.Airport;

/// <summary>The emergency door, whose wind rises and dies down.</summary>
public sealed class WFCAirportEmergencyDoor : CabinDoor
{
    /// <summary>Without a lever it is never in the air.</summary>
    public RComponent rSpeedLever = new();

    private protected override bool InAir => rSpeedLever.GetTarget<WFCAirportSpeedLever>() is { inAir: true };

    private protected override void BlowWind(bool blows) => Wind.FadeTo(blows, time);
}
