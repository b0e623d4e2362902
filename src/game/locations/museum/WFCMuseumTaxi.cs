namespace Wrenfold.Custom;

/// <summary>The sign that calls a taxi: a press lights it, and the next one puts it out.</summary>
public sealed class WFCMuseumTaxi : WFInteractive
{
    public Sprite? onButton, offButton;
    public bool isOn;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        isOn = !isOn;
        Object.FirstBelow<SpriteDisplay>()!.Sprite = isOn ? onButton : offButton;
    }
}
