using System.Runtime.CompilerServices;

namespace Wrenfold.Core;

/// <summary>
/// Writes and reads the values of one type. Those of plain types also have the typed form
/// <see cref="DataSerializer{T}"/>, which makes no objects on its way.
/// </summary>
public abstract class DataSerializer(DataType type)
{
    bool isInitialized;

    public DataType DataType => type;

    /// <summary>Lets it look for the serializers that it needs itself, once.</summary>
    public void RootInitialize(USerializer serializer)
    {
        if (isInitialized) return;
        isInitialized = true;
        Initialize(serializer);
    }

    protected virtual void Initialize(USerializer serializer) { }

    public abstract void WriteObject(object? value, SerializerOutput output);

    /// <summary>Reads into the object that is there, where it can be kept, and answers what is there from now on.</summary>
    public abstract object? ReadObject(SerializerInput input, object? old);

    /// <summary>What writes and reads a field or property of this type.</summary>
    internal virtual MemberWriter ForMember(Member member) => new ObjectWriter(member, this);

    /// <summary>What writes and reads an array or list with elements of this type.</summary>
    internal virtual DataSerializer ForMany(Type type, Type element) => new CollectionSerializer(type, element, this);
}

/// <summary>Writes and reads numbers, texts and the small values of the engine.</summary>
public abstract class DataSerializer<T>(DataType type) : DataSerializer(type)
{
    public abstract void Write(T value, SerializerOutput output);

    public abstract T Read(SerializerInput input);

    public override void WriteObject(object? value, SerializerOutput output) => Write((T)value!, output);

    public override object? ReadObject(SerializerInput input, object? old) => Read(input);

    internal virtual void WriteMany(ReadOnlySpan<T> values, SerializerOutput output)
    {
        foreach (var value in values) Write(value, output);
    }

    internal virtual void ReadMany(Span<T> values, SerializerInput input)
    {
        foreach (ref var value in values) value = Read(input);
    }

    // An enumeration is written as its number. Its member gives and takes the same thing under another name.
    internal override MemberWriter ForMember(Member member) => new ValueWriter<T>(this, Unsafe.As<Member<T>>(member));

    internal override DataSerializer ForMany(Type type, Type element)
    {
        if (type == typeof(T[])) return new ArrayDataSerializer<T>(this);
        if (type == typeof(List<T>)) return new ListDataSerializer<T>(this);
        return base.ForMany(type, element);
    }
}
