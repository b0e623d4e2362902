namespace Wrenfold.Custom;

/// <summary>Waves back, as long as its pictures last.</summary>
public sealed class WFCBeachCoralAnimation : WFBehaviour
{
    WFEObjectAnimation? anim;

    protected override void Started()
    {
        if (Fill(out anim)) _ = new TapShow(this, Object.First<WFClickableObject>(), Wave, Rest);
    }

    Steps Wave()
    {
        anim!.PlayTheAnimation();
        while (anim.isPlaying) yield return Wait.Frame;
    }

    void Rest() => anim!.StandStill();
}
