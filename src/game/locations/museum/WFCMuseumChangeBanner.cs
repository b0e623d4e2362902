namespace Wrenfold.Custom;

/// <summary>A press gives two banners other pictures, never the same one to both.</summary>
public sealed class WFCMuseumChangeBanner : WFInteractive
{
    public List<Sprite> availableList = [];
    public RObject rightObject = new(), leftObject = new();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (leftObject.Target?.First<SpriteDisplay>() is not { } left || rightObject.Target?.First<SpriteDisplay>() is not { } right) return;
        Change(left, null);
        Change(right, left.Sprite);
    }

    void Change(SpriteDisplay banner, Sprite? taken)
    {
        var others = availableList.FindAll(picture => picture != banner.Sprite && picture != taken);
        if (others.Count > 0) banner.Sprite = others[Chance.Int(0, others.Count)];
    }
}
