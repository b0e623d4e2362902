namespace Wrenfold.Core;

/// <summary>
/// Finds what writes and reads the values of a type, and remembers it.
/// </summary>
/// <param name="references">Writes references to objects of the engine; without it, fields that hold any but surfaces are left out.</param>
public sealed class USerializer(ObjectRefProvider? references = null)
{
    readonly Dictionary<Type, DataSerializer?> known = [];

    /// <summary>The serializer of a type, ready for use; null for a type that no save keeps.</summary>
    public DataSerializer? TryGetDataSerializer(Type type)
    {
        var serializer = Find(type);
        serializer?.RootInitialize(this);
        return serializer;
    }

    /// <summary>Writes one value; false when no save keeps its type.</summary>
    public bool Serialize<T>(SerializerOutput output, T value)
    {
        if (TryGetDataSerializer(TypeOf(value)) is not { } serializer) return false;
        serializer.WriteObject(value, output);
        return true;
    }

    /// <summary>Reads one value, into the object that is given where there is one.</summary>
    public bool TryDeserialize<T>(SerializerInput input, ref T? value)
    {
        if (TryGetDataSerializer(TypeOf(value)) is not { } serializer) return false;
        value = (T?)serializer.ReadObject(input, value);
        return true;
    }

    static Type TypeOf<T>(T? value) => value?.GetType() ?? typeof(T);

    /// <summary>Those of elements are made ready only with what holds them: a class may contain itself.</summary>
    DataSerializer? Find(Type type)
    {
        if (!known.TryGetValue(type, out var serializer)) known[type] = serializer = Make(type);
        return serializer;
    }

    DataSerializer? Make(Type type)
    {
        if (type.IsAssignableTo(typeof(EngineObject))) return references != null ? references.For(type) : CustomSerializers.Make(type);
        if (references != null && type == typeof(ObjectVariable)) return new StateMachineObjectSerialization(DataType.StateMachineObject, ClassTable.Of(type), references);
        if (references != null && type == typeof(SceneObjectVariable)) return new StateMachineObjectSerialization(DataType.StateMachineObjectRef, ClassTable.Of(type), references);
        if (CustomSerializers.Make(type) is { } custom) return custom;
        if (type.IsEnum) return new EnumSerializer(type, Find(Enum.GetUnderlyingType(type))!);
        if (type.IsSZArray) return ForMany(type, type.GetElementType()!);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)) return ForMany(type, type.GetGenericArguments()[0]);
        if (Nullable.GetUnderlyingType(type) is { } inner) return Find(inner) is { } value ? new NullableSerializer(value) : null;
        if (ClassTable.Find(type) is not { } info) return null;
        return type.IsAbstract ? new AnyRecordSerializer(type, this) : new ClassDataSerializer(info);
    }

    DataSerializer? ForMany(Type type, Type element) => Find(element)?.ForMany(type, element);
}
