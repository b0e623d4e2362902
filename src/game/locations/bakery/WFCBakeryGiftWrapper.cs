namespace Wrenfold.Custom.Bakery;

/// <summary>Packs what lies on it into a new gift box. Out of that it comes by a tap on the box.</summary>
public sealed class WFCBakeryGiftWrapper : WFBehaviour
{
    const string GiftBox = "giftBox";

    /// <summary>Where things are wrapped.</summary>
    public WFSocket? socket;

    protected override void Started()
    {
        if (socket.Live() is not { } place || Object.FirstOwn<WFClickSpawner>() is not { } spawner) return;
        var boxes = HandOut.Of(this, spawner);
        SocketFilter.Refuse(this, place, Packing.IsRefused);
        Taps.Hear(this, Object.First<WFClickableObject>(), () =>
        {
            if (place.FirstChild is not { } draggable || draggable.Name.Contains(GiftBox, StringComparison.Ordinal) || spawner.AvailItemsCount == 0) return;
            place.Remove(draggable);
            if (boxes?.Ask() is not { } box)
            {
                draggable.BeginDrop();
                return;
            }
            box.Object.First<WFEMallGiftBox>()?.Pack(draggable);
            box.Object.FirstBelow<ParticleEffect>()?.Play();
        });
    }
}
