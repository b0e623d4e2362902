/*
 * Follows one shared toy, counts each release of the pointer on it, and tells through IsSeen
 * whether its display is in view, which EngineAnalytics_Zibbet_Rooms_Event asks when rooms change.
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

    public bool IsSeen => zibbetRenderer.Live() is { IsSeen: true };

    protected override void Started() => SaveCare.Of(this).Refresh(_ => HandleOnAfterLoad());

    protected override void Removed() => Leave();

    void HandleOnAfterLoad()
    {
        // Leaving first keeps the handler from being added twice to the same toy when this runs
        // again, which would count one release as two.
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
        // The kind of toy goes only to the log; the counter is one for all kinds.
        Device.Analytics.Count("lb_num_zibbit_interactions");
    }
}
