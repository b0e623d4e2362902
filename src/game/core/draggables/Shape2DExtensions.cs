/*
 * Tells whether one object lies inside another by comparing their colliders. IsInsideObject
 * gathers both sets into two static lists shared by all calls, and then each usable inner collider
 * needs a single outer one that holds it, first by bounds and then by outline.
 */
namespace Wrenfold.Core;

/// <summary>Whether one thing lies inside the outline of another.</summary>
public static class Shape2DExtensions
{
    const float Skin = 0.005f;

    static readonly List<Collider> inner = [], outer = [];

    public static bool BoundsIsEncapsulated(Box Encapsulator, Box Encapsulating) =>
        Encapsulator.Contains(Encapsulating.Min.Flat()) && Encapsulator.Contains(Encapsulating.Max.Flat());

    public static bool IsInsideCollider(Collider A, Collider B)
    {
        if (A == B || !BoundsIsEncapsulated(B.Bounds, A.Bounds)) return false;
        var gap = A.GapTo(B);
        if (gap.Distance >= 0) return false;
        // The outlines overlap here, so one point just beside each contact, 0.005 along the
        // normal, is tested against the other shape. Exactly one may lie inside; both or neither
        // counts as not inside.
        return A.Contains(gap.OnSecond - Skin * gap.Normal) ^ B.Contains(gap.OnFirst + Skin * gap.Normal);
    }

    public static bool IsColliderAInsideColliders(Collider A, List<Collider> colliders)
    {
        foreach (var collider in colliders)
            if (IsUsable(collider) && IsInsideCollider(A, collider)) return true;
        return false;
    }

    public static bool AreCollidersAInsideCollidersB(List<Collider> collidersA, List<Collider> collidersB)
    {
        foreach (var collider in collidersA)
            if (IsUsable(collider) && !IsColliderAInsideColliders(collider, collidersB)) return false;
        return true;
    }

    /// <summary>Whether all of A, with what hangs below it, lies inside B.</summary>
    public static bool IsInsideObject(SceneObject A, SceneObject B)
    {
        inner.Clear();
        outer.Clear();
        A.AllBelow(false, inner);
        B.AllBelow(false, outer);
        // Without the counts, an object with no colliders would pass as inside, since the loop
        // over an empty list ends in true.
        return inner.Count > 0 && outer.Count > 0 && AreCollidersAInsideCollidersB(inner, outer);
    }

    static bool IsUsable(Collider collider) => collider.Works && collider.Object.IsShown;
}
