namespace Wrenfold.Engine;

/// <summary>Gives elements their sizes and places, by itself before each picture and touch, or at once when asked.</summary>
[Requires(typeof(LayoutRect))]
public abstract class Arranger : Behaviour
{
    static readonly List<Arranger> arrangers = [];
    static bool isSorted = true;
    int depth;

    static Arranger() => SceneObject.Rearranged += static _ => isSorted = false;

    public LayoutRect Layout => (LayoutRect)Transform;

    protected internal override void SwitchedOn()
    {
        arrangers.Add(this);
        isSorted = false;
    }

    protected internal override void SwitchedOff() => arrangers.Remove(this);

    public abstract void Arrange();

    /// <summary>From the outermost to the innermost, since sizes are handed down.</summary>
    internal static void ArrangeAll()
    {
        if (!isSorted) Sort();
        for (var i = 0; i < arrangers.Count; i++) arrangers[i].Arrange();
    }

    static void Sort()
    {
        isSorted = true;
        foreach (var arranger in arrangers)
        {
            arranger.depth = 0;
            for (var above = arranger.Transform.Parent; above != null; above = above.Parent) arranger.depth++;
        }
        arrangers.Sort(static (a, b) => a.depth != b.depth ? a.depth - b.depth : a.Order - b.Order);
    }
}
