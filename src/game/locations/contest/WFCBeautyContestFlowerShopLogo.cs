/*
 * Tints a group of items with one colour from a list, picked by a stored index. Started tints with
 * the stored colour, and a tap steps the index and runs the same fade again.
 */
namespace Wrenfold.Custom.BeautyContest;

/// <summary>A flower that blooms in another colour at each tap.</summary>
public sealed class WFCBeautyContestFlowerShopLogo : WFBehaviour
{
    public float fadeTime = 0.2f;
    public Color[] flowerColors = [];
    public SceneObject[] itemsToChange = [];

    [Stored] int currentColorIndex;
    OneRun? fading;

    protected override void Started()
    {
        fading = new(this);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        fading.Start(YChangeColor());
        Taps.Hear(this, Object.First<WFClickableObject>(), HandlePointerDown);
    }

    void HandlePointerDown()
    {
        // A tap during a fade is dropped before the index moves, so no colour is skipped.
        if (fading!.IsRunning) return;
        currentColorIndex = new Ring(flowerColors.Length).Next(currentColorIndex);
        fading.Start(YChangeColor());
    }

    Steps YChangeColor()
    {
        foreach (var item in itemsToChange) Glide.Tint(this, item, flowerColors[currentColorIndex], fadeTime, Ease.Linear);
        // The glides run on their own; this wait keeps IsRunning true until they are due to end.
        yield return fadeTime;
    }
}
