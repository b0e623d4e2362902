namespace Wrenfold.Custom;

/// <summary>A tap gives its pictures other colours of a palette.</summary>
public sealed class WFCMallChangeColor : TapReaction
{
    public enum Mode { Sequence, Shuffle, Random, UniqueRandom, CommonRandom }

    public List<SpriteDisplay> item = [];

    /// <summary>The palette.</summary>
    public List<Color> color = [];
    public Mode mode;

    /// <summary>The colours that the pictures begin with join the palette, at its end or at its beginning.</summary>
    public bool addItemsColor, addToBeggining;

    /// <summary>Those that it has already do not join again.</summary>
    public bool uniqueColors;

    /// <summary>What lies below a picture is coloured too.</summary>
    public bool sameColorForChilds;
    public int index;

    /// <summary>Once and for all: the next morning the pictures have other colours.</summary>
    [Stored] bool hasItemsColor;

    protected override void Started()
    {
        if (!addItemsColor || hasItemsColor) return;
        hasItemsColor = true;
        var added = new List<Color>();
        foreach (var picture in item)
        {
            var known = uniqueColors ? color.IndexOf(picture.Color) : -1;
            if (known >= 0) Swap(color, known, 0);
            else added.Add(picture.Color);
        }
        color.InsertRange(addToBeggining ? 0 : color.Count, added);
    }

    protected override void Tapped(Vector2 position) => SetColors();

    void SetColors()
    {
        if (color.Count == 0) return;
        switch (mode)
        {
            case Mode.Sequence:
                foreach (var picture in item) SetColor(picture, color[index = (index + 1) % color.Count]);
                break;
            case Mode.Shuffle:
                WFUtilities.Shuffle(color);
                for (var i = 0; i < item.Count && i < color.Count; i++) SetColor(item[i], color[i]);
                break;
            case Mode.Random:
                foreach (var picture in item) SetColor(picture, Chance.Pick(color));
                break;
            case Mode.UniqueRandom:
                SetUniqueColors();
                break;
            case Mode.CommonRandom:
                var common = Chance.Pick(color);
                foreach (var picture in item) SetColor(picture, common);
                break;
        }
    }

    void SetUniqueColors()
    {
        var left = new List<Color>(color);
        foreach (var picture in item)
        {
            if (left.Count == 0) return;
            if (picture.Live() == null) continue;
            var chosen = GetUniqueRandom(left, picture.Color);
            SetColor(picture, left[chosen]);
            left.RemoveAt(chosen);
        }
    }

    /// <summary>One by chance, but another one than now if there is any.</summary>
    static int GetUniqueRandom(List<Color> tempColor, Color currentColor)
    {
        var start = Chance.Int(0, tempColor.Count);
        for (var i = 0; i < tempColor.Count; i++)
            if (tempColor[(start + i) % tempColor.Count] != currentColor) return (start + i) % tempColor.Count;
        return start;
    }

    void SetColor(SpriteDisplay picture, Color colour)
    {
        if (picture.Live() == null) return;
        picture.Color = colour;
        if (!sameColorForChilds) return;
        foreach (var part in picture.Object.AllBelow<SpriteDisplay>()) part.Color = colour;
    }

    public static void Swap<T>(IList<T> list, int indexA, int indexB) => (list[indexA], list[indexB]) = (list[indexB], list[indexA]);
}
