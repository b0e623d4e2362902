/*
 * Writes and reads the chosen component through a serializer built for its actual class, so fields
 * of derived classes are covered. These serializers are built on first use and shared by all
 * savers of this kind.
 */
namespace Wrenfold.Core;

/// <summary>Keeps the fields of one component, but no references to others.</summary>
public sealed class WFComponentSaver : StaticSaverBase
{
    static readonly USerializer customSerializer = new();
    static readonly Dictionary<Type, ClassDataSerializer> _cachedMethods = [];

    public WFBehaviour? component;

    protected override void Save(USerializer serializer, SerializerOutput output)
    {
        if (component.Live() is { } part) GetSerializationMethods(part.GetType()).WriteObject(part, output);
    }

    protected override void Load(USerializer serializer, SerializerInput input)
    {
        if (component.Live() is { } part && input.Remaining > 0) GetSerializationMethods(part.GetType()).ReadObject(input, part);
    }

    static ClassDataSerializer GetSerializationMethods(Type type)
    {
        if (_cachedMethods.TryGetValue(type, out var methods)) return methods;
        methods = new(ClassTable.Of(type));
        // Initialized before it is stored: if this throws, the class stays out of the cache and
        // the next call tries again.
        methods.RootInitialize(customSerializer);
        return _cachedMethods[type] = methods;
    }
}
