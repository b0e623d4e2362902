using System.Runtime.CompilerServices;

namespace Wrenfold;

/// <summary>For records that bring themselves into the form that is saved, and back.</summary>
public interface ISerializationCallbacks
{
    void BeforeSerialize();
    void AfterDeserialize();
}

/// <summary>A record that refers to itself, directly or through others.</summary>
public sealed class CircularReferenceException(string message) : Exception(message);

/// <summary>Writes a record of the class table with the hashes of its fields' names.</summary>
public sealed class ClassDataSerializer(ClassInfo info) : DataSerializer(DataType.Object)
{
    const int MaxStack = 31;

    readonly bool isToldOfSaves = info.Type.IsAssignableTo(typeof(ISerializationCallbacks));
    MemberSerializer members;
    int stack;

    protected override void Initialize(USerializer serializer) => members = MemberSerializer.Of(info, serializer);

    public override void WriteObject(object? value, SerializerOutput output)
    {
        if (value == null)
        {
            output.WriteNull();
            return;
        }
        Enter();
        try
        {
            if (isToldOfSaves) ((ISerializationCallbacks)value).BeforeSerialize();
            var size = output.BeginSizeTrack();
            members.Write(value, output);
            output.WriteSizeTrack(size);
        }
        finally
        {
            stack--;
        }
    }

    public override object? ReadObject(SerializerInput input, object? old)
    {
        // A value cannot be missing: it stays as it is.
        if (!input.BeginReadSize(out var end)) return info.Type.IsValueType ? old ?? info.Make!() : null;
        var value = old ?? info.Make?.Invoke() ?? RuntimeHelpers.GetUninitializedObject(info.Type);
        Enter();
        try
        {
            members.Read(value, input);
        }
        finally
        {
            stack--;
        }
        input.EndObject(end);
        if (isToldOfSaves) ((ISerializationCallbacks)value).AfterDeserialize();
        return value;
    }

    void Enter()
    {
        if (stack == MaxStack) throw new CircularReferenceException("The system does not support circular references!");
        stack++;
    }
}
