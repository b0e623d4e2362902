/*
 * Blends a picture into a random colour, once at the start and again at each press. The button is
 * held by the work lock for as long as the blend lasts, so presses do not pile up.
 */
namespace Wrenfold.Custom;

/// <summary>Takes another colour at each press.</summary>
public sealed class WFCDanceSchoolColorChanger : WFBehaviour
{
    /// <summary>Without one, the first picture here.</summary>
    public SpriteDisplay? toBeColored;
    public float coloringDuration = 1;

    readonly WorkLock work;
    WFClickableObject? clickable;

    public WFCDanceSchoolColorChanger() => work = new(this);

    protected override void Started()
    {
        Fill(out clickable);
        toBeColored = toBeColored.Live() ?? Object.FirstBelow<SpriteDisplay>();
        Taps.Hear(this, clickable, () =>
        {
            work.For(coloringDuration, clickable);
            Blend();
        });
        Blend();
    }

    void Blend()
    {
        if (toBeColored.Live() is not { } picture) return;
        // Red, green and blue are drawn separately; alpha is fixed at 1, so the picture ends
        // opaque.
        var color = new Color(Chance.Value, Chance.Value, Chance.Value, 1);
        Tweens.Tint(picture.Object, color, new() { Time = coloringDuration, Ease = Ease.Linear, Alone = true, Owner = this });
    }
}
