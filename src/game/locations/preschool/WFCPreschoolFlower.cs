namespace Wrenfold.Custom;

/// <summary>A flower that opens when all eggs have hatched, and closes again later.</summary>
public sealed class WFCPreschoolFlower : WFBehaviour
{
    const float LongestPause = 0.5f;

    /// <summary>From closed to open.</summary>
    public Sprite[] frames = [];
    public float animationSpeed = 0.1f;

    /// <summary>The blossom; without one, its own picture.</summary>
    public SpriteDisplay? spr;
    readonly OneRun opening, closing;

    public WFCPreschoolFlower() => (opening, closing) = (new(this), new(this));

    protected override void Started()
    {
        if (spr.Live() == null) Fill(out spr);
        if (frames.Length > 0) spr!.Sprite = frames[0];
    }

    /// <param name="timer">Seconds until it closes, from now on.</param>
    public void TriggerBlossom(float timer)
    {
        opening.Start(SpriteFrames.Play(spr, frames, 0, frames.Length - 1, animationSpeed, LongestPause));
        closing.Start(Close(timer));
    }

    Steps Close(float timer)
    {
        yield return timer;
        opening.Stop();
        yield return Wait.Inner(SpriteFrames.Play(spr, frames, frames.Length - 1, 0, animationSpeed, LongestPause));
    }
}
