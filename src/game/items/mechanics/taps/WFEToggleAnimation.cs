namespace Wrenfold.Extensions;

/// <summary>Each press plays the other one of two movements: a drawer out and in, a lid up and down.</summary>
public sealed class WFEToggleAnimation : WFBehaviour
{
    [Unsaved] public WFClickableObject? clk;
    public bool closed = true;

    /// <summary>The one of its own object, if nothing is said.</summary>
    public AnimatorComponent? Anim;

    /// <summary>The state that opens, and the one that closes.</summary>
    public string AnimationName1 = "", AnimationName2 = "";
    public bool loopTheSound;
    public SoundClip? sound1, sound2;

    TapSwitch? lid;

    protected override void Started()
    {
        Anim = Anim.Live() ?? Object.First<AnimatorComponent>();
        Fill(out clk);
        // As it was left. The first state of the animator, which begins by itself, may be either.
        Anim.Live()?.Play(closed ? AnimationName2 : AnimationName1, 1);
        lid = new(this, clk, !closed, open => closed = !open, Move);
    }

    public void Close() => lid?.Set(false);

    void Move(bool opens)
    {
        WFSoundManager.Instance?.Play(opens ? sound1 : sound2);
        Anim.Live()?.Play(opens ? AnimationName1 : AnimationName2, 0);
    }
}
