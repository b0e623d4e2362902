/*
 * Runs the Roslyn analyser on small pieces of source held in strings and checks what it reports.
 * Check compiles a piece in memory, insists that it has no errors and returns the analyser's
 * findings alone. The largest test fills Frame with one method per expression and traces each
 * finding back to its method by the source line it stands on.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Wrenfold.Generator;

namespace Wrenfold.Engine.Tests;

public class ReferenceAnalyserTests
{
    /// <summary>
    /// The .NET host lists the assemblies of the running program here, so the compiled pieces can
    /// refer to the engine as well as to the platform.
    /// </summary>
    static readonly MetadataReference[] references = [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!)
        .Split(Path.PathSeparator).Select(static file => MetadataReference.CreateFromFile(file))];

    /// <summary>
    /// ICarry is implemented by a component and INothing by no class, so a null test on carrier is
    /// a fault and one on nothing is not. Forwarded hands on the bare field, whereas Found goes
    /// through a method that calls Live.
    /// </summary>
    const string Frame = """
        using System.Collections.Generic;
        using Wrenfold.Engine;

        interface ICarry;
        interface INothing;

        class Cup : Component, ICarry
        {
            Cup field;
            ICarry carrier;
            INothing nothing;
            string text;
            List<Cup> list;
            Cup Stored { get; set; }
            Cup Forwarded => field;
            Cup Found => Find();
            Cup Find() => field.Live();

            TESTS
        }
        """;

    /// <summary>
    /// The first list must be reported and the second must not. What sets them apart is mostly
    /// where the reference comes from: a stored one is a fault, but one from Live, a method, a
    /// local or a parameter is sound.
    /// </summary>
    static readonly string[] faults =
    [
        "field == null",
        "null != field",
        "field is null",
        "field is not null",
        "field is { }",
        "given.field?.text",
        "field ?? given",
        "field ??= given",
        "carrier == null",
        "list[0] == null",
        "Stored == null",
        "Forwarded == null",
    ], sound =
    [
        "field.Live() == null",
        "field.Live()?.text",
        "Found == null",
        "Find() == null",
        "local == null || given is null",
        "Object.First<Cup>() ?? Find()",
        "Transform.Parent == null",
        "nothing == null || text is null || list == null",
        "field == given",
    ];

    /// <summary>All in one class: the compiler takes its time to begin.</summary>
    [Fact]
    public async Task AKeptReferenceIsNotTestedForNull()
    {
        string[] tests = [.. faults, .. sound];
        // Each method takes one line, so a line identifies its expression. The return type is
        // object because the expressions give truth values, strings and cups.
        var methods = tests.Select(static (test, i) => $"object Test{i}(Cup given) {{ var local = Find(); return {test}; }}");

        var found = await Check(Frame.Replace("TESTS", string.Join(Environment.NewLine, methods)));

        Assert.All(found, static fault => Assert.Equal("WREN001", fault.Id));
        // Comparing whole lists catches missed faults and false alarms alike. The blank and the
        // bracket around the number keep Test1 from matching Test12.
        Assert.Equal(faults, tests.Where((_, i) => found.Any(fault => LineOf(fault).Contains($" Test{i}("))));
    }

    static string LineOf(Diagnostic fault) => fault.Location.SourceTree!.GetText().Lines[fault.Location.GetLineSpan().StartLinePosition.Line].ToString();

    [Fact]
    public async Task APrivateComponentIsReportedSinceTheTableLacksIt()
    {
        var faults = await Check("class Outer { class Inner : Wrenfold.Engine.Component; }");

        Assert.StartsWith("\"Inner\" is private", Assert.Single(faults).GetMessage());
    }

    /// <summary>
    /// A Start that nobody calls is reported, but the same method is accepted once Started calls
    /// it.
    /// </summary>
    [Theory]
    [InlineData("void Start() { }", "Nothing calls \"Start\": write \"protected override void Started()\"")]
    [InlineData("void Start() { } protected override void Started() => Start();", null)]
    [InlineData("protected override void Started() { }", null)]
    public async Task AMethodThatTheEngineDoesNotKnowIsReported(string members, string? message)
    {
        var faults = await Check($"class Lamp : Wrenfold.Engine.Behaviour {{ {members} }}");

        // No finding gives null, which is what the sound cases expect, and more than one makes
        // SingleOrDefault throw.
        Assert.Equal(message, faults.SingleOrDefault()?.GetMessage());
    }

    static async Task<ImmutableArray<Diagnostic>> Check(string source)
    {
        var compilation = CSharpCompilation.Create("Checked", [CSharpSyntaxTree.ParseText(source)], references, new(OutputKind.DynamicallyLinkedLibrary));
        // A misspelt test source would leave types unresolved and could let the analyser stay
        // silent for the wrong reason, so errors stop the test here.
        Assert.DoesNotContain(compilation.GetDiagnostics(), one => one.Severity == DiagnosticSeverity.Error);
        return await compilation.WithAnalyzers([new ReferenceAnalyser()]).GetAnalyzerDiagnosticsAsync();
    }
}
