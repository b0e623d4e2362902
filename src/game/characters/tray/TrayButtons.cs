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
        if (partner.Live() is not { } other) return;
        row.onChildPressed += other.StayOpen;
        other.onChildPressed += row.StayOpen;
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
