/*
 * Saves a record whose exact class is known only from the value. WriteObject wraps it in an Any,
 * whose two members are the class name and the record; ReadObject unwraps it again. The name must
 * be read first, since Writer picks the record's serializer by the class found.
 */
namespace Wrenfold.Core;

/// <summary>Writes records of several classes that share an abstract one: the name of the class, then the record.</summary>
sealed class AnyRecordSerializer(Type type, USerializer serializer) : CustomClassSerializer<AnyRecordSerializer.Any>
{
    internal sealed class Any
    {
        public ClassInfo? Info;
        public object? Record;
    }

    protected override void LocalInit(ClassMemberAdder<Any> members)
    {
        // An unknown name, or a class that does not fit the type asked for, gives null, and then
        // the record is not made.
        members.AddField(1, any => any.Info!.Name, (any, name) => any.Info = ClassTable.TryFind(name, out var info) && info.Type.IsAssignableTo(type) ? info : null);
        members.Add(2, new Writer(serializer));
    }

    public override void WriteObject(object? value, SerializerOutput output) =>
        base.WriteObject(value == null ? null : new Any { Info = ClassTable.Of(value.GetType()), Record = value }, output);

    /// <summary>
    /// The old record is not filled again, as the saved one may be of another class.
    /// </summary>
    public override object? ReadObject(SerializerInput input, object? old) => ((Any?)base.ReadObject(input, null))?.Record;

    /// <summary>The record within a size of its own, since classes differ in how they end.</summary>
    sealed class Writer(USerializer serializer) : MemberWriter(DataType.Object)
    {
        public override void Write(object owner, SerializerOutput output)
        {
            var any = (Any)owner;
            var size = output.BeginSizeTrack();
            serializer.TryGetDataSerializer(any.Info!.Type)?.WriteObject(any.Record, output);
            output.WriteSizeTrack(size);
        }

        public override void Read(object owner, SerializerInput input)
        {
            var any = (Any)owner;
            if (!input.BeginReadSize(out var end)) return;
            // With no class, an abstract one or no input left, Record stays null. EndObject is
            // called all the same, with the end taken from the saved size.
            if (any.Info is { Type.IsAbstract: false } info && input.Remaining > 0) any.Record = serializer.TryGetDataSerializer(info.Type)?.ReadObject(input, null);
            input.EndObject(end);
        }

        /// <summary>
        /// Both then hold the same record; it is not cloned.
        /// </summary>
        public override void Copy(object from, object to) => ((Any)to).Record = ((Any)from).Record;
    }
}
