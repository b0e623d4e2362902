/*
 * Writes and reads one class of record through its MemberSerializer, which Initialize must set
 * before either is used. The stack field counts how deep records of this class lie within each
 * other, since a record that contains itself would otherwise recurse without end.
 */
using System.Runtime.CompilerServices;

namespace Wrenfold.Core;

/// <summary>A record that refers to itself, directly or through others.</summary>
public sealed class CircularReferenceException(string message) : Exception(message);

/// <summary>Writes a record of the class table with the hashes of its fields' names.</summary>
public sealed class ClassDataSerializer(ClassInfo info) : SizedSerializer(DataType.Object)
{
    /// <summary>
    /// Up to 31 records of this class may nest; the next one throws, even where no circle exists,
    /// as in a long linked chain.
    /// </summary>
    const int MaxStack = 31;

    readonly bool isToldOfSaves = info.Type.IsAssignableTo(typeof(ISerializationCallbacks));
    MemberSerializer members;
    int stack;

    protected override void Initialize(USerializer serializer) => members = MemberSerializer.Of(info, serializer);

    protected override void WriteContent(object value, SerializerOutput output)
    {
        // Stands before the try: if it throws, nothing was counted, so the finally must not count
        // down.
        Enter();
        try
        {
            if (isToldOfSaves) ((ISerializationCallbacks)value).BeforeSerialize();
            members.Write(value, output);
        }
        finally
        {
            stack--;
        }
    }

    /// <summary>A value cannot be missing: it stays as it is.</summary>
    public override object? ReadObject(SerializerInput input, object? old) =>
        base.ReadObject(input, old) ?? (info.Type.IsValueType ? old ?? info.Make() : null);

    protected override object ReadContent(SerializerInput input, object? old)
    {
        // Fills the old record if there is one. If Make gives null, the object is created without
        // running any constructor or field initializer.
        var value = old ?? info.Make() ?? RuntimeHelpers.GetUninitializedObject(info.Type);
        Enter();
        try
        {
            members.Read(value, input);
        }
        finally
        {
            stack--;
        }
        // Reached only when all members were read without an exception.
        if (isToldOfSaves) ISerializationCallbacks.TellRead((ISerializationCallbacks)value);
        return value;
    }

    void Enter()
    {
        if (stack == MaxStack) throw new CircularReferenceException("The system does not support circular references!");
        stack++;
    }
}
