namespace Wrenfold.Custom;

/// <summary>A bowl in which a toilet brush scrubs up and down as long as a finger holds it there.</summary>
/// <param name="behind">How far behind the bowl's own place the brush is drawn.</param>
public abstract class BrushedBowl(int behind) : WFBehaviour
{
    public SoundClip? loopSound;

    /// <summary>In the world: how deep the brush dips in, and how far it comes up.</summary>
    public float minY, maxY;

    OwnedSound? ac;
    WFDraggableObject? dipped;

    /// <summary>A brush is in it.</summary>
    public bool isOver => dipped.Live() != null;

    protected virtual bool IsShut => false;

    protected override void Started()
    {
        if (!Fill(out WFSocket? bowl)) return;
        ac = new(this, loopSound, loop: true);
        SaveCare.Of(this).Settle(ac.Stop);
        // What is let go over the bowl is not told to have left.
        Sockets.HearOver(this, bowl, hold: Sock_OnDraggableHoldOverMe, exit: Sock_OnDraggableExitOverMe, drop: Sock_OnDraggableExitOverMe);
    }

    void Sock_OnDraggableHoldOverMe(object sender, WFDraggableObject thing, Vector2 position)
    {
        if (IsShut || !DippedBrush.Is(thing)) return;
        dipped = thing;
        DippedBrush.Hold((WFSocket)sender, thing, minY, maxY, behind, SpriteLayer.S_INTERACTIVE);
        ac!.Set(true);
    }

    void Sock_OnDraggableExitOverMe(object sender, WFDraggableObject thing, Vector2 position)
    {
        if (dipped != thing) return;
        dipped = null;
        ac!.Stop();
        DippedBrush.TakeOut(thing);
    }
}
