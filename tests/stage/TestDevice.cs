namespace Wrenfold.Engine;

/// <summary>A device as a test wants it, put in with <see cref="Device.Facts"/> until the world ends.</summary>
public sealed class TestDevice : IDeviceFacts
{
    public Platform Platform { get; set; } = Platform.Desktop;
    public int SystemLevel { get; set; } = -1;
    public string SystemName { get; set; } = "Test";
    public string Model { get; set; } = "Test";
    public string UniqueId { get; set; } = "test";
    public int MemoryMb { get; set; } = 8000;
    public int FreeStorageMb { get; set; } = 8000;
    public Language Language { get; set; } = Language.English;
    public Reachability Reachability { get; set; } = Reachability.Local;
    public string AppIdentifier { get; set; } = "com.lanterby.wrenfold";
    public bool IsDebugBuild { get; set; }
    public bool KeepsAwake { get; set; }
    public bool HasQuit { get; private set; }

    /// <summary>What was to be opened outside.</summary>
    public List<string> Opened { get; } = [];

    public bool OpenAddress(string address)
    {
        Opened.Add(address);
        return true;
    }

    public void Quit() => HasQuit = true;
}
