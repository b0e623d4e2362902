namespace Wrenfold.Engine;

/// <summary>The pieces of one collider. They are filled anew when it has moved, never made anew.</summary>
sealed class ConvexShapeList
{
    ConvexShape[] pieces = [];

    internal int Count { get; private set; }

    internal ReadOnlySpan<ConvexShape> All => pieces.AsSpan(0, Count);

    internal void Clear() => Count = 0;

    /// <summary>The next piece to fill.</summary>
    internal ConvexShape Next(float radius = 0)
    {
        if (Count == pieces.Length) Array.Resize(ref pieces, Math.Max(1, Count * 2));
        return (pieces[Count++] ??= new()).Begin(radius);
    }
}
