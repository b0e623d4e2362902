namespace Wrenfold.Core;

/// <summary>
/// Shows one of several things, or the first so many of them. The owner keeps the index in a field that is saved.
/// <code>pictures = new(images) { Index = count };
/// Taps.Hear(this, arrow, () => count = pictures.Next());</code>
/// </summary>
public sealed class OneShown
{
    readonly Ring ring;
    readonly Action<int, bool> show;
    int index;

    public OneShown(IReadOnlyList<SceneObject?> things) : this(things.Count, Switching.Each(things)) { }

    /// <summary>Pictures of one object, or of objects that have to stay.</summary>
    public OneShown(IReadOnlyList<Behaviour?> pictures) : this(pictures.Count, Switching.Each(pictures)) { }

    /// <param name="show">Shows or hides the one with this index.</param>
    public OneShown(int count, Action<int, bool> show) => (ring, this.show) = (new(count), show);

    /// <summary>-1 for none. What lies past the end is the last one.</summary>
    public int Index
    {
        get => index;
        set
        {
            index = value < 0 || ring.Count == 0 ? -1 : ring.Keep(value);
            for (var i = 0; i < ring.Count; i++) show(i, i == index);
        }
    }

    public int Next() => Index = ring.Next(index);

    public int Previous() => Index = ring.Previous(index);

    /// <summary>Another one than now.</summary>
    public int Random() => Index = ring.Random(notThis: index);

    /// <summary>Shows the one or the other of two things, such as a lamp that is lit and the same one dark.</summary>
    public static void Either(bool isOne, SceneObject? one, SceneObject? other)
    {
        if (one.Live() is { } first) first.Active = isOne;
        if (other.Live() is { } second) second.Active = !isOne;
    }

    /// <summary>The same for pictures of objects that have to stay.</summary>
    public static void Either(bool isOne, Behaviour? one, Behaviour? other)
    {
        if (one.Live() is { } first) first.Enabled = isOne;
        if (other.Live() is { } second) second.Enabled = !isOne;
    }

    /// <summary>The first so many at once; the last of them is the index.</summary>
    public void UpTo(int count)
    {
        index = Math.Clamp(count, 0, ring.Count) - 1;
        for (var i = 0; i < ring.Count; i++) show(i, i <= index);
    }
}
