/*
 * Checks the limits at which WFGameManager calls a device weak, and that a reset also works with
 * no save manager in the world.
 */
namespace Wrenfold.Tests;

public sealed class GameManagerTests : IDisposable
{
    readonly Location location = new();

    public void Dispose() => location.Dispose();

    /// <summary>
    /// On Desktop 1550 MB pass and 1549 do not. On Android level 22 is weak even with 8000 MB.
    /// </summary>
    [Theory]
    [InlineData(Platform.Desktop, -1, 1550, false)]
    [InlineData(Platform.Desktop, -1, 1549, true)]
    [InlineData(Platform.Android, 23, 1550, false)]
    [InlineData(Platform.Android, 22, 8000, true)]
    public void OnlyAWeakDeviceIsLeftWithoutSaves(Platform platform, int level, int memory, bool isWeak)
    {
        Device.Facts = new TestDevice { Platform = platform, SystemLevel = level, MemoryMb = memory };
        Assert.Equal(isWeak, WFGameManager.IsLowEndDevice());
    }

    [Fact]
    public void AWorldWithoutASaveManagerBeginsAnewToo()
    {
        WFSaveManager.Instance!.Remove();
        WFGameManager.Reset();
        Assert.True(Preferences.Has("RESET"));
    }
}
