namespace Wrenfold.Tests;

/// <summary>A device without space. Who writes to it locks it, so all processes with tests take turns.</summary>
sealed class FullDisk : IDisposable
{
    readonly FileLock turn = new(Path.Combine(Path.GetTempPath(), "wrenfold-full-disk"));

    public FullDisk() => Assert.True(SpinWait.SpinUntil(turn.TryTake, TimeSpan.FromMinutes(1)));

    /// <summary>Whatever is written to this path finds no space.</summary>
    public void Put(string path) => File.CreateSymbolicLink(path, "/dev/full");

    public void Dispose() => turn.Dispose();
}
