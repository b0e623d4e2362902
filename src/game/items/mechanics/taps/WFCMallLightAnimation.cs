namespace Wrenfold.Custom;

/// <summary>A row of lamps that runs, blinks or glows. A tap shows the next rhythm.</summary>
public sealed class WFCMallLightAnimation : TapReaction
{
    public enum Style { Sequence, EachSecond, Fade, FadeEachSecond, SequenceFast }

    const float Haste = 0.3f;

    public SpriteDisplay[] items = [];
    public Style style;

    /// <summary>Seconds for one lamp of a run, and for half of a blink.</summary>
    public float switchDelay = 0.4f;

    /// <summary>Seconds between two fades, and for one of them.</summary>
    public float fadeSwitchDelay = 1, fadeDuration = 2;
    public bool isPlaying;
    public bool playAtStart, playRandomAtStart;

    LampRow? row;

    public static int StylesCount { get; } = Enum.GetValues<Style>().Length;

    protected override void Started()
    {
        row = new(this, items);
        if (playRandomAtStart) style = (Style)Chance.Int(0, StylesCount);
        if (playAtStart || isPlaying) Play();
    }

    protected override void Tapped(Vector2 position)
    {
        style = (Style)(((int)style + 1) % StylesCount);
        Play();
    }

    public void Play()
    {
        Stop();
        isPlaying = true;
        if (style is Style.Fade or Style.FadeEachSecond)
        {
            Run(Glow(together: style == Style.Fade));
            return;
        }
        SetAllAlpha(byte.MaxValue);
        if (style == Style.EachSecond) row!.Alternate(2 * switchDelay);
        else if (style == Style.SequenceFast) row!.Chase(Haste * switchDelay, pause: switchDelay);
        else row!.Chase(switchDelay);
    }

    public void Stop()
    {
        StopAll();
        isPlaying = false;
        row!.Set(false);
    }

    public void SetAllEnable(bool value)
    {
        foreach (var lamp in items)
            if (lamp.Live() != null) lamp.Enabled = value;
    }

    /// <param name="value">0 is clear, and whatever is above shows in full.</param>
    public void SetAllAlpha(int value)
    {
        foreach (var lamp in items)
            if (lamp.Live() != null) lamp.Color = lamp.Color with { A = value };
    }

    public bool IsOutOfStyles() => (int)style >= StylesCount;

    public void SetStyle(int value)
    {
        if (value >= 0 && value < StylesCount) style = (Style)value;
    }

    public void SetStyle(Style value)
    {
        if (ContainsStyle(value)) style = value;
    }

    static bool ContainsStyle(Style value) => Enum.IsDefined(value);

    /// <summary>All lamps swell and fade, or every other one in turn. A fade goes on from where the last one has come to.</summary>
    Steps Glow(bool together)
    {
        SetAllAlpha(0);
        SetAllEnable(true);
        var from = new float[items.Length];
        for (var lit = 0; isPlaying; lit = 1 - lit)
        {
            for (var i = 0; i < items.Length; i++) from[i] = items[i].Live()?.Color.A ?? 0;
            for (var begin = Clock.Now; Clock.Now < begin + fadeSwitchDelay;)
            {
                yield return Wait.Frame;
                var share = Math.Clamp((Clock.Now - begin) / fadeDuration, 0, 1);
                for (var i = 0; i < items.Length; i++)
                {
                    var isLit = (together ? 0 : i % 2) == lit;
                    if (items[i].Live() != null) items[i].Color = items[i].Color with { A = Maths.Blend(from[i], isLit ? 1 : 0, share) };
                }
            }
        }
    }
}
