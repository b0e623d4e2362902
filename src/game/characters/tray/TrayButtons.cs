namespace Wrenfold.Extensions;

/// <summary>The row of faces and the tray close together: by the button of the row, and by a tap beside them.</summary>
[Requires(typeof(WFButtonListPopup))]
public sealed class TrayButtons : Behaviour
{
    /// <summary>Another row of the same button: while one is used, both stay.</summary>
    public WFButtonListPopup? partner;
    WFButtonListPopup? row;

    protected override void Started()
    {
        row = Object.First<WFButtonListPopup>()!;
        if (row._button.Live() is { } button) button.pointerClick += CloseTray;
        if (WFCameraManager.Instance is { } cameras) cameras.onPointerDownUnderMenu += Fold;
        foreach (var other in Scenes.All<WFButtonListPopup>(inactiveToo: true))
        {
            if (other._button == row._button) continue;
            // They would cover each other.
            other.onShow += row.Hide;
            row.onShow += other.Hide;
        }
        if (partner.Live() is not { } second) return;
        row.onChildPressed += second.StayOpen;
        second.onChildPressed += row.StayOpen;
    }

    protected override void Removed()
    {
        if (row.Live()?._button.Live() is { } button) button.pointerClick -= CloseTray;
        if (WFCameraManager.Instance is { } cameras) cameras.onPointerDownUnderMenu -= Fold;
    }

    void CloseTray()
    {
        if (row!.IsVisible) BottomMenu.Instance?.HideMenu(false);
    }

    void Fold(Vector2 position) => row!.Hide();
}
