namespace Wrenfold.Custom.Airport;

/// <summary>The bowl of a toilet in which a brush scrubs up and down, as long as nobody has shut it.</summary>
public sealed class WFCAirportToiletBrush : WFBehaviour
{
    const int Behind = 2;

    public SoundClip? loopSound;

    /// <summary>In the world: how deep the brush dips in, and how far it comes up.</summary>
    public float minY, maxY;

    /// <summary>Shuts the bowl and opens it again.</summary>
    public WFClickableObject? click;

    /// <summary>It is shut.</summary>
    public bool isOn;

    OwnedSound? ac;

    protected override void Started()
    {
        if (!Fill(out WFSocket? sock)) return;
        ac = new(this, loopSound, loop: true);
        Taps.Hear(this, click, Click_OnPointerDown);
        SaveCare.Of(this).Settle(ac.Stop);
        sock.OnDraggableHoldOverMe += Sock_OnDraggableHoldOverMe;
        sock.OnDraggableExitOverMe += Sock_OnDraggableExitOverMe;
        AtEnd(() =>
        {
            sock.OnDraggableHoldOverMe -= Sock_OnDraggableHoldOverMe;
            sock.OnDraggableExitOverMe -= Sock_OnDraggableExitOverMe;
        });
    }

    void Click_OnPointerDown() => isOn = !isOn;

    void Sock_OnDraggableHoldOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (isOn || !DippedBrush.Is(draggable)) return;
        DippedBrush.Hold((WFSocket)sender, draggable, minY, maxY, Behind, SpriteLayer.S_INTERACTIVE);
        ac!.Set(true);
    }

    void Sock_OnDraggableExitOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (isOn || !DippedBrush.Is(draggable)) return;
        ac!.Stop();
        DippedBrush.TakeOut(draggable);
    }
}
