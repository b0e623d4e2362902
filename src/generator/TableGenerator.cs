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
            .Where(static one => one.File != null);

        context.RegisterSourceOutput(classes, static (output, one) => output.AddSource(one.File + ".g.cs", one.Source));

        var names = classes.Select(static (one, _) => (one.File, one.Names)).Collect();
        var assembly = context.CompilationProvider.Select(static (compilation, _) => compilation.AssemblyName ?? "");
        context.RegisterSourceOutput(names.Combine(assembly), static (output, all) =>
        {
            foreach (var shared in all.Left.Select(one => one.Names.Split(' ')[0]).Where(name => !name.Contains("+")).GroupBy(ShortName).Where(group => group.Count() > 1))
                output.ReportDiagnostic(Diagnostic.Create(sharedName, Location.None, string.Join(", ", shared)));
            output.AddSource("ClassTable.g.cs", WriteTable(all.Left, all.Right));
        });
    }

    /// <summary>Content names classes by their short names.</summary>
    static readonly DiagnosticDescriptor sharedName = new("WREN003", "Shared class name", "These classes need short names of their own: {0}", "Names", DiagnosticSeverity.Error, true);

    static string ShortName(string name) => name.Substring(name.LastIndexOfAny(['.', '+']) + 1);

    static bool MayStand(SyntaxNode node) =>
        node is TypeDeclarationSyntax type && (type.BaseList != null || type.AttributeLists.Count > 0) && node is not InterfaceDeclarationSyntax;

    static (string File, string Names, string Source) Describe(GeneratorSyntaxContext found)
    {
        if (found.SemanticModel.GetDeclaredSymbol(found.Node) is not INamedTypeSymbol type) return default;
        if (!type.StandsInTable() || !type.IsReachable(found.SemanticModel.Compilation)) return default;
        // A class written in several pieces is described once.
        if (type.DeclaringSyntaxReferences.Select(piece => piece.GetSyntax()).First(MayStand) != found.Node) return default;
        return new ClassWriter(type, found.SemanticModel.Compilation).Write();
    }

    static string WriteTable(ImmutableArray<(string File, string Names)> classes, string assembly)
    {
        if (classes.IsEmpty) return "";
        var text = new StringBuilder(ClassWriter.Header);
        text.AppendLine($"static class ClassTableOf{assembly.Replace('.', '_').Replace('-', '_')}");
        text.AppendLine("{");
        text.AppendLine("    [System.Runtime.CompilerServices.ModuleInitializer]");
        text.AppendLine($"    internal static void Fill() => ClassTable.Add(\"{assembly}\", \"{string.Join("\\n", classes.Select(one => one.Names))}\"u8, Make);");
        text.AppendLine();
        // Each makes itself: a method that made them all would bring in all their classes the first time it ran.
        text.AppendLine("    static ClassInfo Make(int number) => number switch");
        text.AppendLine("    {");
        for (var i = 0; i < classes.Length; i++) text.AppendLine($"        {i} => {classes[i].File}Info.New(),");
        text.AppendLine("        _ => null,");
        text.AppendLine("    };");
        text.AppendLine("}");
        return text.ToString();
    }
}
