namespace Wrenfold.Custom.Grandparents;

/// <summary>A lamp with wax in it. While it burns the blobs bob, each in its own time.</summary>
public sealed class WFCGrandparentsLavaLamp : WFBehaviour
{
    const float Rise = 0.1f;

    public Transform? lavaLampAnim;
    public SoundClip? lavaLampSwitch, lavaLampSoundLoop;
    [Unsaved] public bool isOn;
    [Unsaved] public WFClickableObject? clickable;
    [Unsaved] public List<Vector3> animPositions = [];

    /// <summary>What shines.</summary>
    public SceneObject?[] glow = [];

    OwnedSound? lavalLampAc;
    SpriteDisplay? knob;

    protected override void Started()
    {
        lavalLampAc = new(this, lavaLampSoundLoop, loop: true);
        knob = Object.FirstBelow<SpriteDisplay>();
        GetDefaultPositions();
        Fill(out clickable);
        Taps.Hear(this, clickable, Press, TapMoment.Release);
        SaveCare.Of(this).Settle(Rest).Resume(Resume);
        Show();
    }

    void GetDefaultPositions()
    {
        animPositions.Clear();
        if (lavaLampAnim.Live() is { } wax)
            foreach (var blob in wax.Children) animPositions.Add(blob.LocalPosition);
    }

    void Press()
    {
        isOn = !isOn;
        WFSoundManager.Instance?.Play(lavaLampSwitch);
        Show();
        if (isOn) PlayAnimation();
        else StopAnimation();
    }

    /// <summary>The lamp is off whenever the day begins, so no save may tell of its light.</summary>
    void Show()
    {
        knob.Live()?.MirrorY = isOn;
        foreach (var shine in glow) shine.Live()?.Active = isOn;
        lavalLampAc!.Set(isOn);
    }

    public void PlayAnimation()
    {
        for (var i = 0; i < animPositions.Count; i++)
            Tweens.MoveTo(Blob(i), new() { Y = FartherEnd(i), Ease = Ease.Linear, Delay = Chance.Value, Loop = Loop.BackAndForth, Name = "startAnim", Local = true, Owner = this });
    }

    /// <summary>Quick taps meet a blob on its way home. From there it must not sink out of the lamp.</summary>
    float FartherEnd(int index) =>
        animPositions[index].Y is var top && Blob(index).Transform.LocalPosition.Y > top - Rise / 2 ? top - Rise : top;

    public void StopAnimation()
    {
        Glide.Stop(this);
        for (var i = 0; i < animPositions.Count; i++)
            Tweens.MoveTo(Blob(i), new() { Y = animPositions[i].Y, Ease = Ease.Linear, Local = true, Owner = this });
    }

    SceneObject Blob(int index) => lavaLampAnim!.Children[index].Object;

    void Rest()
    {
        Glide.Stop(this);
        for (var i = 0; i < animPositions.Count; i++) Blob(i).Transform.LocalPosition = animPositions[i];
    }

    void Resume()
    {
        if (isOn) PlayAnimation();
    }
}
