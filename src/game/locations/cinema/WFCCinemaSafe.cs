namespace Wrenfold.Custom.Cinema;

/// <summary>A safe that opens when its knob was turned often enough.</summary>
public sealed class WFCCinemaSafe : WFBehaviour
{
    public int clickNr = 3;
    public AnimatorComponent? anim;

    /// <summary>What a finger meets in front of the closed safe.</summary>
    public BoxCollider? doorBoxCollider;
    public SoundClip? openSound, closeSound;
    public bool isOpen;

    /// <summary>Before its animator shows the first picture, in which it still closes.</summary>
    protected override void Created() => Show(1);

    protected override void Started()
    {
        var door = doorBoxCollider.Live()?.Object.First<WFClickableObject>();
        TapCount? turns = null;
        turns = new(this, door, clickNr, () => Move(true), counted: taps =>
        {
            if (isOpen)
            {
                turns!.Reset();
                Move(false);
            }
            else if (taps > 0) anim.Live()?.Play("Turn", 0);
        });
        Taps.Hear(this, Object.First<WFClickableObject>(), () => Move(false));
    }

    void Move(bool open)
    {
        if (isOpen == open) return;
        isOpen = open;
        WFSoundManager.Instance?.Play(open ? openSound : closeSound);
        Show(0);
    }

    void Show(float from)
    {
        anim.Live()?.Play(isOpen ? "Open" : "Close", from);
        if (doorBoxCollider.Live() is { } door) door.Enabled = !isOpen;
        // The open door hangs beside it.
        if (Object.First<BoxCollider>() is { } openDoor) openDoor.Enabled = isOpen;
    }
}
