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

    protected override void Started()
    {
        Anim = Anim.Live() ?? Object.First<AnimatorComponent>();
        if (Fill(out clk)) clk.OnPointerDown += Toggle;
        // What was left open is open.
        if (!closed) Anim.Live()?.Play(AnimationName1, 1);
    }

    protected override void Removed()
    {
        if (clk.Live() is { } button) button.OnPointerDown -= Toggle;
    }

    void Toggle(object sender, Vector2 position)
    {
        WFSoundManager.Instance?.Play(closed ? sound1 : sound2);
        Anim.Live()?.Play(closed ? AnimationName1 : AnimationName2, 0);
        closed = !closed;
    }
}
