namespace Wrenfold.Custom.Bakery;

/// <summary>A button that clears a place: what lies there goes home in a puff.</summary>
public sealed class WFCBakeryTrash : WFBehaviour
{
    public WFSocket? decorSocket;

    protected override void Started()
    {
        var ps = Object.FirstOwn<WFEInstantiateParticleSystem>();
        Taps.Hear(this, Object.First<WFClickableObject>(), () =>
        {
            if (decorSocket.Live() is not { FirstChild: { } draggableInSocket } place) return;
            place.Remove(draggableInSocket);
            draggableInSocket.DestroyMe();
            ps?.Play();
        });
    }
}
