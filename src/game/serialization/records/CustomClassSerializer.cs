namespace Wrenfold;

/// <summary>Writes a class by members that it names itself, instead of by its fields.</summary>
public abstract class CustomClassSerializer<T>() : DataSerializer(DataType.Object) where T : class, new()
{
    MemberSerializer members;

    protected abstract void LocalInit(ClassMemberAdder<T> members);

    protected override void Initialize(USerializer serializer)
    {
        var adder = new ClassMemberAdder<T>(serializer);
        LocalInit(adder);
        members = adder.GetMembers();
    }

    public override void WriteObject(object? value, SerializerOutput output)
    {
        if (value == null)
        {
            output.WriteNull();
            return;
        }
        var size = output.BeginSizeTrack();
        members.Write(value, output);
        output.WriteSizeTrack(size);
    }

    public override object? ReadObject(SerializerInput input, object? old)
    {
        if (!input.BeginReadSize(out var end)) return null;
        var value = old ?? new T();
        members.Read(value, input);
        input.EndObject(end);
        return value;
    }
}
