using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Wrenfold.Generator;

namespace Wrenfold.Engine.Tests;

public class ReferenceAnalyserTests
{
    static readonly MetadataReference[] references = [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!)
        .Split(Path.PathSeparator).Select(static file => MetadataReference.CreateFromFile(file))];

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

            object Test(Cup given)
            {
                var local = Find();
                return TEST;
            }
        }
        """;

    [Theory]
    [InlineData("field == null", true)]
    [InlineData("null != field", true)]
    [InlineData("field is null", true)]
    [InlineData("field is not null", true)]
    [InlineData("field is { }", true)]
    [InlineData("given.field?.text", true)]
    [InlineData("field ?? given", true)]
    [InlineData("field ??= given", true)]
    [InlineData("carrier == null", true)]
    [InlineData("list[0] == null", true)]
    [InlineData("Stored == null", true)]
    [InlineData("Forwarded == null", true)]
    [InlineData("field.Live() == null", false)]
    [InlineData("field.Live()?.text", false)]
    [InlineData("Found == null", false)]
    [InlineData("Find() == null", false)]
    [InlineData("local == null || given is null", false)]
    [InlineData("Object.First<Cup>() ?? Find()", false)]
    [InlineData("Transform.Parent == null", false)]
    [InlineData("nothing == null || text is null || list == null", false)]
    [InlineData("field == given", false)]
    public async Task A_kept_reference_is_not_tested_for_null(string test, bool isFault)
    {
        var faults = await Check(Frame.Replace("TEST", test));

        Assert.Equal(isFault ? ["WREN001"] : [], faults.Select(fault => fault.Id));
    }

    [Fact]
    public async Task A_private_component_is_reported_since_the_table_lacks_it()
    {
        var faults = await Check("class Outer { class Inner : Wrenfold.Engine.Component; }");

        Assert.StartsWith("\"Inner\" is private", Assert.Single(faults).GetMessage());
    }

    static async Task<ImmutableArray<Diagnostic>> Check(string source)
    {
        var compilation = CSharpCompilation.Create("Checked", [CSharpSyntaxTree.ParseText(source)], references, new(OutputKind.DynamicallyLinkedLibrary));
        Assert.DoesNotContain(compilation.GetDiagnostics(), one => one.Severity == DiagnosticSeverity.Error);
        return await compilation.WithAnalyzers([new ReferenceAnalyser()]).GetAnalyzerDiagnosticsAsync();
    }
}
