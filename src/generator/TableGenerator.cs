using System.Collections.Immutable;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Wrenfold.Generator;

/// <summary>
/// Writes the class table of an assembly: one file for each class, and one that adds them all when the assembly is
/// loaded. Only the adding runs at the start; everything else is made when it is asked for.
/// </summary>
[Generator]
public sealed class TableGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var classes = context.SyntaxProvider
            .CreateSyntaxProvider(static (node, _) => MayStand(node), static (found, _) => Describe(found))
            .Where(static one => one.Name != null);

        context.RegisterSourceOutput(classes, static (output, one) => output.AddSource(one.Name + ".g.cs", one.Source));

        var lines = classes.Select(static (one, _) => one.Line).Collect();
        var assembly = context.CompilationProvider.Select(static (compilation, _) => compilation.AssemblyName ?? "");
        context.RegisterSourceOutput(lines.Combine(assembly), static (output, all) =>
            output.AddSource("ClassTable.g.cs", WriteTable(all.Left, all.Right)));
    }

    static bool MayStand(SyntaxNode node) =>
        node is TypeDeclarationSyntax type && (type.BaseList != null || type.AttributeLists.Count > 0) && node is not InterfaceDeclarationSyntax;

    static (string Name, string Line, string Source) Describe(GeneratorSyntaxContext found)
    {
        if (found.SemanticModel.GetDeclaredSymbol(found.Node) is not INamedTypeSymbol type) return default;
        if (!type.StandsInTable() || !type.IsReachable(found.SemanticModel.Compilation)) return default;
        // A class written in several pieces is described once.
        if (type.DeclaringSyntaxReferences.Select(piece => piece.GetSyntax()).First(MayStand) != found.Node) return default;
        return new ClassWriter(type, found.SemanticModel.Compilation).Write();
    }

    static string WriteTable(ImmutableArray<string> lines, string assembly)
    {
        var text = new StringBuilder(ClassWriter.Header);
        text.AppendLine($"static class ClassTableOf{assembly.Replace('.', '_')}");
        text.AppendLine("{");
        text.AppendLine("    [System.Runtime.CompilerServices.ModuleInitializer]");
        text.AppendLine("    internal static void Fill()");
        text.AppendLine("    {");
        foreach (var line in lines) text.AppendLine("        " + line);
        text.AppendLine("    }");
        text.AppendLine("}");
        return text.ToString();
    }
}
