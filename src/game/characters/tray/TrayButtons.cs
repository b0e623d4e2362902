namespace Wrenfold.Extensions;

/// <summary>The row of faces and the tray close together: by the button of the row, and by a tap beside them.</summary>
[Requires(typeof(WFButtonListPopup))]
public sealed class TrayButtons : WFBehaviour
{
    /// <summary>Another row of the same button: while one is used, both stay.</summary>
    public WFButtonListPopup? partner;
    WFButtonListPopup? row;
    readonly Fade fade;
    bool isFaded;

    /// <summary>The other buttons in that corner. The faces cover them.</summary>
    readonly List<Transform> covered = [];

    public TrayButtons() => fade = new(this);

    protected override void Started()
    {
        row = Object.First<WFButtonListPopup>()!;
        if (row._button.Live() is { } button)
        {
            button.pointerClick += CloseTray;
            AtEnd(() => button.pointerClick -= CloseTray);
        }
        if (WFCameraManager.Instance is { } cameras)
        {
            cameras.onPointerDownUnderMenu += Fold;
            AtEnd(() => cameras.onPointerDownUnderMenu -= Fold);
        }
        // The bar of hearts slides out where the faces are.
        Touches.Hear(this, WFHeartsUI.Instance?.Object.FirstBelow<WFClickableObject>(), down: (_, _) =>
        {
            CloseTray();
            row.Hide();
        });
        foreach (var other in Scenes.All<WFButtonListPopup>(inactiveToo: true))
        {
            if (other._button == row._button) continue;
            if (other._button.Live()?.Transform.Parent is { } corner) covered.Add(corner);
            // They would cover each other.
            other.Object.Add<WFButtonListPopupCloser>()._toClose = row;
            Object.Add<WFButtonListPopupCloser>()._toClose = other;
        }
        if (MiniGameUIManager.instance.Live()?.Transform.Parent is { } games) covered.Add(games);
        if (partner.Live() is not { } second) return;
        row.onChildPressed += second.StayOpen;
        second.onChildPressed += row.StayOpen;
    }

    /// <summary>Whoever is carried to a place behind the faces is seen there.</summary>
    protected override void Frame()
    {
        const float pale = 0.15f, speed = 5;
        var carries = row!.IsVisible && WFCameraManager.Instance is { CarriesSomebody: true };
        if (carries == isFaded) return;
        isFaded = carries;
        fade.To(carries ? pale : 1, speed);
        foreach (var button in covered)
            if (button.Live() != null) button.LocalScale = carries ? Vector3.Zero : Vector3.One;
    }

    void CloseTray()
    {
        if (row!.IsVisible) BottomMenu.Instance?.HideMenu(false);
    }

    void Fold(Vector2 position) => row!.Hide();
}
