namespace Wrenfold.Custom.FireStation;

/// <summary>The microwave of the station kitchen.</summary>
public sealed class WFCFireStationMicrowave : Microwave
{
    public WFClickableObject? onOffButton;

    private protected override WFClickableObject? StartButton => onOffButton.Live();
}
