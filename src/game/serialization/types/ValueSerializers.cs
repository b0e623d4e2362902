namespace Wrenfold.Core;

/// <summary>Writes and reads a type that the streams know themselves.</summary>
sealed class ValueSerializer<T>(DataType type, Action<SerializerOutput, T> write, Func<SerializerInput, T> read) : DataSerializer<T>(type)
{
    public override void Write(T value, SerializerOutput output) => write(output, value);

    public override T Read(SerializerInput input) => read(input);
}

/// <summary>Many bytes, such as those of a picture, go as one.</summary>
sealed class ByteSerializer() : DataSerializer<byte>(DataType.Byte)
{
    public override void Write(byte value, SerializerOutput output) => output.WriteByte(value);

    public override byte Read(SerializerInput input) => input.ReadByte();

    internal override void WriteMany(ReadOnlySpan<byte> values, SerializerOutput output) => output.WriteBytes(values);

    internal override void ReadMany(Span<byte> values, SerializerInput input) => input.ReadBytes(values);
}

/// <summary>An enumeration is written as the number behind it.</summary>
sealed class EnumSerializer(Type type, DataSerializer number) : DataSerializer(number.DataType)
{
    public override void WriteObject(object? value, SerializerOutput output) => number.WriteObject(value, output);

    public override object? ReadObject(SerializerInput input, object? old) => Enum.ToObject(type, number.ReadObject(input, null)!);

    internal override MemberWriter ForMember(Member member) => number.ForMember(member);
}
