namespace Wrenfold.Custom.Street;

/// <summary>Red, yellow, green, and then it sleeps until the next tap.</summary>
public sealed class WFCStreetTrafficLight : WFBehaviour
{
    public SpriteDisplay? lightSprite;
    public Color redColor, yellowColor, greenColor;

    /// <summary>Only the height of each counts, in relation to the post.</summary>
    public Vector2 redPos, yellowPos, greenPos;

    /// <summary>Shows while no light is on.</summary>
    public SceneObject? asleep;

    [Stored] int index;

    protected override void Started()
    {
        Taps.Hear(this, Object.First<WFClickableObject>(), () => Show(new Ring(4).Next(index)));
        Show(index);
    }

    /// <param name="light">0 for none, 1 for red.</param>
    void Show(int light)
    {
        index = light;
        lightSprite!.Object.Active = light > 0;
        asleep.Live()?.Active = light == 0;
        if (light == 0) return;
        var (colour, place) = light switch { 1 => (redColor, redPos), 2 => (yellowColor, yellowPos), _ => (greenColor, greenPos) };
        lightSprite.Color = colour;
        lightSprite.Transform.LocalPosition = lightSprite.Transform.LocalPosition with { Y = place.Y };
    }
}
