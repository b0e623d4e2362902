namespace Wrenfold.Custom;

/// <summary>The scratch on a car.</summary>
public sealed class WFCGarageScrech : WFBehaviour
{
    const float Rub = 0.05f;

    public bool scrached;

    /// <summary>Its two lines. The second one is gone a little earlier.</summary>
    public SpriteDisplay? scrach1, scrach2;

    /// <summary>The last rub of a cloth finds nothing any more, and a child may have stopped before.</summary>
    internal bool IsSeen => scrached && scrach1.Live() is { Color.A: > Rub / 2 };

    /// <summary>One rub with a cloth.</summary>
    public void Fade()
    {
        if (scrach1.Live() is not { } line || line.Color.A <= 0)
        {
            WFCDebugLogDisplayer.OwnPrinter("Scratch Fixed", this);
            scrached = false;
            return;
        }
        line.Color = line.Color with { A = MathF.Max(0, line.Color.A - Rub) };
        if (scrach2.Live() is { } twin) twin.Color = line.Color with { A = MathF.Max(0, line.Color.A - Rub) };
    }
}
