namespace Wrenfold.Custom;

/// <summary>Something to put on a car. While it is held, the car on its spot shows how it would look.</summary>
public sealed class WFCGarageCarDecor : WFBehaviour
{
    static readonly Color faint = Color.White with { A = 0.4f };

    /// <summary>Which part of the car shows it.</summary>
    public int placeOfSocketInSprites;
    public Sprite? decSprite;
    public RObject carSpot = new();

    protected override void Started() => Touches.Hear(this, Object.First<WFDraggableObject>(), hold: (_, _) => Show(decSprite, faint), up: (_, _) => Show(null, Color.White));

    void Show(Sprite? picture, Color color)
    {
        if (carSpot.Target is not { Transform.Children: { Count: > 0 } cars }) return;
        var parts = cars[0].Children[0].Children;
        if (placeOfSocketInSprites < parts.Count && parts[placeOfSocketInSprites].Object.First<SpriteDisplay>() is { } place) (place.Sprite, place.Color) = (picture, color);
    }
}
