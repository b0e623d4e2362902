namespace Wrenfold.Custom.Beach;

/// <summary>Carved stones that wake one after the other, each with its own note. A tap on any of them stirs them all.</summary>
public sealed class WFCUnderwaterTotems : WFBehaviour
{
    /// <summary>Awake as soon as its note is heard.</summary>
    const Ease Glow = Ease.OutExponential;

    /// <summary>One of them lights up every so many seconds.</summary>
    public float time = 7;
    public SoundClip? clickSound;
    public SoundClip[] totemsSounds = [];

    WFEInstantiateParticleSystem? ps;
    List<SpriteDisplay> totems = [];
    InRoom? near;

    protected override void Started()
    {
        totems = Transform.Children[0].Object.AllBelow<SpriteDisplay>();
        foreach (var totem in totems) Light(totem, 0);
        FillFromCildren(out ps);
        foreach (var stone in Object.AllBelow<WFClickableObject>()) Taps.Hear(this, stone, Stir, TapMoment.Release);
        near = new(this);
        if (totems.Count > 0) Run(PlayAnimation());
    }

    Steps PlayAnimation()
    {
        yield return time;
        for (var index = 0; ; index = (index + 1) % totems.Count)
        {
            if (near!.Shows && index < totemsSounds.Length) WFSoundManager.Instance?.Play(totemsSounds[index], is3D: true, target: Transform);
            for (var share = 0f; share < 1; share += Clock.FrameTime / time)
            {
                Light(totems[index], share < 0.5f ? Glow.At(2 * share) : 1 - Glow.At(2 * share - 1));
                yield return Wait.Frame;
            }
            Light(totems[index], 0);
        }
    }

    static void Light(SpriteDisplay totem, float alpha) => totem.Color = Color.White with { A = alpha };

    void Stir()
    {
        if (ps.Live() is not { particleSys.IsPlaying: false } chips) return;
        chips.Play();
        WFSoundManager.Instance?.Play(clickSound, is3D: true, target: Transform);
    }
}
