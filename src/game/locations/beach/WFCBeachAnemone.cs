namespace Wrenfold.Custom.Beach;

/// <summary>Pulls in its arms when it is touched, and dares to show them again after a while.</summary>
public sealed class WFCBeachAnemone : WFBehaviour
{
    const float Fright = 3;

    public SoundClip? openSound, closeSound;

    WFEObjectAnimation? anim;

    protected override void Started()
    {
        if (Fill(out anim)) _ = new TapShow(this, Object.First<WFClickableObject>(), Hide, Open);
    }

    Steps Hide()
    {
        yield return Wait.Inner(Move(closeSound));
        yield return Fright;
        yield return Wait.Inner(Move(openSound));
    }

    Steps Move(SoundClip? sound)
    {
        WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform);
        anim!.PlayTheAnimation();
        while (anim.isPlaying) yield return Wait.Frame;
    }

    void Open() => anim!.StandStill();
}
