/*
 * Turns the share of a tween's time that has passed into the share of its way, by which Tween
 * blends from start to end. At picks one of the private curves, which are written for the In form.
 * Out mirrors such a curve, and InOut joins both forms at half size. No state is kept.
 */
namespace Wrenfold.Engine;

/// <summary>How a tween shares out its way over its time. The first is what comes when none is named.</summary>
public enum Ease
{
    OutExponential, Linear, InExponential, InOutExponential,
    InSine, OutSine, InOutSine,
    InQuadratic, OutQuadratic, InOutQuadratic,
    InCubic, OutCubic, InOutCubic,
    InQuartic, OutQuartic, InOutQuartic,
    InCircular, OutCircular, InOutCircular,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class Eases
{
    const float Overshoot = 1.70158f;

    /// <summary>The share of the way after a share of the time. Some go past 0 or 1 in between.</summary>
    public static unsafe float At(this Ease ease, float t) => t <= 0 ? 0 : t >= 1 ? 1 : ease switch
    {
        Ease.Linear => t,
        Ease.InSine => Sine(t),
        Ease.OutSine => Out(&Sine, t),
        Ease.InOutSine => InOut(&Sine, t),
        Ease.InQuadratic => Quadratic(t),
        Ease.OutQuadratic => Out(&Quadratic, t),
        Ease.InOutQuadratic => InOut(&Quadratic, t),
        Ease.InCubic => Cubic(t),
        Ease.OutCubic => Out(&Cubic, t),
        Ease.InOutCubic => InOut(&Cubic, t),
        Ease.InQuartic => Quartic(t),
        Ease.OutQuartic => Out(&Quartic, t),
        Ease.InOutQuartic => InOut(&Quartic, t),
        Ease.InCircular => Circular(t),
        Ease.OutCircular => Out(&Circular, t),
        Ease.InOutCircular => InOut(&Circular, t),
        Ease.InBack => Back(t),
        Ease.OutBack => Out(&Back, t),
        Ease.InOutBack => InOut(&Back, t),
        Ease.InElastic => Elastic(t),
        Ease.OutElastic => Out(&Elastic, t),
        Ease.InOutElastic => InOut(&Elastic, t),
        Ease.InBounce => Bounce(t),
        Ease.OutBounce => Out(&Bounce, t),
        Ease.InOutBounce => InOut(&Bounce, t),
        Ease.InExponential => Exponential(t),
        Ease.InOutExponential => InOut(&Exponential, t),
        _ => Out(&Exponential, t),
    };

    // Each is written down as it starts; ending that way is the same seen from the other end.
    static unsafe float Out(delegate*<float, float> start, float t) => 1 - start(1 - t);

    /// <summary>
    /// With Quadratic, 0.25 gives 0.25 / 2 = 0.125 and 0.75 gives 1 - 0.125 = 0.875; the halves
    /// meet at 0.5.
    /// </summary>
    static unsafe float InOut(delegate*<float, float> start, float t) => t < 0.5f ? start(2 * t) / 2 : 1 - start(2 - 2 * t) / 2;

    static float Sine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);
    static float Quadratic(float t) => t * t;
    static float Cubic(float t) => t * t * t;
    static float Quartic(float t) => t * t * t * t;
    /// <summary>
    /// Starts at 2^-10, about 0.001, and not at 0, so the exact 0 comes from At.
    /// </summary>
    static float Exponential(float t) => MathF.Pow(2, 10 * (t - 1));
    /// <summary>
    /// The root needs t within 0 to 1, which At, Out and InOut keep to.
    /// </summary>
    static float Circular(float t) => 1 - MathF.Sqrt(1 - t * t);
    /// <summary>
    /// Below 0 until t is about 0.63, and lowest at about -0.1 near t = 0.42.
    /// </summary>
    static float Back(float t) => t * t * ((Overshoot + 1) * t - Overshoot);
    /// <summary>
    /// The sine has a period of 0.3 and is shifted by a quarter of it past 1, so that the result at
    /// t = 1 is exactly one swing's peak.
    /// </summary>
    static float Elastic(float t) => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * (2 * MathF.PI) / 0.3f);

    static float Bounce(float t)
    {
        // From here t counts back from the end, so the highest arc, tested first, comes last in
        // time.
        t = 1 - t;
        // Height is width squared, so each arc touches 0 where the next begins: at t = 1 / 2.75, 1
        // - 7.5625 * t * t is 0. The peaks are 1, 1/4, 1/16 and 1/64.
        const float height = 7.5625f, width = 2.75f;
        if (t < 1 / width) return 1 - height * t * t;
        if (t < 2 / width) return 0.25f - height * Quadratic(t - 1.5f / width);
        if (t < 2.5f / width) return 0.0625f - height * Quadratic(t - 2.25f / width);
        return 0.015625f - height * Quadratic(t - 2.625f / width);
    }
}
