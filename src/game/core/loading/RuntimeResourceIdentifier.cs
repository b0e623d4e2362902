/*
 * Identifies a resource by class name and resource name, and compares by these two texts. The Type
 * itself is looked up from the stored text on first use and then remembered.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfold.Core;

/// <summary>Names one thing of the bundle that the loader scene opens: its class and its name there.</summary>
[Record]
public sealed class RuntimeResourceIdentifier : IEquatable<RuntimeResourceIdentifier>
{
    /// <summary>
    /// Holds the FullName that the ResourceType setter writes, without the assembly.
    /// </summary>
    [Stored] string? _assemblyQualifiedType;
    public string? ResourceUniqueIdentifier;
    Type? _resourceType;

    public Type? ResourceType
    {
        get
        {
            // A failed search is not remembered, so the next read searches again and null is
            // returned meanwhile.
            if (_resourceType == null && !string.IsNullOrEmpty(_assemblyQualifiedType) && ClassTable.TryFind(_assemblyQualifiedType, out var info))
                _resourceType = info.Type;
            return _resourceType;
        }
        set => (_resourceType, _assemblyQualifiedType) = (value, value?.FullName);
    }

    public bool Equals(RuntimeResourceIdentifier? other) =>
        other is not null && other._assemblyQualifiedType == _assemblyQualifiedType && other.ResourceUniqueIdentifier == ResourceUniqueIdentifier;

    public override bool Equals(object? obj) => Equals(obj as RuntimeResourceIdentifier);

    /// <summary>
    /// Multiplication binds before the XOR: part hashes 2 and 3 give 794 ^ 3 = 793. Both texts can
    /// change, so leave them alone while this is a key in a hashed collection.
    /// </summary>
    public override int GetHashCode() => (_assemblyQualifiedType?.GetHashCode() ?? 0) * 397 ^ (ResourceUniqueIdentifier?.GetHashCode() ?? 0);

    /// <summary>
    /// "is null" does not call this operator, which "a == null" would do without end. Two nulls are
    /// equal.
    /// </summary>
    public static bool operator ==(RuntimeResourceIdentifier? a, RuntimeResourceIdentifier? b) => a is null ? b is null : a.Equals(b);
    public static bool operator !=(RuntimeResourceIdentifier? a, RuntimeResourceIdentifier? b) => !(a == b);

    public sealed class Comparer : IEqualityComparer<RuntimeResourceIdentifier>
    {
        public bool Equals(RuntimeResourceIdentifier? x, RuntimeResourceIdentifier? y) => x == y;
        public int GetHashCode([DisallowNull] RuntimeResourceIdentifier obj) => obj.GetHashCode();
    }
}
