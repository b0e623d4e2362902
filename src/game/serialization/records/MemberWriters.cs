using System.Runtime.CompilerServices;

namespace Wrenfold.Core;

/// <summary>Writes and reads one member of an object. It is only ever given the objects that its serializer is for.</summary>
public abstract class MemberWriter(DataType type)
{
    public DataType DataType => type;

    public abstract void Write(object owner, SerializerOutput output);

    public abstract void Read(object owner, SerializerInput input);

    /// <summary>Gives one object what another of its class has.</summary>
    public abstract void Copy(object from, object to);
}

/// <summary>A member with a plain value.</summary>
sealed class ValueWriter<T>(DataSerializer<T> serializer, Member<T> member) : MemberWriter(serializer.DataType)
{
    public override void Write(object owner, SerializerOutput output) => serializer.Write(member.Read(owner), output);

    public override void Read(object owner, SerializerInput input) => member.Write(owner, serializer.Read(input));

    public override void Copy(object from, object to) => member.CopyValue(from, to);
}

/// <summary>A plain value that its owner gives and takes in a way of its own.</summary>
sealed class PropertyWriter<T, TMember>(DataSerializer<TMember> serializer, Func<T, TMember> get, Action<T, TMember> set)
    : MemberWriter(serializer.DataType) where T : class
{
    public override void Write(object owner, SerializerOutput output) => serializer.Write(get(Unsafe.As<T>(owner)), output);

    public override void Read(object owner, SerializerInput input) => set(Unsafe.As<T>(owner), serializer.Read(input));

    public override void Copy(object from, object to) => set(Unsafe.As<T>(to), get(Unsafe.As<T>(from)));
}

/// <summary>A member that holds a record, a reference or a list. What it holds already is read into.</summary>
sealed class ObjectWriter(Member member, DataSerializer serializer) : MemberWriter(serializer.DataType)
{
    public override void Write(object owner, SerializerOutput output) => serializer.WriteObject(member.Get(owner), output);

    public override void Read(object owner, SerializerInput input) => member.Set(owner, serializer.ReadObject(input, member.Get(owner)));

    public override void Copy(object from, object to) => member.Set(to, member.Get(from));
}

/// <summary>A member that refers to a component or an asset.</summary>
sealed class ReferenceWriter<T, TMember>(DataSerializer serializer, Func<T, TMember?> get, Action<T, TMember?> set)
    : MemberWriter(serializer.DataType) where T : class where TMember : class
{
    public override void Write(object owner, SerializerOutput output) => serializer.WriteObject(get(Unsafe.As<T>(owner)), output);

    public override void Read(object owner, SerializerInput input) => set(Unsafe.As<T>(owner), (TMember?)serializer.ReadObject(input, null));

    public override void Copy(object from, object to) => set(Unsafe.As<T>(to), get(Unsafe.As<T>(from)));
}

/// <summary>A row of elements that its owner gives and takes one by one.</summary>
sealed class FieldArrayWriter<T, TElement>(DataSerializer serializer, Func<T, int> getLength, Func<T, int, TElement> get,
    Action<T, int> setLength, Action<T, int, TElement> set) : MemberWriter(DataType.Array) where T : class
{
    public override void Write(object owner, SerializerOutput output)
    {
        var length = getLength(Unsafe.As<T>(owner));
        var size = output.BeginSizeTrack();
        output.WriteByte((byte)serializer.DataType);
        output.Write7BitEncodedInt(length);
        for (var i = 0; i < length; i++) serializer.WriteObject(get(Unsafe.As<T>(owner), i), output);
        output.WriteSizeTrack(size);
    }

    public override void Read(object owner, SerializerInput input)
    {
        if (!input.BeginReadSize(out var end)) return;
        var isKnown = (DataType)input.ReadByte() == serializer.DataType;
        var length = input.ReadCount();
        setLength(Unsafe.As<T>(owner), length);
        for (var i = 0; i < length && isKnown; i++) set(Unsafe.As<T>(owner), i, (TElement)serializer.ReadObject(input, null)!);
        input.EndObject(end);
    }
    public override void Copy(object from, object to)
    {
        var length = getLength(Unsafe.As<T>(from));
        setLength(Unsafe.As<T>(to), length);
        for (var i = 0; i < length; i++) set(Unsafe.As<T>(to), i, get(Unsafe.As<T>(from), i));
    }
}
