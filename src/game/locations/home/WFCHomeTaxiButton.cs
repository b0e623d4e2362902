namespace Wrenfold.Custom.Home;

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
