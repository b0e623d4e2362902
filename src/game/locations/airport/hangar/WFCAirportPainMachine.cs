namespace Wrenfold.Custom.Airport;

/// <summary>The machine with three tabs. One of them is always open: cars at first, then colours or stickers.</summary>
public sealed class WFCAirportPainMachine : WFBehaviour
{
    /// <summary>Two frames, of which the second is the pressed button. The machine itself turns them.</summary>
    public WFEClickObjectAnimation? topButtonCar, topButtonPaint, topButtonSticker;

    /// <summary>The three screens.</summary>
    public RObject carChanger = new(), paintChanger = new(), stickerChanger = new();

    /// <summary>What two of them have to choose from.</summary>
    public RObject paintUnlockables = new(), stickerUnlockables = new();

    /// <summary>Colours and stickers both need the plane and the button that applies them.</summary>
    public SceneObject? onScreenPlane, psGreenBtn, onScreenStickers;

    readonly WorkLock open;

    public WFCAirportPainMachine() => open = new(this);

    protected override void Started()
    {
        Taps.Hear(this, Clickable(topButtonCar), ClickedCar);
        Taps.Hear(this, Clickable(topButtonPaint), ClickedPaint);
        Taps.Hear(this, Clickable(topButtonSticker), ClickedSticker);
        ClickedCar();
    }

    static WFClickableObject? Clickable(WFEClickObjectAnimation? button) => button.Live()?.Object.First<WFClickableObject>();

    void ClickedCar() => Open(topButtonCar);

    void ClickedPaint() => Open(topButtonPaint);

    void ClickedSticker() => Open(topButtonSticker);

    void Open(WFEClickObjectAnimation? pressed)
    {
        // A second press would leave the machine with nothing to show.
        open.Release();
        open.Take(Clickable(pressed)?.EventCollider);
        Turn(topButtonCar, carChanger);
        Turn(topButtonPaint, paintChanger, paintUnlockables);
        Turn(topButtonSticker, stickerChanger, stickerUnlockables);
        onScreenPlane!.Active = psGreenBtn!.Active = onScreenStickers!.Active = pressed != topButtonCar;

        void Turn(WFEClickObjectAnimation? button, params ReadOnlySpan<RObject> screens)
        {
            button!.index = button == pressed ? 1 : 0;
            button.LoadedStaticData();
            foreach (var screen in screens)
                if (screen.Target is { } shown) shown.Active = button == pressed;
        }
    }
}
