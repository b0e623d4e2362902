namespace Wrenfold.Custom;

/// <summary>Pictures that a tap sets going once. While they run, and for a save, nothing but the first one counts.</summary>
public abstract class TappedFrames : WFBehaviour
{
    /// <summary>At rest the first one shows.</summary>
    public Sprite[] frames = [];
    public float animationSpeed = 0.1f;

    /// <summary>Shows them; without one, the thing itself.</summary>
    public SpriteDisplay? spr;
    TapShow? show;

    public bool isPlaying => show is { IsRunning: true };

    protected override void Started()
    {
        if (spr.Live() == null) Fill(out spr);
        Rest();
        show = new(this, Object.First<IInput>(), Answer, Rest);
    }

    protected abstract Steps Answer();

    protected Steps Forwards() => SpriteFrames.Play(spr, frames, 0, frames.Length - 1, animationSpeed);

    protected Steps Backwards(int to) => SpriteFrames.Play(spr, frames, frames.Length - 1, to, animationSpeed);

    void Rest()
    {
        if (frames.Length > 0 && spr.Live() is { } shown) shown.Sprite = frames[0];
    }
}
