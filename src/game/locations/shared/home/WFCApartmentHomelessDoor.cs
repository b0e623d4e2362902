namespace Wrenfold.Custom.Airport;

/// <summary>A sliding door that follows the finger to its left and right end.</summary>
public sealed class WFCApartmentHomelessDoor : WFBehaviour
{
    /// <summary>Its ends, in the world.</summary>
    public float maxX, minX;

    WFClickableObject? clickable;

    protected override void Started()
    {
        if (Fill(out clickable)) clickable.OnPointerDrag += Dragged;
    }

    protected override void Removed()
    {
        if (clickable.Live() is { } door) door.OnPointerDrag -= Dragged;
    }

    void Dragged(object sender, Vector2 position) => Transform.Position = new(Math.Clamp(position.X, minX, maxX), WorldPositionY, 0);
}
