using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

/// <summary>
/// Lets several processes share the tests of an assembly: with TEST_SHARE=2/4 this one runs the second quarter of the
/// classes. Without it, all run.
/// </summary>
public sealed class Share(IMessageSink messages) : XunitTestFramework(messages)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) =>
        new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink);

    sealed class Executor(AssemblyName assembly, ISourceInformationProvider sources, IMessageSink messages)
        : XunitTestFrameworkExecutor(assembly, sources, messages)
    {
        protected override void RunTestCases(IEnumerable<IXunitTestCase> cases, IMessageSink results, ITestFrameworkExecutionOptions options)
        {
            if (Environment.GetEnvironmentVariable("TEST_SHARE")?.Split('/') is [var part, var parts])
            {
                var bundles = cases.Select(BundleOf).Distinct().Order(StringComparer.Ordinal).Index()
                    .Where(one => one.Index % int.Parse(parts) == int.Parse(part) - 1).Select(one => one.Item).ToHashSet();
                cases = cases.Where(one => bundles.Contains(BundleOf(one)));
            }
            base.RunTestCases(cases, results, options);
        }

        /// <summary>What stays together in one process.</summary>
        static string BundleOf(IXunitTestCase one) =>
            one.TestMethod.TestClass.Class.GetCustomAttributes(typeof(DealtByCaseAttribute)).Any() ? one.DisplayName : one.TestMethod.TestClass.Class.Name;
    }
}

/// <summary>Each case of this class may run in another process: it has many, and they take long.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DealtByCaseAttribute : Attribute;
