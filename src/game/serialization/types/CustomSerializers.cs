/*
 * Maps a type to a factory for the serializer that writes and reads its values. Make looks the
 * type up in one table and runs the factory found there. The entries for byte, CurveKey, Curve and
 * PhysicsSurface use classes of their own; the others combine a data type with one lambda that
 * writes and one that reads.
 */
namespace Wrenfold.Core;

/// <summary>The types that have a form of their own in files: numbers, texts and values of the engine.</summary>
static class CustomSerializers
{
    /// <summary>
    /// Both lambdas of an entry must agree on order and width, or the next value is read from the
    /// wrong byte. A quaternion is written as X, Y, Z, W and read as three floats and then one. The
    /// bytes of a ColorBytes return as constructor arguments, which C# evaluates from left to
    /// right. An sbyte of -1 is stored as 255 and cast back to -1. DateTime shares DataType.Int64
    /// with long.
    /// </summary>
    static readonly Dictionary<Type, Func<DataSerializer>> map = new()
    {
        [typeof(bool)] = () => new ValueSerializer<bool>(DataType.Boolean, (output, value) => output.WriteBool(value), input => input.ReadBool()),
        [typeof(byte)] = () => new ByteSerializer(),
        [typeof(sbyte)] = () => new ValueSerializer<sbyte>(DataType.SByte, (output, value) => output.WriteByte((byte)value), input => (sbyte)input.ReadByte()),
        [typeof(char)] = () => new ValueSerializer<char>(DataType.Char, (output, value) => output.WriteUInt16(value), input => (char)input.ReadUInt16()),
        [typeof(short)] = () => new ValueSerializer<short>(DataType.Int16, (output, value) => output.WriteInt16(value), input => input.ReadInt16()),
        [typeof(ushort)] = () => new ValueSerializer<ushort>(DataType.UInt16, (output, value) => output.WriteUInt16(value), input => input.ReadUInt16()),
        [typeof(int)] = () => new ValueSerializer<int>(DataType.Int32, (output, value) => output.WriteInt(value), input => input.ReadInt()),
        [typeof(uint)] = () => new ValueSerializer<uint>(DataType.UInt32, (output, value) => output.WriteUInt(value), input => input.ReadUInt()),
        [typeof(long)] = () => new ValueSerializer<long>(DataType.Int64, (output, value) => output.WriteInt64(value), input => input.ReadInt64()),
        [typeof(ulong)] = () => new ValueSerializer<ulong>(DataType.UInt64, (output, value) => output.WriteUInt64(value), input => input.ReadUInt64()),
        [typeof(float)] = () => new ValueSerializer<float>(DataType.Single, (output, value) => output.WriteFloat(value), input => input.ReadFloat()),
        [typeof(double)] = () => new ValueSerializer<double>(DataType.Double, (output, value) => output.WriteDouble(value), input => input.ReadDouble()),
        [typeof(string)] = () => new ValueSerializer<string?>(DataType.String, (output, value) => output.WriteString(value), input => input.ReadString()),
        // A moment stays the same one when it is read in another time zone.
        [typeof(DateTime)] = () => new ValueSerializer<DateTime>(DataType.Int64, (output, value) => output.WriteInt64(value.ToBinary()), input => DateTime.FromBinary(input.ReadInt64())),
        [typeof(Vector2)] = () => new ValueSerializer<Vector2>(DataType.Vector2, (output, value) => output.WriteVector2(value), input => input.ReadVector2()),
        [typeof(Vector3)] = () => new ValueSerializer<Vector3>(DataType.Vector3, (output, value) => output.WriteVector3(value), input => input.ReadVector3()),
        [typeof(Vector4)] = () => new ValueSerializer<Vector4>(DataType.Vector4, (output, value) => output.WriteVector4(value), input => input.ReadVector4()),
        [typeof(Quaternion)] = () => new ValueSerializer<Quaternion>(DataType.Quaternion,
            (output, value) => output.WriteVector4(new(value.X, value.Y, value.Z, value.W)), input => new(input.ReadVector3(), input.ReadFloat())),
        [typeof(Color)] = () => new ValueSerializer<Color>(DataType.Color, (output, value) => output.WriteVector4((Vector4)value), input => (Color)input.ReadVector4()),
        [typeof(ColorBytes)] = () => new ValueSerializer<ColorBytes>(DataType.ColorBytes,
            (output, value) => output.WriteBytes([value.R, value.G, value.B, value.A]), input => new(input.ReadByte(), input.ReadByte(), input.ReadByte(), input.ReadByte())),
        [typeof(LayerBits)] = () => new ValueSerializer<LayerBits>(DataType.LayerBits, (output, value) => output.WriteInt(value.Mask), input => new(input.ReadInt())),
        [typeof(CurveKey)] = () => new CurveKeySerializer(),
        [typeof(Curve)] = () => new CurveSerializer(),
        [typeof(PhysicsSurface)] = () => new PhysicsSurfaceSerializer(),
    };

    /// <summary>
    /// Each call makes a new serializer. Only the exact type matches, so an enum is not found under
    /// its number type, nor a derived class under its base; null tells the caller that there is no
    /// entry.
    /// </summary>
    internal static DataSerializer? Make(Type type) => map.GetValueOrDefault(type)?.Invoke();
}
