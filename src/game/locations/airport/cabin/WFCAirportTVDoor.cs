namespace Wrenfold.Custom.Airport;

/// <summary>The hatch of a screen. It slides aside, and the screen comes down and plays; a tap on that sends it up again.</summary>
public sealed class WFCAirportTVDoor : WFInteractive
{
    const float Time = 0.5f;

    /// <summary>Places of its parent: shut, and open.</summary>
    public float doorRightPos, doorLeftPos = 0.635f;

    /// <summary>Heights of the screen in its parent.</summary>
    public float tvTopPos = 0.535f, tvBotPos = -0.338f;
    public Transform? TV;
    public WFCAirportTV? anim;
    public bool isOn;

    TwoPlaces? panel, screen;
    StateGate? gate;

    protected override void Started()
    {
        // Open it is in nobody's way.
        gate = new StateGate(this, isOn).WhenShut(Object.First<Collider>());
        var (x, y) = (TV.Live()?.LocalPosition.X ?? 0, LocalPositionY);
        screen = new TwoPlaces(this, isOn, Time, reached: ScreenArrived).Slide(TV, new(x, tvTopPos), new Vector2(x, tvBotPos));
        panel = new TwoPlaces(this, isOn, Time, reached: PanelArrived)
            .Slide(Transform, new(doorRightPos, y), new Vector2(doorLeftPos, y))
            .Scale(Transform, Vector2.One, new(0.5f, 1));
        Taps.Hear(this, anim.Live()?.GetObject<WFClickableObject>(), Close);
        if (isOn) anim.Live()?.TurnOn();
        else anim.Live()?.TurnOff();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        isOn = true;
        gate!.Set(true);
        panel!.Open();
    }

    void Close()
    {
        if (!isOn || screen is not { IsOpen: true, IsMoving: false }) return;
        isOn = false;
        screen.Shut();
    }

    void PanelArrived(bool isOpen)
    {
        if (isOpen) screen?.Open();
        else gate?.Set(false);
    }

    void ScreenArrived(bool isDown)
    {
        if (isDown)
        {
            anim.Live()?.TurnOn();
            return;
        }
        // Small hands press twice, and the second press had turned it on again.
        anim.Live()?.TurnOff();
        panel?.Shut();
    }
}
