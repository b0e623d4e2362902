namespace Wrenfold.Analytics;

/// <summary>Tells how long somebody stayed in a room, once they leave it for another. The start room ends a stay, and is none.</summary>
public sealed class AnalyticsRoomSessionHandler : Behaviour
{
    const string StartRoom = "MainMenu";

    string? lastRoom;
    DateTime dateTime;

    protected override void Created()
    {
        if (!AnalyticsUtils.CheckIfAnalyticsShouldWork()) return;
        ApplicationEvents.Instance.Pause.Add(101, ApplicationPause);
        dateTime = Clock.Date();
        RoomChange.Hear(this, HandleOnRoomChanged);
    }

    protected override void Removed()
    {
        if (ApplicationEvents.Exists) ApplicationEvents.Instance.Pause.Remove(ApplicationPause);
    }

    void ApplicationPause(ref bool stopNextCallbacks) => lastRoom = null;

    void HandleOnRoomChanged(WFGeneralGameManager.RoomInformations info)
    {
        // The room that shows is told once more when the jingle of the start is over.
        if (info.RoomName == lastRoom) return;
        var spent = GetTimeSpentIntoTheRoom();
        if (lastRoom != null)
        {
            Log.Info($"timeSpent: {spent} in room: {lastRoom}");
            AnalyticEventPipe.MainPipe.InvokeCustomEvent("room_session_" + lastRoom.ToLowerInvariant(), new AnalyticEventPipe.AnalyticParameter("timespent", spent));
        }
        lastRoom = info.RoomName == StartRoom ? null : info.RoomName;
    }

    /// <summary>Minutes and seconds, to the nearest ten.</summary>
    string GetTimeSpentIntoTheRoom()
    {
        var seconds = Math.Abs((int)Math.Ceiling((Clock.Date() - dateTime).TotalSeconds));
        dateTime = Clock.Date();
        return FormatTimer((seconds + 5) / 10 * 10);
    }

    internal static string FormatTimer(int timer) => $"{timer / 60}_{timer % 60}";
}
