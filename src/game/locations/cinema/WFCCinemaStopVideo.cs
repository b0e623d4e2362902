namespace Wrenfold.Custom.Cinema;

/// <summary>On a door of the hall: the film waits from the press on, not only when the next room has come.</summary>
public sealed class WFCCinemaStopVideo : WFBehaviour
{
    protected override void Started() => Taps.Hear(this, Object.First<WFRoomNavigator>(), static () => WFCCinemaVideoScreenController.Instance.Live()?.PauseMedia());
}
