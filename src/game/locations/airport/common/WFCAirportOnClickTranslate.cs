namespace Wrenfold.Custom.Airport;

/// <summary>Glides to its other place with each tap.</summary>
public sealed class WFCAirportOnClickTranslate : TapReaction
{
    /// <summary>In relation to its parent.</summary>
    public Vector2 closedPos, openPos;
    public bool isOpen;
    public float animationSeconds = 1;

    TwoPlaces? way;

    protected override void Started() => way = new TwoPlaces(this, isOpen, animationSeconds, turned: open => isOpen = open).Slide(Transform, closedPos, openPos);

    protected override void Tapped(Vector2 position)
    {
        if (way is { IsMoving: false }) way.Toggle();
    }
}
