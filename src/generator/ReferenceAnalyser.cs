using System;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Wrenfold.Generator;

/// <summary>
/// Finds references that are tested for null although what they refer to may have been removed. Only what is kept
/// can go stale: fields, stored properties and entries of arrays and lists. Results of methods, computed properties
/// and locals are fresh. The engine itself, which gives out true nulls and so has to test for them, is left alone.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class ReferenceAnalyser : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor staleReference = new(
        "WREN001", "Removed objects are not null",
        "\"{0}\" may refer to a removed object: test \"{0}.Live()\" instead", "Wrenfold", DiagnosticSeverity.Error, true);

    static readonly DiagnosticDescriptor hiddenClass = new(
        "WREN002", "Class outside the class table",
        "\"{0}\" is private, so the class table can't reach it: make it internal", "Wrenfold", DiagnosticSeverity.Error, true);

    static readonly DiagnosticDescriptor forgottenRecord = new(
        "WREN004", "Left out of saves",
        "No save and no content knows \"{0}\": mark {1} with [Record], or what is not to be kept with [Unsaved]", "Wrenfold", DiagnosticSeverity.Error, true);

    static readonly DiagnosticDescriptor unheardStep = new(
        "WREN005", "Never called",
        "Nothing calls \"{0}\": write \"protected override void {1}()\"", "Wrenfold", DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [staleReference, hiddenClass, forgottenRecord, unheardStep];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterSymbolAction(CheckClass, SymbolKind.NamedType);
        context.RegisterCompilationStartAction(start =>
        {
            if (start.Compilation.AssemblyName == Rules.Engine) return;
            var interfaces = new Lazy<ImmutableHashSet<INamedTypeSymbol>>(() => InterfacesOfObjects(start.Compilation));
            start.RegisterOperationAction(found => CheckTest(found, interfaces),
                OperationKind.Binary, OperationKind.IsPattern, OperationKind.ConditionalAccess, OperationKind.Coalesce, OperationKind.CoalesceAssignment);
        });
    }

    static void CheckClass(SymbolAnalysisContext context)
    {
        var type = (INamedTypeSymbol)context.Symbol;
        if (type.TypeKind is not (TypeKind.Class or TypeKind.Struct) || !type.StandsInTable()) return;
        if (!type.IsReachable(context.Compilation)) context.ReportDiagnostic(Diagnostic.Create(hiddenClass, type.Locations[0], type.Name));
        // Members of a generic class are listed by those below it.
        if (type.BaseType is { IsGenericType: false } above && above.IsForgotten()) context.ReportDiagnostic(Diagnostic.Create(forgottenRecord, type.Locations[0], above.Name, above.Name));
        foreach (var (member, record) in type.ForgottenMembers())
            context.ReportDiagnostic(Diagnostic.Create(forgottenRecord, member.Locations[0], member.Name, record.Name));
        foreach (var (method, step) in type.UnheardSteps())
            context.ReportDiagnostic(Diagnostic.Create(unheardStep, method.Locations[0], method.Name, step));
    }

    static void CheckTest(OperationAnalysisContext context, Lazy<ImmutableHashSet<INamedTypeSymbol>> interfaces)
    {
        if (Tested(context.Operation) is not { } tested) return;
        while (tested is IConversionOperation { OperatorMethod: null, IsTryCast: false } conversion) tested = conversion.Operand;
        if (!IsKept(tested)) return;
        if (!tested.Type.IsEngineObject() && !(tested.Type is INamedTypeSymbol { TypeKind: TypeKind.Interface } type && interfaces.Value.Contains(type.OriginalDefinition))) return;
        context.ReportDiagnostic(Diagnostic.Create(staleReference, tested.Syntax.GetLocation(), tested.Syntax.ToString()));
    }

    /// <summary>What an operation tests for null, if it does.</summary>
    static IOperation? Tested(IOperation operation) => operation switch
    {
        IBinaryOperation { OperatorKind: BinaryOperatorKind.Equals or BinaryOperatorKind.NotEquals } binary =>
            IsNull(binary.RightOperand) ? binary.LeftOperand : IsNull(binary.LeftOperand) ? binary.RightOperand : null,
        IIsPatternOperation pattern => TestsNull(pattern.Pattern) ? pattern.Value : null,
        IConditionalAccessOperation access => access.Operation,
        ICoalesceOperation coalesce => coalesce.Value,
        ICoalesceAssignmentOperation assignment => assignment.Target,
        _ => null,
    };

    static bool IsNull(IOperation operation) => operation.ConstantValue is { HasValue: true, Value: null };

    static bool TestsNull(IPatternOperation pattern) => pattern switch
    {
        INegatedPatternOperation not => TestsNull(not.Pattern),
        IConstantPatternOperation constant => IsNull(constant.Value),
        IRecursivePatternOperation => true,
        _ => false,
    };

    static bool IsKept(IOperation operation) => operation switch
    {
        IFieldReferenceOperation or IArrayElementReferenceOperation => true,
        IPropertyReferenceOperation { Property: var property } => property.ContainingAssembly.Name != Rules.Engine && (property.IsIndexer || IsStored(property)),
        _ => false,
    };

    /// <summary>Whether a property gives out a field as it is.</summary>
    static bool IsStored(IPropertySymbol property)
    {
        if (property.DeclaringSyntaxReferences.FirstOrDefault()?.GetSyntax() is not PropertyDeclarationSyntax syntax) return false;
        var result = syntax.ExpressionBody ?? syntax.AccessorList?.Accessors.FirstOrDefault()?.ExpressionBody;
        if (result != null) return result.Expression is IdentifierNameSyntax or FieldExpressionSyntax;
        return syntax.AccessorList?.Accessors.All(accessor => accessor.Body == null) == true;
    }

    /// <summary>The interfaces behind which a component or an asset may stand.</summary>
    static ImmutableHashSet<INamedTypeSymbol> InterfacesOfObjects(Compilation compilation)
    {
        var found = ImmutableHashSet.CreateBuilder<INamedTypeSymbol>(SymbolEqualityComparer.Default);
        foreach (var assembly in compilation.SourceModule.ReferencedAssemblySymbols.Append(compilation.Assembly))
            if (assembly.Name.StartsWith("Wrenfold") || assembly.Equals(compilation.Assembly, SymbolEqualityComparer.Default)) Add(assembly.GlobalNamespace);
        return found.ToImmutable();

        void Add(INamespaceOrTypeSymbol place)
        {
            foreach (var member in place.GetMembers().OfType<INamespaceOrTypeSymbol>()) Add(member);
            if (place is not INamedTypeSymbol { TypeKind: TypeKind.Class } type || !type.IsEngineObject()) return;
            foreach (var one in type.Interfaces)
            {
                found.Add(one.OriginalDefinition);
                foreach (var above in one.AllInterfaces) found.Add(above.OriginalDefinition);
            }
        }
    }
}
