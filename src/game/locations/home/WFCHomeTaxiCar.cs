namespace Wrenfold.Custom.Home;

/// <summary>The taxi to the town.</summary>
public sealed class WFCHomeTaxiCar : CalledCar
{
    /// <summary>Its first frame is the closed one.</summary>
    public WFEClickObjectAnimation? door;

    public override void CloseDoor()
    {
        if (door.Live() is { index: not 0 } open) open.PlayAnimation(false);
    }
}

/// <summary>A button with two pictures. Each press shows the other one.</summary>
public sealed class WFCHomeTaxiButton : WFInteractive
{
    public SpriteDisplay? button;
    public Sprite? onButton, offButton;
    public bool isOn;

    protected override void OnPointerDown(object sender, Vector2 position) => CallTaxi();

    public void CallTaxi()
    {
        isOn = !isOn;
        button.Live()?.Sprite = isOn ? onButton : offButton;
    }
}
