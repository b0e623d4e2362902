namespace Wrenfold.Custom;

/// <summary>A wire that breaks now and then, sparks, and is whole again after a tap. Its children are the whole and the broken one.</summary>
public sealed class WFCBakeryWire : WFInteractive
{
    public bool isBroken;

    /// <summary>Seconds between two chances to break.</summary>
    public float breakDelay = 2;
    public WFEInstantiateParticleSystem? psInst;

    /// <summary>Of a broken one, for as long as it is that.</summary>
    public SoundClip? breakSound;
    public SoundClip? fixSound;

    OwnedSound? _audio;

    protected override void Started()
    {
        _audio = new(this, breakSound, loop: true);
        if (isBroken) BreakWire();
        else Show();
        CallLater(nameof(RandomlyBreak), breakDelay);
    }

    void RandomlyBreak()
    {
        if (isBroken) return;
        if (Chance.Int(1, 10) < 6) CallLater(nameof(RandomlyBreak), breakDelay);
        else BreakWire();
    }

    public void BreakWire()
    {
        isBroken = true;
        Show();
        psInst.Live()?.Play();
        _audio!.Set(true);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (!isBroken) return;
        isBroken = false;
        Show();
        psInst.Live()?.Set(false);
        _audio!.Stop();
        WFSoundManager.Instance?.Play(fixSound, is3D: true, target: Transform);
        CancelCalls(nameof(RandomlyBreak));
        CallLater(nameof(RandomlyBreak), breakDelay);
    }

    void Show()
    {
        Transform.Children[0].Object.Active = !isBroken;
        Transform.Children[1].Object.Active = isBroken;
    }
}
