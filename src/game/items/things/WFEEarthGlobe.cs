namespace Wrenfold.Extensions;

/// <summary>Turns for ever.</summary>
public sealed class WFEEarthGlobe : WFInteractive
{
    const float Interval = 0.1f;

    public Sprite[] sprites = [];

    SpriteDisplay? earth;

    protected override void Started() => FillFromCildren(out earth);

    protected override void Frame() => ChangingSpritesBetweenSeconds();

    /// <summary>By the clock: a suitcase ends all that runs in what it packs.</summary>
    void ChangingSpritesBetweenSeconds()
    {
        if (sprites.Length > 0 && earth.Live() is { } shown) shown.Sprite = sprites[(int)(Clock.Now / Interval) % sprites.Length];
    }
}
