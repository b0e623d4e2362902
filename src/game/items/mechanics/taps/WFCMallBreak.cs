namespace Wrenfold.Custom;

/// <summary>Breaks after some taps, and is whole again a while later.</summary>
public sealed class WFCMallBreak : WFInteractive
{
    const float MendTime = 15;

    /// <summary>What breaks, with all pictures below it.</summary>
    public SpriteDisplay? breakThis;

    /// <summary>The taps since it was last broken.</summary>
    public int clickCount;

    /// <summary>It is whole.</summary>
    public bool isActive = true;
    public int requiredClicks = 3;

    /// <summary>The sound of a tap that it withstands, and of the one that breaks it.</summary>
    public SoundClip? clickSound, psSound;

    /// <summary>The splinters.</summary>
    [Unsaved] public ParticleEffect? ps;

    BackLater? whole;

    protected override void Started()
    {
        ps = ps.Live() ?? Object.FirstBelow<WFEInstantiateParticleSystem>()?.particleSys;
        whole = new(this, MendTime, !isActive, broken => ShowThis(isActive = !broken));
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (!isActive) return;
        if (++clickCount >= requiredClicks) Break();
        else Click();
    }

    public void Click() => WFSoundManager.Instance?.Play(clickSound);

    public void Break()
    {
        WFSoundManager.Instance?.Play(psSound);
        ps.Live()?.Play();
        clickCount = 0;
        whole!.Go();
    }

    public void Repair() => whole!.Return();

    void ShowThis(bool whole)
    {
        if (breakThis.Live() is not { } thing) return;
        foreach (var box in thing.Object.All<BoxCollider>()) box.Enabled = whole;
        foreach (var picture in thing.Object.AllBelow<SpriteDisplay>()) picture.Enabled = whole;
    }
}
