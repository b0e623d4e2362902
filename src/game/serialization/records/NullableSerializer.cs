/*
 * Boxes a present value in a StrongBox, so that MemberSerializer can treat the box as an owner
 * with one member; for null the base class writes a marker instead and calls none of this.
 */
using System.Runtime.CompilerServices;

namespace Wrenfold.Core;

/// <summary>A value that may be missing: a record with the value as its one field, or none.</summary>
sealed class NullableSerializer(DataSerializer value) : SizedSerializer(DataType.Object)
{
    /// <summary>
    /// The hash of this text is stored in each record: under another text, records already written
    /// would no longer match.
    /// </summary>
    readonly MemberSerializer members = new([new(TextHash.Of("value"), new Writer(value))]);

    protected override void Initialize(USerializer serializer) => value.RootInitialize(serializer);

    protected override void WriteContent(object present, SerializerOutput output) => members.Write(new StrongBox<object?>(present), output);

    protected override object? ReadContent(SerializerInput input, object? old)
    {
        // When the stored table has no entry of this key and kind, old comes back unchanged.
        var box = new StrongBox<object?>(old);
        members.Read(box, input);
        return box.Value;
    }

    sealed class Writer(DataSerializer value) : MemberWriter(value.DataType)
    {
        public override void Write(object owner, SerializerOutput output) => value.WriteObject(((StrongBox<object?>)owner).Value, output);

        public override void Read(object owner, SerializerInput input) => ((StrongBox<object?>)owner).Value = value.ReadObject(input, null);

        public override void Copy(object from, object to) => ((StrongBox<object?>)to).Value = ((StrongBox<object?>)from).Value;
    }
}
