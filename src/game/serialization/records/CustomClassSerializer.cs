/*
 * LocalInit names the members once, during Initialize; the table built from them then writes and
 * reads the content that the base class frames with a size.
 */
namespace Wrenfold.Core;

/// <summary>Writes a class by members that it names itself, instead of by its fields.</summary>
public abstract class CustomClassSerializer<T>() : SizedSerializer(DataType.Object) where T : class, new()
{
    MemberSerializer members;

    protected abstract void LocalInit(ClassMemberAdder<T> members);

    protected override void Initialize(USerializer serializer)
    {
        var adder = new ClassMemberAdder<T>(serializer);
        LocalInit(adder);
        members = adder.GetMembers();
    }

    protected override void WriteContent(object value, SerializerOutput output) => members.Write(value, output);

    protected override object ReadContent(SerializerInput input, object? old)
    {
        // Members absent from the record keep what old or the constructor gave them.
        var value = old ?? new T();
        members.Read(value, input);
        return value;
    }
}
