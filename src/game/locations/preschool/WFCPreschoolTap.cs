namespace Wrenfold.Custom;

/// <summary>A tap that runs or does not. Each day it begins shut.</summary>
public sealed class WFCPreschoolTap : WFInteractive
{
    public Sprite? onSprite, offSprite;

    [Unsaved] public bool isOn;

    protected override void Started() => Show();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        isOn = !isOn;
        Show();
    }

    void Show()
    {
        if (Object.First<SpriteDisplay>() is { } picture) picture.Sprite = isOn ? onSprite : offSprite;
    }
}
