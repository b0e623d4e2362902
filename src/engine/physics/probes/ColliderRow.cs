using System.Runtime.Intrinsics;

namespace Wrenfold.Engine;

/// <summary>
/// All colliders that are switched on, with their bounds side by side. Looking through all of them eight at a time is
/// faster than keeping a tree in order while things move.
/// </summary>
static class ColliderRow
{
    const int Lanes = 8;

    static readonly List<Collider> stale = [];
    static Collider?[] colliders = new Collider[512];
    static float[] left = new float[512], right = new float[512], bottom = new float[512], top = new float[512];

    /// <summary>As bits: the layer that each is on, and those of which it is told when a trigger is touched.</summary>
    static int[] on = new int[512], hears = new int[512];

    static Collider[] found = new Collider[64];
    static int foundCount;

    internal static int Count { get; private set; }

    internal static void Add(Collider collider)
    {
        if (collider.Slot >= 0) return;
        if (Count == colliders.Length) Grow();
        collider.Slot = Count++;
        colliders[collider.Slot] = collider;
    }

    internal static void Remove(Collider collider)
    {
        var slot = collider.Slot;
        if (slot < 0) return;
        var last = --Count;
        var moved = colliders[last]!;
        (colliders[slot], moved.Slot) = (moved, slot);
        (left[slot], right[slot], bottom[slot], top[slot], on[slot], hears[slot]) = (left[last], right[last], bottom[last], top[last], on[last], hears[last]);
        colliders[last] = null;
        collider.Slot = -1;
    }

    /// <summary>Its bounds will be asked for before the next look.</summary>
    internal static void Stale(Collider collider)
    {
        if (collider.WaitsForRow) return;
        collider.WaitsForRow = true;
        stale.Add(collider);
    }

    internal static void Put(Collider collider)
    {
        var slot = collider.Slot;
        if (slot < 0) return;
        (left[slot], right[slot], bottom[slot], top[slot]) = (collider.Min.X, collider.Max.X, collider.Min.Y, collider.Max.Y);
        (on[slot], hears[slot]) = (1 << collider.Object.Layer, collider.LayersHeard);
    }

    /// <summary>
    /// Those whose bounds touch the given ones, and that are on one of some layers or hear of one of others. The result holds until
    /// the next look.
    /// </summary>
    internal static ReadOnlySpan<Collider> Near(Vector2 min, Vector2 max, int layers, int heard = 0)
    {
        if (stale.Count > 0)
        {
            foreach (var collider in stale)
            {
                collider.WaitsForRow = false;
                collider.Refresh();
            }
            stale.Clear();
        }
        Vector256<float> fromX = Vector256.Create(min.X), toX = Vector256.Create(max.X);
        Vector256<float> fromY = Vector256.Create(min.Y), toY = Vector256.Create(max.Y);
        var (sought, told) = (Vector256.Create(layers), Vector256.Create(heard));
        // Through a span, storing needs no look at the kind of collider.
        var into = found.AsSpan();
        ref float lefts = ref left[0], rights = ref right[0], bottoms = ref bottom[0], tops = ref top[0];
        ref int ons = ref on[0], hearers = ref hears[0];
        var count = 0;
        for (var i = 0; i < Count; i += Lanes)
        {
            var at = (nuint)i;
            // Rooms stand side by side: most of all is out of the question by x alone.
            var bits = (Vector256.LessThanOrEqual(Vector256.LoadUnsafe(ref lefts, at), toX)
                & Vector256.GreaterThanOrEqual(Vector256.LoadUnsafe(ref rights, at), fromX)).ExtractMostSignificantBits();
            if (bits == 0) continue;
            bits &= (Vector256.LessThanOrEqual(Vector256.LoadUnsafe(ref bottoms, at), toY)
                & Vector256.GreaterThanOrEqual(Vector256.LoadUnsafe(ref tops, at), fromY)).ExtractMostSignificantBits();
            if (bits == 0) continue;
            var fits = Vector256.LoadUnsafe(ref ons, at) & sought | Vector256.LoadUnsafe(ref hearers, at) & told;
            bits &= ~Vector256.Equals(fits, Vector256<int>.Zero).ExtractMostSignificantBits();
            // Behind the last collider there is nothing of meaning.
            if (Count - i < Lanes) bits &= (1u << Count - i) - 1;
            for (; bits != 0; bits &= bits - 1)
            {
                if (count == into.Length)
                {
                    Array.Resize(ref found, count * 2);
                    into = found;
                }
                into[count++] = colliders[i + BitOperations.TrailingZeroCount(bits)]!;
            }
        }
        // What an earlier look has found may have gone since.
        if (count < foundCount) Array.Clear(found, count, foundCount - count);
        foundCount = count;
        return found.AsSpan(0, count);
    }

    internal static void Reset()
    {
        foreach (var collider in stale) collider.WaitsForRow = false;
        stale.Clear();
        Array.Clear(found);
        foundCount = 0;
    }

    static void Grow()
    {
        var size = Count * 2;
        Array.Resize(ref colliders, size);
        Array.Resize(ref left, size);
        Array.Resize(ref right, size);
        Array.Resize(ref bottom, size);
        Array.Resize(ref top, size);
        Array.Resize(ref on, size);
        Array.Resize(ref hears, size);
    }
}
