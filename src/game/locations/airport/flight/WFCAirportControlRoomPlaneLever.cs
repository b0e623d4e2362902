namespace Wrenfold.Custom.Airport;

/// <summary>Sends the plane up or brings it down, whichever comes next, without waiting for others.</summary>
public sealed class WFCAirportControlRoomPlaneLever : WFInteractive
{
    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (WFCAirportControlRoomPlaneManager.Instance.Live() is { IsReady: true } tower) tower.TurnAround();
    }
}
