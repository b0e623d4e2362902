namespace Wrenfold.Extensions;

/// <summary>Turns for ever.</summary>
public sealed class WFEEarthGlobe : WFInteractive
{
    const float Interval = 0.1f;

    public Sprite[] sprites = [];

    protected override void Started()
    {
        if (sprites.Length > 0 && FillFromCildren<SpriteDisplay>(out var earth)) Run(ChangingSpritesBetweenSeconds(earth));
    }

    Steps ChangingSpritesBetweenSeconds(SpriteDisplay earth)
    {
        for (var index = 0; ; index = (index + 1) % sprites.Length)
        {
            earth.Sprite = sprites[index];
            yield return Interval;
        }
    }
}
