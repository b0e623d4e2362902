/*
 * Holds attributes that carry plain data on a field: those with constructor arguments only keep
 * them for a reader. Each is limited to fields, so the compiler rejects it on a property or class.
 */
namespace Wrenfold.Core;

// What an editor of content is told about a field. The game itself never reads these.

[AttributeUsage(AttributeTargets.Field)]
public sealed class CommentAttribute(string commentString) : Attribute
{
    public string CommentString => commentString;
}

/// <summary>
/// Carries no value; its presence on the field is the whole message.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagsAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field)]
public sealed class MinMaxSliderAttribute(float min, float max) : Attribute
{
    /// <summary>
    /// In these initializers min and max mean the constructor parameters.
    /// </summary>
    public readonly float min = min, max = max;
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class TagTypeAttribute(WFTagsDefinitions.TagCategory.Type targetType) : Attribute
{
    public readonly WFTagsDefinitions.TagCategory.Type targetType = targetType;
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class TargetTypeAttribute(Type targetType) : Attribute
{
    public readonly Type targetType = targetType;
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class ObjectInResourcesTypeAttribute(Type type) : Attribute
{
    public Type ObjectType => type;
}
