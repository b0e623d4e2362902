using System.Collections.Generic;
using System.Linq;
using Microsoft.CodeAnalysis;

namespace Wrenfold.Generator;

/// <summary>Which classes stand in the table, and which of their members.</summary>
static class Rules
{
    internal const string Engine = "Wrenfold.Engine";

    /// <summary>The parts of the life cycle that are called in lists, and the flag that puts a class on them.</summary>
    static readonly Dictionary<string, string> steps = new()
    {
        ["Frame"] = "Frame", ["LateFrame"] = "LateFrame", ["PhysicsStep"] = "PhysicsStep",
        ["ContactBegan"] = "Contacts", ["ContactLasts"] = "Contacts", ["ContactEnded"] = "Contacts",
        ["TriggerBegan"] = "Triggers", ["TriggerLasts"] = "Triggers", ["TriggerEnded"] = "Triggers",
    };

    internal static bool StandsInTable(this INamedTypeSymbol type) => !type.IsStatic && (type.IsEngineObject() || type.Has("Record"));

    internal static bool IsEngineObject(this ITypeSymbol? type)
    {
        for (var above = type; above != null; above = above.BaseType)
            if (above.IsOfEngine("EngineObject")) return true;
        return false;
    }

    internal static bool IsOfEngine(this ITypeSymbol type, string name) =>
        type.Name == name && type.ContainingNamespace?.ToDisplayString() == Engine;

    internal static bool IsReachable(this ISymbol symbol, Compilation compilation) =>
        compilation.IsSymbolAccessibleWithin(symbol, compilation.Assembly);

    internal static bool Has(this ISymbol symbol, string mark) => symbol.Marks(mark).Any();

    internal static IEnumerable<AttributeData> Marks(this ISymbol symbol, string mark) =>
        symbol.GetAttributes().Where(one => one.AttributeClass is { } type && type.IsOfEngine(mark + "Attribute"));

    /// <summary>The classes whose members a class has to list itself: its own, and the generic ones right above it.</summary>
    internal static IEnumerable<INamedTypeSymbol> Listed(this INamedTypeSymbol type)
    {
        var listed = new List<INamedTypeSymbol> { type };
        for (var above = type.BaseType; above is { IsGenericType: true }; above = above.BaseType) listed.Insert(0, above);
        return listed;
    }

    internal static IEnumerable<string> Steps(this INamedTypeSymbol type)
    {
        var found = new List<string>();
        for (INamedTypeSymbol? above = type; above != null && !above.IsOfEngine("Behaviour"); above = above.BaseType)
            foreach (var method in above.GetMembers().OfType<IMethodSymbol>())
                if (method.IsOverride && steps.TryGetValue(method.Name, out var step) && !found.Contains(step)) found.Add(step);
        return found;
    }

    internal static IEnumerable<string> Hooks(this INamedTypeSymbol type)
    {
        var found = new List<string>();
        for (INamedTypeSymbol? above = type; above != null; above = above.BaseType)
            found.AddRange(above.GetMembers().OfType<IMethodSymbol>().Where(method => method.IsOverride && method.First().Has("Hook")).Select(method => method.Name));
        return found.Distinct();
    }

    /// <summary>What a method overrides at last.</summary>
    static IMethodSymbol First(this IMethodSymbol method)
    {
        while (method.OverriddenMethod is { } above) method = above;
        return method;
    }

    internal static IEnumerable<ITypeSymbol> Required(this INamedTypeSymbol type)
    {
        var found = new List<ITypeSymbol>();
        for (INamedTypeSymbol? above = type; above != null; above = above.BaseType)
            found.InsertRange(0, above.Marks("Requires").SelectMany(mark => mark.ConstructorArguments[0].Values).Select(one => (ITypeSymbol)one.Value!));
        return found.Distinct<ITypeSymbol>(SymbolEqualityComparer.Default);
    }

    /// <summary>The fields and stored properties that content sets.</summary>
    internal static IEnumerable<ISymbol> Members(this INamedTypeSymbol type) => type.GetMembers().Where(IsMember);

    static bool IsMember(ISymbol member)
    {
        if (member.IsStatic || member.IsImplicitlyDeclared) return false;
        return member switch
        {
            IFieldSymbol { IsReadOnly: false } field => (IsOpen(field) || field.Has("Stored")) && CanBeStored(field.Type),
            IPropertySymbol { GetMethod: not null, SetMethod: not null, IsIndexer: false } property => property.Has("Stored") && CanBeStored(property.Type),
            _ => false,
        };
    }

    /// <summary>Whether a field takes part without a mark. Internal fields of the engine are its own bookkeeping.</summary>
    static bool IsOpen(IFieldSymbol field) => field.DeclaredAccessibility switch
    {
        Accessibility.Private => false,
        Accessibility.Internal => field.ContainingAssembly.Name != Engine,
        _ => true,
    };

    /// <summary>Fields that look as if they were kept, but are of a class that no save knows.</summary>
    internal static IEnumerable<(ISymbol Member, ITypeSymbol Record)> ForgottenMembers(this INamedTypeSymbol type) =>
        from field in type.GetMembers().OfType<IFieldSymbol>()
        where field is { IsStatic: false, IsReadOnly: false, IsImplicitlyDeclared: false } && (IsOpen(field) || field.Has("Stored")) && !field.Has("Unsaved")
        let inner = Inner(field.Type)
        where inner.IsForgotten()
        select ((ISymbol)field, inner);

    /// <summary>Whether a class or struct of the game itself could be a record, but is none.</summary>
    internal static bool IsForgotten(this ITypeSymbol type) =>
        type is { TypeKind: TypeKind.Class or TypeKind.Struct, SpecialType: SpecialType.None, ContainingAssembly.Name: "Wrenfold" }
        && !type.IsEngineObject() && !type.Has("Record");

    static ITypeSymbol Inner(ITypeSymbol type) => type switch
    {
        IArrayTypeSymbol array => Inner(array.ElementType),
        INamedTypeSymbol { Name: "List" or "Nullable", Arity: 1 } many => Inner(many.TypeArguments[0]),
        _ => type,
    };

    /// <summary>
    /// Values, records and references, and lists of them. Anything else, such as a dictionary or an action, is a matter
    /// of the class alone: a copy must not share it with the original.
    /// </summary>
    static bool CanBeStored(ITypeSymbol type) => type switch
    {
        IArrayTypeSymbol { Rank: 1 } array => CanBeStored(array.ElementType),
        INamedTypeSymbol { OriginalDefinition.SpecialType: SpecialType.System_Nullable_T } maybe => CanBeStored(maybe.TypeArguments[0]),
        INamedTypeSymbol { Name: "List", Arity: 1 } list => CanBeStored(list.TypeArguments[0]),
        { SpecialType: SpecialType.System_String } => true,
        { TypeKind: TypeKind.Interface } => type.ContainingNamespace?.ToDisplayString().StartsWith("System") == false,
        { TypeKind: TypeKind.Pointer or TypeKind.FunctionPointer } => false,
        { IsValueType: true } => type.IsUnmanagedType || type.Has("Record"),
        _ => type.IsEngineObject() || type.Has("Record") || type.IsOfEngine("Curve"),
    };

    /// <summary>The events that can be listened to by name.</summary>
    internal static IEnumerable<IEventSymbol> Events(this INamedTypeSymbol type) => type.GetMembers().OfType<IEventSymbol>().Where(one =>
        one is { IsStatic: false, IsOverride: false, DeclaredAccessibility: Accessibility.Public, Type: INamedTypeSymbol { DelegateInvokeMethod: { ReturnsVoid: true } raised } }
        && raised.Parameters.All(value => value.RefKind == RefKind.None && CanBeBoxed(value.Type)));

    /// <summary>Methods that are meant for the engine, as their names tell, but that it does not know: Start instead of Started.</summary>
    internal static IEnumerable<(IMethodSymbol Method, string Step)> UnheardSteps(this INamedTypeSymbol type) =>
        from method in type.GetMembers().OfType<IMethodSymbol>()
        where method is { DeclaredAccessibility: Accessibility.Private, ReturnsVoid: true, Parameters.IsEmpty: true, MethodKind: MethodKind.Ordinary }
        let step = type.LifeCycle().FirstOrDefault(step => step.StartsWith(method.Name) && step != method.Name)
        where step != null && !type.Mentions(method.Name)
        select (method, step);

    static IEnumerable<string> LifeCycle(this INamedTypeSymbol type)
    {
        for (var above = type.BaseType; above != null; above = above.BaseType)
            if (IsLifeCycle(above))
                foreach (var step in above.GetMembers().OfType<IMethodSymbol>())
                    if (step is { IsVirtual: true, ReturnsVoid: true, Parameters.IsEmpty: true }) yield return step.Name;
    }

    /// <summary>Whether the source of a class has a name more than once: where it is declared, and where it is used.</summary>
    static bool Mentions(this INamedTypeSymbol type, string name) =>
        type.DeclaringSyntaxReferences.SelectMany(static piece => piece.GetSyntax().DescendantTokens()).Count(token => token.ValueText == name) > 1;

    /// <summary>The methods that can be called by name. Those of the life cycle belong to the engine.</summary>
    internal static IEnumerable<IMethodSymbol> Callable(this INamedTypeSymbol type) => type.GetMembers().OfType<IMethodSymbol>().Where(IsCallable);

    static bool IsCallable(IMethodSymbol method)
    {
        if (method.MethodKind != MethodKind.Ordinary || method.IsStatic || method.IsGenericMethod || method.IsAbstract || method.IsImplicitlyDeclared) return false;
        if (method.Parameters.Length > 4 || method.ReturnsByRef || method.ReturnsByRefReadonly || !CanBeBoxed(method.ReturnType)) return false;
        if (method.Parameters.Any(one => one.RefKind != RefKind.None || !CanBeBoxed(one.Type))) return false;
        var first = method.First();
        return !first.IsVirtual || !(first.ContainingType.SpecialType == SpecialType.System_Object || IsLifeCycle(first.ContainingType));
    }

    static bool IsLifeCycle(ITypeSymbol type) =>
        type.IsOfEngine("EngineObject") || type.IsOfEngine("Component") || type.IsOfEngine("Behaviour") || type.IsOfEngine("DataAsset");

    static bool CanBeBoxed(ITypeSymbol type) => !type.IsRefLikeType && type.TypeKind is not (TypeKind.Pointer or TypeKind.FunctionPointer);
}
