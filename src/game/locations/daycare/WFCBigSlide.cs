namespace Wrenfold.Custom;

/// <summary>A zigzag slide. Whoever is put on top comes down its bends, and sits at the foot until the next one comes.</summary>
public sealed class WFCBigSlide : WFBehaviour
{
    public SoundClip? sound;

    OwnedSound? soundCtrl;
    Ride? slide;

    protected override void Started()
    {
        if (Object.First<WFSocket>() is not { } socket) return;
        (soundCtrl, slide) = (new(this, sound), new(this, socket));
        Sockets.Hear(this, socket, SlideDown);
        slide.PutAtEnd(Foot);
    }

    Leg Foot => Leg.Within(Transform, new(1.1f, -3.32f), 0.3f);

    void SlideDown(object sender, WFDraggableObject rider)
    {
        slide!.MakeRoomFor(rider, Foot.To!.Value);
        var slides = slide.Start(rider, null,
            Leg.Within(Transform, new(rider.LocalPositionX, -0.84f), 0.2f),
            Leg.Within(Transform, new(0.8f, -1.63f), 0.3f),
            Leg.Within(Transform, new(0.4f, -2.49f), 0.3f),
            Foot);
        if (slides) soundCtrl!.Play();
    }
}
