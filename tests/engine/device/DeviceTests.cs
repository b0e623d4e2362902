/*
 * Asks the desktop that runs the test for its facts, so the checks are ranges and not fixed
 * values. The id must be the same from a second instance, and a file address and an unknown app
 * are refused.
 */
namespace Wrenfold.Engine.Tests;

public sealed class DeviceTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheDesktopAnswersEveryQuestion()
    {
        var facts = new DesktopFacts();
        Assert.InRange(facts.MemoryMb, 100, int.MaxValue);
        Assert.InRange(facts.FreeStorageMb, 1, int.MaxValue);
        Assert.Equal(facts.UniqueId, new DesktopFacts().UniqueId);
        Assert.NotEqual(Language.Unknown, facts.Language);
        Assert.False(facts.OpenAddress("file:///etc/passwd"));
        Assert.False(new DesktopApps().Launch("com.lanterby.nowhere"));
    }
}
