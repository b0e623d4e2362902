namespace Wrenfold.Engine;

/// <summary>Puts a record class or struct into the class table, so that it can be saved and set by content.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class RecordAttribute : Attribute;

/// <summary>A private field that content sets and a save keeps, or a property that stands for such a field.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class StoredAttribute : Attribute;

/// <summary>A field that no save keeps. Content may still set it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class UnsavedAttribute : Attribute;

/// <summary>A name that a field had when older content or saves were written; that of a class is its full name.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class | AttributeTargets.Struct, AllowMultiple = true, Inherited = false)]
public sealed class FormerNameAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Components that are added, when missing, together with the marked one.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RequiresAttribute(params Type[] types) : Attribute
{
    public Type[] Types => types;
}

/// <summary>A virtual method that most classes leave empty. The class table knows which fill it: see <see cref="ClassInfo.Hooks"/>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class HookAttribute : Attribute;

/// <summary>A whole number that the content builder fills: it stands for the object in every save, for ever.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class IdentityAttribute : Attribute;

/// <summary>The identity of a certain thing. Content may name the template that gives it, instead of the number.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ThingIdentityAttribute : Attribute;

/// <summary>A text that names a method to be called: the content builder looks whether there is one.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class MethodNameAttribute : Attribute;

/// <summary>A text that names an event which a content machine is sent: the content builder knows by it what machines can hear.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SentEventAttribute : Attribute;
