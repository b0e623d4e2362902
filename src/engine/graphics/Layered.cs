namespace Wrenfold.Engine;

/// <summary>
/// One thing in the order of drawing, a display or a group of them. The layer counts first, then the order, then the
/// depth (a smaller z is nearer), then the place in the hierarchy.
/// </summary>
public abstract class Layered : Behaviour, IFollowTransform
{
    short order;

    /// <summary>The members of the group, or of the whole picture, among which it stands.</summary>
    internal DrawList? List;

    /// <summary>Its place in the hierarchy, counted through all scenes; 0 before the first count.</summary>
    internal int Number;

    /// <summary>What lets it look larger or smaller.</summary>
    internal Swelling? Swelling;

    /// <summary>Layer, order and depth in one number.</summary>
    internal ulong SortKey;

    /// <summary>Waits for its place in the list.</summary>
    internal bool IsArriving;

    bool isChanged;

    [Stored] public SortingLayer SortingLayer { get; set => Set(ref field, value); }

    /// <summary>16 bits with a sign: larger numbers are cut.</summary>
    [Stored]
    public int SortingOrder
    {
        get => order;
        set
        {
            var cut = (short)Math.Clamp(value, short.MinValue, short.MaxValue);
            if (order == cut) return;
            order = cut;
            Changed();
        }
    }

    /// <summary>Whether it comes later in the hierarchy. Of two with the same layer, order and depth that one covers the other.</summary>
    public bool ComesAfter(Layered other)
    {
        DrawOrder.CountAnew();
        return Number > other.Number;
    }

    protected internal override void Created() => Transform.Follow(this);

    protected internal override void Removed() => Transform.Unfollow(this);

    protected internal override void SwitchedOn()
    {
        DrawOrder.Join(this);
        isChanged = false;
        Changed();
    }

    protected internal override void SwitchedOff() => DrawOrder.Leave(this);

    void IFollowTransform.TransformMoved() => Changed();

    /// <summary>For what its picture depends on.</summary>
    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    /// <summary>To be called when anything changed that its picture depends on. The work waits until it is drawn.</summary>
    protected void Changed()
    {
        Outdated();
        if (isChanged || !IsOn) return;
        isChanged = true;
        DrawOrder.Changed.Add(this);
    }

    private protected virtual void Outdated() { }

    /// <summary>The layers are two steps apart, so that something can lie between them.</summary>
    private protected virtual ulong LayerHeight => (ulong)SortingLayer * 2;

    /// <summary>Works out anew where it belongs.</summary>
    internal void Refresh()
    {
        isChanged = false;
        // Floats order like whole numbers once the negative ones are turned round; the nearest comes last.
        // Only a look at the matrix makes sure that the next move is told.
        var bits = BitConverter.SingleToInt32Bits(Transform.Matrix.M43 + 0f);
        var depth = ~(uint)(bits < 0 ? ~bits : bits ^ int.MinValue);
        var key = LayerHeight << 48 | (ulong)(ushort)(order ^ short.MinValue) << 32 | depth;
        if (key == SortKey) return;
        SortKey = key;
        List?.Place(this);
    }
}
