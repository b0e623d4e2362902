namespace Wrenfold.Core;

public sealed class CurveKeySerializer() : DataSerializer<CurveKey>(DataType.CurveKey)
{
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

    public override CurveKey Read(SerializerInput input) => new(input.ReadFloat(), input.ReadFloat(), input.ReadFloat(), input.ReadFloat())
    {
        InWeight = input.ReadFloat(),
        OutWeight = input.ReadFloat(),
        Weights = (KeyWeights)input.ReadByte(),
    };
}

public sealed class CurveSerializer : CustomClassSerializer<Curve>
{
    protected override void LocalInit(ClassMemberAdder<Curve> members)
    {
        members.AddArrayField(1, curve => curve.Count, (curve, index) => curve[index],
            // A curve that a class begins with gives way to the stored one.
            (curve, _) => curve.Clear(), (curve, _, key) => curve.Add(key));
        members.AddField(3, curve => (byte)curve.Before, (curve, end) => curve.Before = (CurveEnd)end);
        members.AddField(4, curve => (byte)curve.After, (curve, end) => curve.After = (CurveEnd)end);
    }
}
