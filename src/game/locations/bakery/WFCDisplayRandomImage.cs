/*
 * Picks a sprite at random once, when the object starts, and again whenever SetRandomSprite is
 * called; an empty list or missing display leaves the picture unchanged.
 */
namespace Wrenfold.Custom.Bakery;

/// <summary>Another picture every day.</summary>
public sealed class WFCDisplayRandomImage : WFBehaviour
{
    public List<Sprite> imageList = [];

    SpriteDisplay? _sr;

    protected override void Started()
    {
        _sr = Object.First<SpriteDisplay>();
        SetRandomSprite();
    }

    public void SetRandomSprite()
    {
        if (_sr.Live() is { } picture && imageList.Count > 0) picture.Sprite = imageList[Chance.Int(0, imageList.Count)];
    }
}
