namespace Wrenfold.EngineAnalytics;

/// <summary>Counts how often a change of rooms brings a sponsor's toy into view, once however many there are.</summary>
public sealed class EngineAnalytics_Zibbet_Rooms_Event : Behaviour
{
    EngineAnalytics_Zibbet_Click_Event[] zibbetEvents = [];

    protected override void Started()
    {
        SaveCare.Of(this).Refresh(_ => zibbetEvents = [.. Object.AllBelow<EngineAnalytics_Zibbet_Click_Event>()]);
        RoomChange.Hear(this, HandleOnRoomChanged);
    }

    void HandleOnRoomChanged(WFGeneralGameManager.RoomInformations info)
    {
        if (WFGeneralGameManager.Instance?.IsStartRoom(info) != false) return;
        if (Array.Find(zibbetEvents, static toy => toy.IsSeen) is not { } seen) return;
        Log.Info($"{seen.zibbetType} IS VISIBLE");
        Device.Analytics.Count("lb_num_zibbit_impressions");
    }
}
