namespace Wrenfold.Engine;

/// <summary>Whether a display shows everywhere or only where masks are, or are not.</summary>
public enum MaskInteraction : byte { None, Inside, Outside }

/// <summary>What quads have to share to be drawn in one go.</summary>
public readonly record struct DrawState(Texture Texture, Material? Material = null, Properties? Own = null, MaskInteraction Mask = default)
{
    /// <summary>The quads are a mask themselves: they leave no colour, only their shape.</summary>
    internal bool IsMask { get; init; }

    internal bool IsMasked => Mask != MaskInteraction.None;

    /// <summary>All masks so far are forgotten before these quads.</summary>
    internal bool ForgetsMasks { get; init; }

    internal bool Matches(in DrawState other) =>
        ReferenceEquals(Texture, other.Texture) && ReferenceEquals(Material, other.Material) && ReferenceEquals(Own, other.Own)
        && Mask == other.Mask && IsMask == other.IsMask && !other.ForgetsMasks;
}

/// <summary>A row of quads that are drawn in one go.</summary>
public readonly record struct Run(DrawState State, int First, int Count);

/// <summary>Takes up quads from back to front and joins neighbours that can be drawn in one go.</summary>
public sealed class Batcher
{
    Quad[] quads = new Quad[64];
    Run[] runs = new Run[64];
    int quadCount, runCount;

    public ReadOnlySpan<Quad> Quads => quads.AsSpan(0, quadCount);

    public ReadOnlySpan<Run> Runs => runs.AsSpan(0, runCount);

    public void Clear()
    {
        // The states hold on to textures and materials: none may outlive its scene here.
        Array.Clear(runs, 0, runCount);
        quadCount = runCount = 0;
    }

    /// <summary>Adds quads that the caller fills at once.</summary>
    public Span<Quad> Add(int count, in DrawState state)
    {
        var first = quadCount;
        quadCount += count;
        if (quadCount > quads.Length) Array.Resize(ref quads, Math.Max(quads.Length * 2, quadCount));
        if (runCount > 0 && runs[runCount - 1].State.Matches(state))
        {
            ref var last = ref runs[runCount - 1];
            last = last with { Count = last.Count + count };
        }
        else
        {
            if (runCount == runs.Length) Array.Resize(ref runs, runCount * 2);
            runs[runCount++] = new(state, first, count);
        }
        return quads.AsSpan(first, count);
    }

    /// <summary>Those that were added since there were so many.</summary>
    internal Span<Quad> Since(int count) => quads.AsSpan(count, quadCount - count);

    public void Add(in Quad quad, in DrawState state) => Add(1, state)[0] = quad;

    public void Add(ReadOnlySpan<Quad> several, in DrawState state) => several.CopyTo(Add(several.Length, state));
}
