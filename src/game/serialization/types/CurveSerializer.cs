namespace Wrenfold.Core;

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
