namespace Wrenfold.Custom.FireStation;

/// <summary>The lamps of a street. Each mission finds them whole.</summary>
public sealed class WFCMissionLamps : WFBehaviour
{
    [Unsaved] public List<WFCFireStationStreetLights> lamps = [];

    protected override void Started() => lamps = Object.AllBelow<WFCFireStationStreetLights>();

    public void SetLamps()
    {
        foreach (var lamp in lamps)
            if (lamp.Live() != null) lamp.WorkingAgain();
    }
}
