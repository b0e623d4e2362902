using System.Collections.Generic;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Wrenfold.Generator;

/// <summary>
/// Writes how the table gets at a member: directly where the language allows it, and past its accessibility
/// otherwise. Those ways are gathered by declaring class, since those of a generic class have to be generic too.
/// </summary>
sealed class Accessors(Compilation compilation)
{
    readonly Dictionary<INamedTypeSymbol, List<string>> ways = new(SymbolEqualityComparer.Default);
    int count;

    internal string Read(ISymbol member, string owner) => member switch
    {
        IFieldSymbol field when !field.IsReachable(compilation) => Field(field, owner),
        IPropertySymbol property when !property.GetMethod!.IsReachable(compilation) => Past(property.GetMethod!, owner, []),
        _ => $"{Plain(member.ContainingType, owner)}.{Escaped(member)}",
    };

    internal string Write(IPropertySymbol property, string owner, string value) => !property.SetMethod!.IsReachable(compilation) || property.SetMethod!.IsInitOnly
        ? Past(property.SetMethod!, owner, [value])
        : $"{Plain(property.ContainingType, owner)}.{Escaped(property)} = {value}";

    internal string Call(IMethodSymbol method, string owner, List<string> values) => method.IsReachable(compilation)
        ? $"{Plain(method.ContainingType, owner)}.{Escaped(method)}({string.Join(", ", values)})"
        : Past(method, owner, values);

    internal string Constructor(INamedTypeSymbol type)
    {
        var name = $"New{++count}";
        return $"{Add(type, $"[UnsafeAccessor(UnsafeAccessorKind.Constructor)] internal static extern {ClassWriter.Text(type)} {name}();")}{name}()";
    }

    internal void WriteTo(StringBuilder text)
    {
        foreach (var pair in ways)
        {
            text.AppendLine();
            var type = pair.Key;
            if (type.IsGenericType)
            {
                text.AppendLine($"    static class {Holder(type)}<{string.Join(", ", type.TypeParameters.Select(one => one.Name))}>{Constraints(type)}");
                text.AppendLine("    {");
            }
            foreach (var way in pair.Value) text.AppendLine("    " + way);
            if (type.IsGenericType) text.AppendLine("    }");
        }
    }

    string Field(IFieldSymbol field, string owner)
    {
        var name = $"{field.Name}{++count}";
        var way = $"[UnsafeAccessor(UnsafeAccessorKind.Field, Name = \"{field.Name}\")] internal static extern ref {ClassWriter.Text(field.OriginalDefinition.Type)} {name}({Owner(field)});";
        return $"{Add(field.ContainingType, way)}{name}({Given(field.ContainingType, owner)})";
    }

    string Past(IMethodSymbol method, string owner, List<string> values)
    {
        var name = $"{method.Name}{++count}";
        var first = method.OriginalDefinition;
        var parameters = string.Concat(first.Parameters.Select((one, index) => $", {ClassWriter.Text(one.Type)} v{index}"));
        var result = first.ReturnsVoid ? "void" : ClassWriter.Text(first.ReturnType);
        var way = $"[UnsafeAccessor(UnsafeAccessorKind.Method, Name = \"{method.Name}\")] internal static extern {result} {name}({Owner(method)}{parameters});";
        return $"{Add(method.ContainingType, way)}{name}({string.Join(", ", values.Prepend(Given(method.ContainingType, owner)))})";
    }

    /// <summary>Notes a way past the accessibility of a class, and answers with what stands before its name.</summary>
    string Add(INamedTypeSymbol type, string way)
    {
        if (!ways.TryGetValue(type.OriginalDefinition, out var list)) ways[type.OriginalDefinition] = list = [];
        list.Add(way);
        return type.IsGenericType ? $"{Holder(type)}<{string.Join(", ", type.TypeArguments.Select(ClassWriter.Text))}>." : "";
    }

    static string Holder(INamedTypeSymbol type) => $"Of{type.Name}{type.Arity}";

    static string Owner(ISymbol member) =>
        (member.ContainingType.IsValueType ? "ref " : "") + ClassWriter.Text(member.ContainingType.OriginalDefinition) + " o";

    static string Given(INamedTypeSymbol type, string owner) => type.IsValueType ? "ref " + Plain(type, owner) : Plain(type, owner);

    /// <summary>A value stands in a box, and is changed in there.</summary>
    static string Plain(INamedTypeSymbol type, string owner) =>
        type.IsValueType ? $"Unsafe.Unbox<{ClassWriter.Text(type)}>({owner})" : $"(({ClassWriter.Text(type)}){owner})";

    static string Escaped(ISymbol member) => SyntaxFacts.GetKeywordKind(member.Name) == SyntaxKind.None ? member.Name : "@" + member.Name;

    static string Constraints(INamedTypeSymbol type)
    {
        var text = new StringBuilder();
        foreach (var one in type.TypeParameters)
        {
            var parts = new List<string>();
            if (one.HasReferenceTypeConstraint) parts.Add("class");
            if (one.HasUnmanagedTypeConstraint) parts.Add("unmanaged");
            else if (one.HasValueTypeConstraint) parts.Add("struct");
            if (one.HasNotNullConstraint) parts.Add("notnull");
            parts.AddRange(one.ConstraintTypes.Select(ClassWriter.Text));
            if (one.HasConstructorConstraint) parts.Add("new()");
            if (parts.Count > 0) text.Append($" where {one.Name} : {string.Join(", ", parts)}");
        }
        return text.ToString();
    }
}
