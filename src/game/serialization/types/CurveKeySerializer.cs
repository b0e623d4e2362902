/*
 * Stores a curve key as a fixed row of six floats and one byte, with no flags or length of its
 * own.
 */
namespace Wrenfold.Core;

public sealed class CurveKeySerializer() : DataSerializer<CurveKey>(DataType.CurveKey)
{
    /// <summary>
    /// 6 * 4 + 1 = 25 bytes; it must grow with any field added to Write.
    /// </summary>
    internal const int Size = 6 * sizeof(float) + 1;

    public override void Write(CurveKey key, SerializerOutput output)
    {
        output.EnsureNext(Size);
        output.WriteFloat(key.Time);
        output.WriteFloat(key.Value);
        output.WriteFloat(key.InTangent);
        output.WriteFloat(key.OutTangent);
        output.WriteFloat(key.InWeight);
        output.WriteFloat(key.OutWeight);
        output.WriteByte((byte)key.Weights);
    }

    /// <summary>
    /// Constructor arguments and then initializers run in the order of the text, so their order
    /// here must stay that of Write.
    /// </summary>
    public override CurveKey Read(SerializerInput input) => new(input.ReadFloat(), input.ReadFloat(), input.ReadFloat(), input.ReadFloat())
    {
        InWeight = input.ReadFloat(),
        OutWeight = input.ReadFloat(),
        Weights = (KeyWeights)input.ReadByte(),
    };
}
