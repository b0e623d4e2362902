namespace Wrenfold.Custom;

/// <summary>An egg that shows up after a while and hatches at a press. Each day, and after each celebration, it begins anew.</summary>
public sealed class WFCPreschoolEgg : TapReaction
{
    /// <summary>The whole egg first.</summary>
    public Sprite[] frames = [];
    public float animationSpeed = 0.3f;
    public SoundClip? sound;

    /// <summary>Seconds until it shows up.</summary>
    public float activateIn = 1;

    /// <summary>It may hatch now.</summary>
    [Unsaved] public bool clickable;
    readonly OneRun life, end;
    readonly WorkLock unseen;
    SpriteDisplay? spr;
    Eyelid? eye;

    public WFCPreschoolEgg() => (life, end, unseen) = (new(this), new(this), new(this));

    protected override void Started()
    {
        Fill(out spr);
        eye = new(this, Transform.Children[0].Object.First<SpriteDisplay>());
        SaveCare.Of(this).Refresh(_ => Despawn(0));
    }

    /// <summary>Begins anew after some seconds.</summary>
    public void Despawn(float timer) => end.Start(ResetEgg(timer));

    public Steps ResetEgg(float timer)
    {
        if (timer > 0) yield return timer;
        life.Start(ShowUp());
    }

    Steps ShowUp()
    {
        clickable = spr!.Enabled = false;
        spr.Sprite = frames[0];
        eye!.Stop();
        unseen.Take(Object.First<WFClickableObject>());
        yield return activateIn;
        unseen.Release();
        clickable = spr.Enabled = true;
    }

    protected override void Tapped(Vector2 position)
    {
        if (clickable) life.Start(Hatch());
    }

    Steps Hatch()
    {
        clickable = false;
        WFSoundManager.Instance?.Play(sound);
        yield return Wait.Inner(SpriteFrames.Play(spr, frames, 0, frames.Length - 1, animationSpeed));
        eye!.Start();
        WFCPreschoolMotherBird.Instance?.EggHatched();
    }
}
