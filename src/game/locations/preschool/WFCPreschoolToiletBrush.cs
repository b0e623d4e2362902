namespace Wrenfold.Custom;

/// <summary>A bowl that is heard to be scrubbed while a brush is held in it.</summary>
public sealed class WFCPreschoolToiletBrush : WFBehaviour
{
    const int Behind = 3;

    public SoundClip? loopSound;

    /// <summary>In the world: how deep the brush dips in, and how far it comes up.</summary>
    public float minY, maxY;
    OwnedSound? ac;

    /// <summary>A brush is held over the bowl.</summary>
    public bool isOver => ac is { Playing: true };

    protected override void Started()
    {
        if (!Fill(out WFSocket? sock)) return;
        ac = new(this, loopSound, loop: true);
        sock.OnDraggableHoldOverMe += Sock_OnDraggableHoldOverMe;
        sock.OnDraggableExitOverMe += Sock_OnDraggableExitOverMe;
        // What is let go over the bowl is not told to have left.
        sock.OnDraggableDropOverMe += Sock_OnDraggableExitOverMe;
        AtEnd(() =>
        {
            sock.OnDraggableHoldOverMe -= Sock_OnDraggableHoldOverMe;
            sock.OnDraggableExitOverMe -= Sock_OnDraggableExitOverMe;
            sock.OnDraggableDropOverMe -= Sock_OnDraggableExitOverMe;
        });
        SaveCare.Of(this).Settle(ac.Stop);
    }

    void Sock_OnDraggableHoldOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (!DippedBrush.Is(draggable)) return;
        DippedBrush.Hold((WFSocket)sender, draggable, minY, maxY, Behind, SpriteLayer.S_INTERACTIVE);
        ac!.Set(true);
    }

    void Sock_OnDraggableExitOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (!DippedBrush.Is(draggable)) return;
        ac!.Stop();
        DippedBrush.TakeOut(draggable);
    }
}
