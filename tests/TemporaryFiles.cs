using System.Runtime.CompilerServices;

/// <summary>In memory where there is room for them: a save waits for the disk, and tests save thousands of times.</summary>
static class TemporaryFiles
{
    const string Memory = "/dev/shm";
    const long Enough = 2L << 30;

    [ModuleInitializer]
    internal static void KeepInMemory()
    {
        if (Directory.Exists(Memory) && new DriveInfo(Memory).AvailableFreeSpace > Enough) Environment.SetEnvironmentVariable("TMPDIR", Memory);
    }
}
