namespace Wrenfold.Custom.Bakery;

/// <summary>The board with the pizza of the day; each tap shows another one.</summary>
public sealed class WFCPizzaRoomChangePizzas : WFInteractive
{
    public int currentIndex;
    public List<Sprite> sprites = [];

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        base.OnPointerDown(sender, position);
        currentIndex = new Ring(sprites.Count).Next(currentIndex);
        if (sprites.Count > 0 && Object.FirstBelow<SpriteDisplay>() is { } picture) picture.Sprite = sprites[currentIndex];
    }
}
