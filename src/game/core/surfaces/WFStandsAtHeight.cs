namespace Wrenfold.Core;

/// <summary>Gives furniture its place among things that move about: what stands lower lies in front.</summary>
public sealed class WFStandsAtHeight : WFBehaviour
{
    /// <summary>Nothing covers what is farther away, and most of all stands in other rooms.</summary>
    const float AsFarAsARoom = 30;

    static readonly List<WFStandsAtHeight> all = [];

    /// <summary>How much higher than its ground its own place is: that of a tow truck is at its hook.</summary>
    public float above;

    /// <summary>Bars: whoever is behind them is seen, and takes what is handed through.</summary>
    public bool isSeeThrough;

    List<SpriteDisplay>? pictures;
    SortGroup? group;
    [Stored] Vector2 began;

    internal SortGroup? SortingGroup => group.Live();

    /// <summary>Where it stands.</summary>
    internal float Foot => WorldPositionY - above;

    /// <summary>It has come here from where it began, maybe the day before, and may go again.</summary>
    internal bool HasMoved => Vector2.Distance(WorldPosition, began) > 0.1f;

    protected override void Created()
    {
        Stand();
        if (began == default) began = WorldPosition;
        all.Add(this);
    }

    /// <summary>After it was moved.</summary>
    public void Stand()
    {
        if (Fill(out group)) group.SortingOrder = WFUtilities.GetOrderByY(Foot);
    }

    protected override void Removed() => all.Remove(this);

    /// <summary>The lowest furniture that is drawn over a place, and stands lower than what is there.</summary>
    internal static WFStandsAtHeight? Before(Vector2 place, float foot)
    {
        WFStandsAtHeight? lowest = null;
        foreach (var one in all)
            if (MathF.Abs(one.WorldPositionX - place.X) < AsFarAsARoom && !one.isSeeThrough && one.Foot is > 0 and var height && height < (lowest?.Foot ?? foot) && one.Covers(place)) lowest = one;
        return lowest;
    }

    bool Covers(Vector2 place)
    {
        if (!Object.IsShown) return false;
        foreach (var picture in pictures ??= Object.AllBelow<SpriteDisplay>(inactiveToo: true).FindAll(BelongsToIt))
            if (Covers(picture, place)) return true;
        return false;
    }

    /// <summary>Whether nobody sees through a picture there.</summary>
    internal static bool Covers(SpriteDisplay picture, Vector2 place)
    {
        const float opaque = 0.6f;
        return picture is { IsOn: true, Sprite: { } sprite, Color.A: > opaque } && picture.Bounds.Contains(place)
            && (picture.DrawMode != DrawMode.Simple || Outline.Contains(sprite.Outline, picture.Transform.ToLocal(place.At(0)).Flat()));
    }

    /// <summary>Not to whatever lies on it, which others may take away.</summary>
    static bool BelongsToIt(SpriteDisplay picture) => picture.Object.FirstAbove<WFDraggableObject>() == null;
}
