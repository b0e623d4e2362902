using System.Runtime.InteropServices;

namespace Wrenfold;

/// <summary>Values that lie in a file as they do in memory.</summary>
public sealed class PlainSerializer<T>(DataType type) : DataSerializer<T>(type) where T : unmanaged
{
    public override void Write(T value, SerializerOutput output) => output.Write(value);

    public override T Read(SerializerInput input) => input.Read<T>();

    internal override void WriteMany(ReadOnlySpan<T> values, SerializerOutput output) => output.WriteBytes(MemoryMarshal.AsBytes(values));

    internal override void ReadMany(Span<T> values, SerializerInput input) => input.ReadBytes(MemoryMarshal.AsBytes(values));
}

/// <summary>Any byte but 0 means yes.</summary>
public sealed class BoolSerializer() : DataSerializer<bool>(DataType.Boolean)
{
    public override void Write(bool value, SerializerOutput output) => output.WriteBool(value);

    public override bool Read(SerializerInput input) => input.ReadBool();
}

public sealed class StringSerializer() : DataSerializer<string?>(DataType.String)
{
    public override void Write(string? value, SerializerOutput output) => output.WriteString(value);

    public override string? Read(SerializerInput input) => input.ReadString();
}

/// <summary>A moment stays the same one when it is read in another time zone.</summary>
public sealed class DateTimeSerializer() : DataSerializer<DateTime>(DataType.Int64)
{
    public override void Write(DateTime value, SerializerOutput output) => output.WriteInt64(value.ToBinary());

    public override DateTime Read(SerializerInput input) => DateTime.FromBinary(input.ReadInt64());
}

/// <summary>An enumeration is written as the number behind it.</summary>
sealed class EnumSerializer(Type type, DataSerializer number) : DataSerializer(number.DataType)
{
    public override void WriteObject(object? value, SerializerOutput output) => number.WriteObject(value, output);

    public override object? ReadObject(SerializerInput input, object? old) => Enum.ToObject(type, number.ReadObject(input, null)!);

    internal override MemberWriter ForMember(Member member) => number.ForMember(member);
}
