namespace Wrenfold.Core;

/// <summary>
/// Writes a variable of a content machine that refers to an object. One whose name begins with "R_" may refer to something
/// in another room, and so in another file: the lasting identity of that follows behind it.
/// </summary>
sealed class StateMachineObjectSerialization(DataType type, ClassInfo info, ObjectRefProvider references) : DataSerializer(type)
{
    const string AcrossRooms = "R_";

    readonly ClassDataSerializer record = new(info);

    protected override void Initialize(USerializer serializer) => record.RootInitialize(serializer);

    public override void WriteObject(object? value, SerializerOutput output)
    {
        record.WriteObject(value, output);
        if (value is Variable variable) output.WriteInt(variable.Name.StartsWith(AcrossRooms, StringComparison.Ordinal) ? IdentityOf(variable.Boxed) : 0);
    }

    public override object? ReadObject(SerializerInput input, object? old)
    {
        if (record.ReadObject(input, old) is not Variable variable) return null;
        if (input.ReadInt() is var identity and not 0 && variable.Boxed == null) references.Unresolved.Add(new(identity, variable));
        return variable;
    }

    static int IdentityOf(object? value) =>
        ((value as SceneObject ?? (value as Component)?.Object).Live()?.First<WFIdentifier>()?.ID) ?? 0;
}
