namespace Wrenfold.Custom.Police;

/// <summary>A cupboard that is heard as soon as its door moves.</summary>
public sealed class WFCPoliceCupBoardSounds : WFBehaviour
{
    /// <summary>The frames of the shut and of the open door.</summary>
    const int Shut = 0, Open = 5;

    public SoundClip? openSound, closeSound;

    protected override void Started()
    {
        var (opens, shuts) = (new OwnedSound(this, openSound), new OwnedSound(this, closeSound));
        // The door has shown the frame from which it starts by now.
        Taps.Hear(this, Object.First<WFClickableObject>(), () =>
        {
            if (Transform.Children[Shut].Object.Active) opens.Play();
            else if (Transform.Children[Open].Object.Active) shuts.Play();
        });
    }
}
