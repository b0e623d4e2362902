/*
 * Runs colour blends as routines that a subclass can wait for or stop. Both fades change only the
 * alpha and start from the colour the picture has at the call, not the one it has after the delay.
 */
namespace Wrenfold.Custom;

/// <summary>Changes the colour of a picture over some time.</summary>
public abstract class WFCFrimble1Color : WFBehaviour
{
    public Routine ColorTo(SpriteDisplay renderer, Color startColor, Color endColor, float duration, float delay) =>
        Run(IEColorTo(renderer, startColor, endColor, duration, delay));

    public Routine FadeOut(SpriteDisplay renderer, float duration, float delay) => ColorTo(renderer, renderer.Color, renderer.Color with { A = 0 }, duration, delay);

    public Routine FadeIn(SpriteDisplay renderer, float duration, float delay) => ColorTo(renderer, renderer.Color, renderer.Color with { A = 1 }, duration, delay);

    static Steps IEColorTo(SpriteDisplay renderer, Color start, Color end, float duration, float delay)
    {
        yield return delay;
        var until = Clock.Now + duration;
        while (Clock.Now < until && renderer.Live() != null)
        {
            // With a duration of 2 and 0.5 seconds left, the share is 1 - 0.25 = 0.75.
            renderer.Color = Maths.Blend(start, end, 1 - (until - Clock.Now) / duration);
            yield return Wait.Frame;
        }
    }
}
