using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

/// <summary>
/// Lets several processes share the tests of an assembly. TEST_ROUND names a folder of theirs: who makes the file of a test
/// first runs it, and then writes into it how many seconds it took, and whether it passed or failed. Without that folder this process runs all.
/// </summary>
public sealed class Share(IMessageSink messages) : XunitTestFramework(messages)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) =>
        Environment.GetEnvironmentVariable("TEST_ROUND") is { } round
            ? new Executor(assembly, round, SourceInformationProvider, DiagnosticMessageSink) : base.CreateExecutor(assembly);

    sealed class Executor(AssemblyName assembly, string round, ISourceInformationProvider sources, IMessageSink messages)
        : XunitTestFrameworkExecutor(assembly, sources, messages)
    {
        protected override async void RunTestCases(IEnumerable<IXunitTestCase> cases, IMessageSink results, ITestFrameworkExecutionOptions options)
        {
            using var runner = new Runner(round, TestAssembly, cases, DiagnosticMessageSink, results, options);
            await runner.RunAsync();
        }
    }

    sealed class Runner(string round, ITestAssembly assembly, IEnumerable<IXunitTestCase> cases, IMessageSink messages, IMessageSink results, ITestFrameworkExecutionOptions options)
        : XunitTestAssemblyRunner(assembly, cases, messages, results, options)
    {
        /// <summary>No test takes so long that is not caught in a loop.</summary>
        static readonly TimeSpan tooLong = TimeSpan.FromMinutes(5);

        /// <summary>What took longest in the last round comes first, and so does what is new: then all processes end at about the same time.</summary>
        protected override async Task<RunSummary> RunTestCollectionsAsync(IMessageBus bus, CancellationTokenSource cancel)
        {
            var all = new RunSummary();
            foreach (var test in TestCases.OrderByDescending(LastSeconds))
            {
                var note = Path.Combine(round, test.UniqueID);
                if (cancel.IsCancellationRequested || !TryTake(note, test.DisplayName)) continue;
                using var watch = new Timer(static _ => Process.GetCurrentProcess().Kill(), null, tooLong, Timeout.InfiniteTimeSpan);
                var begin = Stopwatch.GetTimestamp();
                var result = await RunTestCollectionAsync(bus, test.TestMethod.TestClass.TestCollection, [test], cancel);
                File.WriteAllText(note, FormattableString.Invariant($"{Stopwatch.GetElapsedTime(begin).TotalSeconds:0.00}\t{result.Total - result.Failed - result.Skipped}\t{result.Failed}\t{test.DisplayName}\n"));
                all.Aggregate(result);
            }
            return all;
        }

        static bool TryTake(string note, string name)
        {
            try
            {
                using var file = new StreamWriter(new FileStream(note, FileMode.CreateNew));
                // It stays so when this process breaks off.
                file.WriteLine($"0\t0\t1\t{name} did not end");
                return true;
            }
            catch (IOException)
            {
                return false;
            }
        }

        double LastSeconds(IXunitTestCase test)
        {
            var last = Path.Combine(round, "..", "last", test.UniqueID);
            return File.Exists(last) && double.TryParse(File.ReadAllText(last).Split('\t')[0], CultureInfo.InvariantCulture, out var seconds) ? seconds : double.MaxValue;
        }
    }
}
