/*
 * Follows analytic events from the main pipe to the file in which this device keeps them, one JSON
 * object per line. Start builds the services and a sink around a fresh static pipe, a test then
 * invokes events and lets time pass on the stage, and Events reads the names back from the file.
 * The last test stands apart and checks only how a stored draw picks a group.
 */
using System.Text.Json.Nodes;
using ABTesting;
using Wrenfold.Analytics;

namespace Wrenfold.Tests;

public sealed class CountingTests : IDisposable
{
    readonly Stage stage = new();
    readonly TestDevice device = new();

    public CountingTests() => Device.Facts = device;

    public void Dispose() => stage.Dispose();

    static string[] Events => File.Exists(Written) ? [.. File.ReadAllLines(Written).Select(static line => JsonNode.Parse(line)!["event"]!.ToString())] : [];

    static string Written => Path.Combine(Folders.Own, "events.txt");

    static AnalyticsBackendManager Start()
    {
        AnalyticEventPipe.MainPipe = new();
        var services = new SceneObject("services");
        var backend = services.Add<AnalyticsBackendManager>();
        services.Add<BackendAnalytics>();
        services.Add<ABTestingController>();
        // Inactive until its pipe is set, so that the manager does not become active without one.
        var sink = new SceneObject("sink") { Active = false };
        sink.Add<AnalyticsEventsManager>().analyticEventPipe = AnalyticEventPipe.MainPipe;
        sink.Active = true;
        return backend;
    }

    [Fact]
    public void EventsWaitForTheServiceAndAreKeptOnThisDevice()
    {
        var backend = Start();
        AnalyticEventPipe.MainPipe.InvokeSimpleEvent("early");
        AnalyticEventPipe.MainPipe.InvokeCustomEvent("valued", new AnalyticEventPipe.AnalyticParameter("zero", 0L));
        stage.Wait(0.5f);
        Assert.Empty(Events);
        backend.Initialize();
        stage.Wait(0.5f);
        // Although "early" was invoked before Initialize, first_session comes ahead of it. The
        // user_ab events are left out of the comparison.
        Assert.Equal(["first_session", "early", "valued"], Events.Where(static name => name != "user_ab"));
        Assert.Contains("\"zero\":0", File.ReadAllText(Written));
    }

    [Fact]
    public void ADeviceThatIsLeftOutTellsNothing()
    {
        device.Model = "LARKMOOR Tab 3";
        Start().Initialize();
        AnalyticEventPipe.MainPipe.InvokeSimpleEvent("any");
        stage.Wait(1);
        Assert.Empty(Events);
    }

    [Theory]
    [InlineData(0, "a")]
    [InlineData(0.25f, "b")]
    [InlineData(0.5f, "b")]
    [InlineData(0.75f, "a")]
    [InlineData(1, "a")]
    public void AnInstallationStaysInItsGroup(float drawn, string expected)
    {
        // With equal weights, b gets the draws 0.25 and 0.5 and a gets both ends. Asking must not
        // change the stored draw, or an installation could switch groups.
        Preferences.Set("UserGroup", drawn);
        Assert.Equal(expected, ABTestingHelper.GetGroup<string>(0.5f, new(1, "a"), new(1, "b")));
        Assert.Equal(drawn, Preferences.Float("UserGroup"));
    }
}
