/*
 * Hands both sizes to a TwoPlaces, which begins from isOpen and reports each turn back into that
 * field.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>Grows or shrinks to its other size with each tap.</summary>
public sealed class WFCAirportOnClickScale : TapReaction
{
    public Vector2 closedScale, openScale;
    public bool isOpen;
    public float animationSeconds = 1;

    TwoPlaces? way;

    protected override void Started() => way = new TwoPlaces(this, isOpen, animationSeconds, turned: open => isOpen = open).Scale(Transform, closedScale, openScale);

    protected override void Tapped(Vector2 position)
    {
        // A tap while it still moves is dropped, not kept.
        if (way is { IsMoving: false }) way.Toggle();
    }
}
