using System.Runtime.CompilerServices;

namespace Wrenfold;

/// <summary>A value that may be missing: a record with the value as its one field, or none.</summary>
sealed class NullableSerializer(DataSerializer value) : DataSerializer(DataType.Object)
{
    readonly MemberSerializer members = new([new(TextHash.Of("value"), new Writer(value))]);

    protected override void Initialize(USerializer serializer) => value.RootInitialize(serializer);

    public override void WriteObject(object? maybe, SerializerOutput output)
    {
        if (maybe == null)
        {
            output.WriteNull();
            return;
        }
        var size = output.BeginSizeTrack();
        members.Write(new StrongBox<object?>(maybe), output);
        output.WriteSizeTrack(size);
    }

    public override object? ReadObject(SerializerInput input, object? old)
    {
        if (!input.BeginReadSize(out var end)) return null;
        var box = new StrongBox<object?>(old);
        members.Read(box, input);
        input.EndObject(end);
        return box.Value;
    }

    sealed class Writer(DataSerializer value) : MemberWriter(value.DataType)
    {
        public override void Write(object owner, SerializerOutput output) => value.WriteObject(((StrongBox<object?>)owner).Value, output);

        public override void Read(object owner, SerializerInput input) => ((StrongBox<object?>)owner).Value = value.ReadObject(input, null);
    }
}
