namespace Wrenfold.Extensions;

/// <summary>On a bin: its lid lifts for whatever is held over it, and for a tap. Its animator shows "click" and "Default".</summary>
public sealed class WFEBinLid : WFBehaviour
{
    public WFSocket? mouth;
    public SoundClip? opens, shuts;

    bool isOpen;

    protected override void Started() => _ = new BinLid(this, mouth, Object.First<WFClickableObject>(), Show, TapMoment.Release) { Opens = opens, Shuts = shuts };

    void Show(bool open)
    {
        if (open == isOpen) return;
        isOpen = open;
        Object.First<AnimatorComponent>()?.Play(open ? "click" : "Default", 0);
    }
}
