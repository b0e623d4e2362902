namespace Wrenfold.Custom.Cinema;

/// <summary>A poster: each tap brings the next film.</summary>
public sealed class WFCCinemaEntrancePosters : WFBehaviour
{
    public List<Sprite> posters = [];

    /// <summary>The one that shows.</summary>
    public int index;

    protected override void Started()
    {
        Show();
        Taps.Hear(this, Object.First<IInput>(), () =>
        {
            index = new Ring(posters.Count).Next(index);
            Show();
        });
    }

    void Show()
    {
        if (posters.Count > 0 && Object.First<SpriteDisplay>() is { } paper) paper.Sprite = posters[new Ring(posters.Count).Keep(index)];
    }
}
