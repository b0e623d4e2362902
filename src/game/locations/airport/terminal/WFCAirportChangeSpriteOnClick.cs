namespace Wrenfold.Custom.Airport;

/// <summary>A tap changes one picture for the other, for good or for a while.</summary>
public sealed class WFCAirportChangeSpriteOnClick : TapReaction
{
    public SpriteDisplay? spriteRenderer;
    public Sprite? onSprite, offSprite;

    /// <summary>Seconds until the first picture is back; after as many again it can be tapped. 0 for never.</summary>
    public float timeToChangeBack;

    /// <summary>Which picture shows.</summary>
    public bool isOn;

    readonly WorkLock away;
    TapShow? change;

    public WFCAirportChangeSpriteOnClick() => away = new(this);

    protected override void Started() => change = new(this, null, Wait, ChangeBack);

    protected override void Tapped(Vector2 position)
    {
        if (timeToChangeBack == 0) HasBeenClicked();
        else change!.Play();
    }

    void HasBeenClicked()
    {
        isOn = !isOn;
        if (spriteRenderer.Live() is { } shown) shown.Sprite = isOn ? onSprite : offSprite;
    }

    Steps Wait()
    {
        HasBeenClicked();
        away.For(2 * timeToChangeBack, Object.First<BoxCollider>());
        yield return timeToChangeBack;
    }

    void ChangeBack() => HasBeenClicked();
}
