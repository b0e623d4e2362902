/*
 * Two door leaves share one open or shut state, driven by taps and by what enters or leaves the
 * socket. The first arrival opens them without a countdown; the last departure, or a tap on shut
 * doors, opens them and starts the countdown that shuts them. Settling resets count, countdown and
 * leaves together.
 */
namespace Wrenfold.Custom.Street;

/// <summary>Sliding doors that open by themselves when somebody is carried there, and at a tap.</summary>
public sealed class WFCStreetDoors : WFBehaviour
{
    const float MoveTime = 0.5f, Patience = 3, LookTime = 2;

    public SceneObject? leftDoor, rightDoor;

    /// <summary>Where the leaves are when it is open, in relation to the frame.</summary>
    public float openedLeftX, openedRightX;
    public SoundClip? openSound, closeSound;

    readonly OneRun closing;
    TwoPlaces? leaves;
    int characterCount;

    public WFCStreetDoors() => closing = new(this);

    protected override void Started()
    {
        leaves = new TwoPlaces(this, false, MoveTime, Ease.OutSine, open => WFSoundManager.Instance?.Play(open ? openSound : closeSound, is3D: true, target: Transform));
        foreach (var (leaf, x) in ((SceneObject, float)[])[(leftDoor!, openedLeftX), (rightDoor!, openedRightX)])
        {
            // Wherever the leaf stands at the start is taken as shut; opening changes only its X.
            var shut = leaf.Transform.LocalPosition.Flat();
            leaves.Slide(leaf.Transform, shut, shut with { X = x });
            Taps.Hear(this, leaf.First<WFClickableObject>(), Toggle);
        }
        SaveCare.Of(this).Settle(() =>
        {
            characterCount = 0;
            closing.Stop();
            leaves.Set(false, atOnce: true);
        });
        Sockets.HearOver(this, Object.First<WFSocket>(), enter: Come, exit: Leave);
    }

    void Toggle()
    {
        closing.Stop();
        if (leaves!.IsOpen) leaves.Shut();
        else Open(LookTime + Patience);
    }

    void Come(object sender, WFDraggableObject draggable, Vector2 position)
    {
        // Past the first arrival there is nothing to do: the doors were opened and the countdown
        // stopped.
        if (characterCount++ > 0) return;
        closing.Stop();
        leaves!.Open();
    }

    void Leave(object sender, WFDraggableObject draggable, Vector2 position)
    {
        // A departure after a reset stays at 0. At -1, the next visit would go to 0 and back to
        // -1, and no countdown would start.
        characterCount = Math.Max(0, characterCount - 1);
        if (characterCount == 0) Open(Patience);
    }

    void Open(float seconds)
    {
        leaves!.Open();
        closing.Start(CloseAfter(seconds));
    }

    Steps CloseAfter(float seconds)
    {
        yield return seconds;
        leaves!.Shut();
    }
}
