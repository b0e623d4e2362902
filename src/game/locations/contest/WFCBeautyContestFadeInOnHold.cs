/*
 * Raises the alpha of one picture frame by frame between pointer down and pointer up. Letting go
 * only stops the run, so the next press goes on from the alpha reached, or from zero once that is
 * 0.95 or more.
 */
namespace Wrenfold.Custom.BeautyContest;

/// <summary>A picture that comes out for as long as a finger rests on it.</summary>
public sealed class WFCBeautyContestFadeInOnHold : WFInteractive
{
    const float Opaque = 0.95f;

    public SpriteDisplay? spriteToFade;
    public float fadeInTime = 1;

    OneRun? fading;

    protected override void Started() => fading = new(this);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (spriteToFade.Live() is not { } picture) return;
        if (picture.Color.A >= Opaque) picture.Color = picture.Color with { A = 0 };
        fading!.Start(YIncrementAlpha(picture));
    }

    protected override void OnPointerUp(object sender, Vector2 position) => fading!.Stop();

    Steps YIncrementAlpha(SpriteDisplay picture)
    {
        while (picture.Color.A < 1)
        {
            // With fadeInTime 2 and a frame of 0.1 s, alpha grows by 0.05. Min ends the last step
            // on exactly 1, which ends the loop.
            picture.Color = picture.Color with { A = MathF.Min(1, picture.Color.A + Clock.FrameTime / fadeInTime) };
            yield return Wait.Frame;
        }
    }
}
