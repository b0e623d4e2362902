/*
 * Stores the owner, the saved children, X and Y, and then only those of seven further numbers that
 * the flag byte announces. Reading takes them in the same order and fills each gap with its usual
 * value. Asking for the owner or a child builds that object first if need be, so a hierarchy is
 * read by recursion.
 */
namespace Wrenfold.Core;

/// <summary>Writes where an object is, and its children in their order. Values that are next to the usual ones are left out.</summary>
sealed class TransformSerializer(ObjectRefProvider references) : HierarchySerializer(typeof(Transform), references)
{
    /// <summary>The smallest step in depth that content uses.</summary>
    const float Threshold = 0.01f;

    /// <summary>The numbers that may be missing, in the order in which they are written.</summary>
    static readonly (byte Flag, float Usual)[] optional = [(128, 0), (2, 1), (4, 1), (8, 1), (16, 0), (32, 0), (64, 0)];

    protected override void Write(EngineObject thing, SerializerOutput output)
    {
        var transform = (Transform)thing;
        var (place, scale, angles) = (transform.LocalPosition, transform.LocalScale, transform.LocalAngles);
        ReadOnlySpan<float> values = [place.Z, scale.X, scale.Y, scale.Z, angles.X, angles.Y, angles.Z];
        byte flags = 0;
        // The difference decides, not the value: a scale of 1.005 is left out and comes back as 1,
        // while 1.5 is written. NaN fails the comparison too and comes back as the usual value.
        for (var i = 0; i < values.Length; i++)
            if (MathF.Abs(values[i] - optional[i].Usual) >= Threshold) flags |= optional[i].Flag;

        output.WriteByte(flags);
        References.Write(transform.Object, output);
        // The reader loops by this number, so it must count exactly the children that the second
        // pass writes, by the same test.
        var children = 0;
        foreach (var child in transform.Children)
            if (References.IsSaved(child)) children++;
        output.Write7BitEncodedInt(children);
        foreach (var child in transform.Children)
            if (References.IsSaved(child)) References.Write(child, output);
        output.WriteFloat(place.X);
        output.WriteFloat(place.Y);
        for (var i = 0; i < values.Length; i++)
            if ((flags & optional[i].Flag) != 0) output.WriteFloat(values[i]);
    }

    protected override void Read(byte flags, SerializerInput input, ref EngineObject? made)
    {
        // With no owner from this load, made stays null and the rest of the record is left unread.
        if (References.ReadOwner(input) is not { } owner) return;
        var transform = owner.Transform;
        made = transform;
        for (var count = input.ReadCount(); count > 0; count--) References.ReadChild(input, transform);

        var (x, y) = (input.ReadFloat(), input.ReadFloat());
        Span<float> values = stackalloc float[optional.Length];
        for (var i = 0; i < values.Length; i++) values[i] = (flags & optional[i].Flag) != 0 ? input.ReadFloat() : optional[i].Usual;
        transform.LocalPosition = new(x, y, values[0]);
        transform.LocalScale = new(values[1], values[2], values[3]);
        transform.LocalAngles = new(values[4], values[5], values[6]);
    }
}
