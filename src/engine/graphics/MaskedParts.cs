namespace Wrenfold.Engine;

/// <summary>Where something shows only inside or outside of masks. One box around things far apart would take in all between them: they have two, which are drawn one above the other.</summary>
sealed class MaskedParts
{
    internal List<Box> Boxes { get; } = [];

    internal void Find(Batcher batcher)
    {
        Boxes.Clear();
        var shape = Box.Empty;
        foreach (ref readonly var run in batcher.Runs)
        {
            if (run.State.ForgetsMasks) shape = Box.Empty;
            if (!run.State.IsMask && !run.State.IsMasked) continue;
            var box = Box.Empty;
            foreach (ref readonly var quad in batcher.Quads.Slice(run.First, run.Count)) box = box.With(quad.BoxAt(0));
            if (run.State.IsMask) shape = shape.With(box);
            else Add(run.State.Mask == MaskInteraction.Inside ? box.Within(shape) : box);
        }
        if (Boxes is [var low, var high] && Math.Max(low.Size.X, high.Size.X) * (low.Size.Y + high.Size.Y) >= AreaOf(low.With(high))) Join(0, 1);
    }

    void Add(in Box box)
    {
        if (box.IsEmpty) return;
        Boxes.Add(box);
        if (Boxes.Count <= 2) return;
        var (first, second) = Waste(0, 1) <= Math.Min(Waste(0, 2), Waste(1, 2)) ? (0, 1) : Waste(0, 2) <= Waste(1, 2) ? (0, 2) : (1, 2);
        Join(first, second);
    }

    void Join(int first, int second)
    {
        Boxes[first] = Boxes[first].With(Boxes[second]);
        Boxes.RemoveAt(second);
    }

    /// <summary>How much more a box around both takes than they do.</summary>
    float Waste(int first, int second) => AreaOf(Boxes[first].With(Boxes[second])) - AreaOf(Boxes[first]) - AreaOf(Boxes[second]);

    static float AreaOf(in Box box) => box.Size.X * box.Size.Y;
}
