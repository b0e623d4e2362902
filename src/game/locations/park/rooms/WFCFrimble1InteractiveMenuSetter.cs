namespace Wrenfold.Custom;

/// <summary>A press hides the hearts and the buttons, for a quiet look around, or brings them back.</summary>
public sealed class WFCFrimble1InteractiveMenuSetter : WFInteractive
{
    public WFHeartsUI? heartMenu;
    public WFUserInterface? overlayCanvas;

    /// <summary>Whether it shows them.</summary>
    public bool value;
    readonly HiddenMenus others = new();
    bool hides;

    protected override void Started()
    {
        heartMenu = heartMenu.Live() ?? WFHeartsUI.Instance;
        overlayCanvas = overlayCanvas.Live() ?? WFUserInterface.instances.Find(static one => one.Name == "OverlayCanvas");
        // Whoever goes on into another room needs them there.
        _ = new InRoom(this, BringBack);
    }

    void BringBack(bool shows)
    {
        if (!shows && !value) SetMenu(true);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => SetMenu(value);

    public void SetMenu(bool value)
    {
        // What it took, it may have given back already. By now somebody else may hide them, for a ride.
        if (value && !this.value && !hides) return;
        hides = !value;
        if (heartMenu.Live() is { } hearts) hearts.Active = value;
        if (overlayCanvas.Live()?.Object.First<Canvas>() is { } canvas) canvas.Enabled = canvas.TakesTouches = value;
        if (value) others.Show();
        else others.Hide();
    }
}
