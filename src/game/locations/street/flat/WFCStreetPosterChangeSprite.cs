namespace Wrenfold.Custom.Street;

/// <summary>A press shows another picture for a moment.</summary>
public sealed class WFCStreetPosterChangeSprite : WFBehaviour
{
    /// <summary>Seconds that the other picture shows, and those before it comes.</summary>
    public float timeToWait = 1, waitBefore;

    /// <summary>The other picture.</summary>
    public Sprite? sprite;

    protected override void Started()
    {
        if (!Fill<SpriteDisplay>(out var picture)) return;
        var own = picture.Sprite;
        _ = new TapShow(this, Object.First<WFClickableObject>(), Change, () => picture.Sprite = own, WhileRunning.Beside);

        Steps Change()
        {
            yield return waitBefore;
            picture.Sprite = sprite;
            yield return timeToWait;
        }
    }
}
