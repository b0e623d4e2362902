/*
 * Counts two things about sponsor toys: releases of the pointer, and changes of room that bring
 * one into view. Each click component looks up its toy again on every refresh and answers IsSeen
 * from the toy's display. The rooms component collects the click components below it and asks them
 * after a room change.
 */
namespace Wrenfold.EngineAnalytics;

public enum Zibbets { ZibbetStanding, ZibbetSitting, ZibbetForward, ZibbetBackward }

/// <summary>Counts how often a sponsor's toy is let go. The toy may have come from another game.</summary>
public sealed class EngineAnalytics_Zibbet_Click_Event : Behaviour
{
    public RShareItem zibbetReference = new();
    public Zibbets zibbetType;

    WFDraggableObject? draggable;
    Display? zibbetRenderer;

    /// <summary>
    /// False as long as no display has been found.
    /// </summary>
    public bool IsSeen => zibbetRenderer.Live() is { IsSeen: true };

    protected override void Started() => SaveCare.Of(this).Refresh(_ => HandleOnAfterLoad());

    protected override void Removed() => Leave();

    void HandleOnAfterLoad()
    {
        // The old toy must be let go before the fields are replaced, since Leave finds it only
        // through draggable.
        Leave();
        if (zibbetReference.Target is { } toy)
        {
            draggable = toy.Object.First<WFDraggableObject>();
            zibbetRenderer = toy.Object.FirstBelow<Display>();
        }
        if (draggable.Live() is { } held) held.OnPointerUp += HandleOnPointerUp;
    }

    void Leave()
    {
        if (draggable.Live() is { } held) held.OnPointerUp -= HandleOnPointerUp;
    }

    void HandleOnPointerUp(object sender, Vector2 position)
    {
        Log.Info($"zibbet_interaction, {zibbetType}");
        Device.Analytics.Send("lb_num_zibbit_interactions");
    }
}

/// <summary>Counts how often a change of rooms brings a sponsor's toy into view, once however many there are.</summary>
public sealed class EngineAnalytics_Zibbet_Rooms_Event : Behaviour
{
    EngineAnalytics_Zibbet_Click_Event[] zibbetEvents = [];

    protected override void Started()
    {
        SaveCare.Of(this).Refresh(_ => zibbetEvents = [.. Object.AllBelow<EngineAnalytics_Zibbet_Click_Event>()]);
        if (WFCameraManager.Instance is { } cameras) cameras.onRoomChanged += HandleOnRoomChanged;
    }

    protected override void Removed()
    {
        if (WFCameraManager.Instance is { } cameras) cameras.onRoomChanged -= HandleOnRoomChanged;
    }

    void HandleOnRoomChanged(WFGeneralGameManager.RoomInformations info)
    {
        // A missing manager gives null, which also differs from false, so nothing is counted then
        // or in the start room.
        if (WFGeneralGameManager.Instance?.IsStartRoom(info) != false) return;
        // Find stops at the first toy in view: three visible toys still make one event, and the
        // log names only that first one.
        if (Array.Find(zibbetEvents, static toy => toy.IsSeen) is not { } seen) return;
        Log.Info($"{seen.zibbetType} IS VISIBLE");
        Device.Analytics.Send("lb_num_zibbit_impressions");
    }
}
