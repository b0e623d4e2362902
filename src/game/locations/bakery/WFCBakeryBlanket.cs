/*
 * Shows the cover while the socket holds something: the count gives the first state once the
 * reference is there, and from then on each arrival or removal switches it.
 */
namespace Wrenfold.Custom.Bakery;

/// <summary>A blanket that lies on whoever is in the bed.</summary>
public sealed class WFCBakeryBlanket : WFResponse
{
    public RObject blanket = new();

    protected override void Started() => RefWait.When(this, () => Show(GetObject<WFSocket>() is { Count: > 0 }), blanket);

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable) => Show(true);

    protected override void OnRemovedObject(object sender, WFDraggableObject draggable) => Show(false);

    void Show(bool shows)
    {
        if (blanket.Target is { } cover) cover.Active = shows;
    }
}
