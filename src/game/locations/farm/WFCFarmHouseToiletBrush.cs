namespace Wrenfold.Custom.FarmHouse;

/// <summary>A brush that is held over it scrubs up and down with the finger, unless a tap has closed it.</summary>
public sealed class WFCFarmHouseToiletBrush : WFBehaviour
{
    const int Behind = 3;

    public SoundClip? loopSound;

    /// <summary>In the world: how deep the brush dips in, and how far it comes up.</summary>
    public float minY, maxY;
    public WFClickableObject? click;
    public bool isOn;

    WFSocket? sock;
    OwnedSound? ac;
    WFDraggableObject? dipped;

    protected override void Started()
    {
        Fill(out sock);
        ac = new(this, loopSound, loop: true);
        Taps.Hear(this, click, () => isOn = !isOn);
        sock!.OnDraggableHoldOverMe += Scrub;
        sock.OnDraggableExitOverMe += TakeOut;
        // What is let go here is not told to have left.
        sock.OnDraggableDropOverMe += TakeOut;
        AtEnd(() =>
        {
            sock.OnDraggableHoldOverMe -= Scrub;
            sock.OnDraggableExitOverMe -= TakeOut;
            sock.OnDraggableDropOverMe -= TakeOut;
        });
    }

    void Scrub(object sender, WFDraggableObject thing, Vector2 position)
    {
        if (isOn || !DippedBrush.Is(thing)) return;
        DippedBrush.Hold(sock!, thing, minY, maxY, Behind, SpriteLayer.S_INTERACTIVE);
        if (dipped == thing) return;
        dipped = thing;
        ac!.Play();
    }

    void TakeOut(object sender, WFDraggableObject thing, Vector2 position)
    {
        if (dipped != thing) return;
        dipped = null;
        ac!.Stop();
        DippedBrush.TakeOut(thing);
    }
}
