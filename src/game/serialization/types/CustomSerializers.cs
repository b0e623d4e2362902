namespace Wrenfold;

/// <summary>The types that have a form of their own in files: numbers, texts and values of the engine.</summary>
static class CustomSerializers
{
    static readonly Dictionary<Type, Func<DataSerializer>> map = new()
    {
        [typeof(bool)] = () => new BoolSerializer(),
        [typeof(byte)] = () => new PlainSerializer<byte>(DataType.Byte),
        [typeof(sbyte)] = () => new PlainSerializer<sbyte>(DataType.SByte),
        [typeof(char)] = () => new PlainSerializer<char>(DataType.Char),
        [typeof(short)] = () => new PlainSerializer<short>(DataType.Int16),
        [typeof(ushort)] = () => new PlainSerializer<ushort>(DataType.UInt16),
        [typeof(int)] = () => new PlainSerializer<int>(DataType.Int32),
        [typeof(uint)] = () => new PlainSerializer<uint>(DataType.UInt32),
        [typeof(long)] = () => new PlainSerializer<long>(DataType.Int64),
        [typeof(ulong)] = () => new PlainSerializer<ulong>(DataType.UInt64),
        [typeof(float)] = () => new PlainSerializer<float>(DataType.Single),
        [typeof(double)] = () => new PlainSerializer<double>(DataType.Double),
        [typeof(string)] = () => new StringSerializer(),
        [typeof(DateTime)] = () => new DateTimeSerializer(),
        [typeof(Vector2)] = () => new PlainSerializer<Vector2>(DataType.Vector2),
        [typeof(Vector3)] = () => new PlainSerializer<Vector3>(DataType.Vector3),
        [typeof(Vector4)] = () => new PlainSerializer<Vector4>(DataType.Vector4),
        [typeof(Quaternion)] = () => new PlainSerializer<Quaternion>(DataType.Quaternion),
        [typeof(Color)] = () => new PlainSerializer<Color>(DataType.Color),
        [typeof(ColorBytes)] = () => new PlainSerializer<ColorBytes>(DataType.ColorBytes),
        [typeof(LayerBits)] = () => new PlainSerializer<LayerBits>(DataType.LayerBits),
        [typeof(CurveKey)] = () => new CurveKeySerializer(),
        [typeof(Curve)] = () => new CurveSerializer(),
    };

    internal static DataSerializer? Make(Type type) => map.GetValueOrDefault(type)?.Invoke();
}
