namespace Wrenfold.Custom.Bakery;

/// <summary>A slide that ends with a splash, where whoever rode it stands up.</summary>
public sealed class WFCBakerySlide : WFBehaviour
{
    const float Time = 1.5f;

    /// <summary>Where it ends, from the place at its top.</summary>
    public Vector2 endPoint = new(0.32f, -1.15f);
    public SoundClip? slideSound, endSlideSound;

    /// <summary>Holds those who have come down, so that the next one can follow.</summary>
    public WFSocket? pool;

    OwnedSound? sliding;
    Ride? ride;

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var top)) return;
        sliding = new(this, slideSound);
        ride = new(this, top);
        Sockets.Hear(this, top, Slide, Leave);
    }

    void Slide(object sender, WFDraggableObject rider)
    {
        sliding!.Play();
        if (!rider.IsCreature) return;
        ride!.Start(rider, Land, new Leg(Transform.ToWorld(endPoint.At(0)).Flat(), Time, Ease.InSine));
    }

    void Leave(object sender, WFDraggableObject rider) => sliding!.Stop();

    void Land(WFDraggableObject rider)
    {
        if (pool.Live() is { } milk)
        {
            rider.CurrentSocketParent!.Remove(rider);
            if (!milk.Receive(rider)) rider.BeginDrop();
        }
        rider.Object.First<Creature>()?.ChangeToStanding();
        Object.FirstOwn<WFEInstantiateParticleSystem>()?.Play();
        WFSoundManager.Instance?.Play(endSlideSound, is3D: true, target: Transform);
    }
}
