namespace Wrenfold.Core;

/// <summary>
/// The pictures of a thing by situation. A situation without one of its own shows the usual picture.
/// <code>looks = new(display) { [Weather.Rain] = wet };
/// looks.Show(weather);</code>
/// </summary>
public sealed class LookTable<TSituation>(SpriteDisplay? display, Sprite? usual = null) where TSituation : notnull
{
    readonly Dictionary<TSituation, Sprite> looks = [];
    readonly Sprite? usual = usual.Live() ?? display.Live()?.Sprite;

    public Sprite? this[TSituation situation]
    {
        get => looks.GetValueOrDefault(situation).Live() ?? usual.Live();
        set
        {
            if (value.Live() is { } sprite) looks[situation] = sprite;
        }
    }

    public void Show(TSituation situation)
    {
        if (display.Live() is { } shown) shown.Sprite = this[situation];
    }
}
