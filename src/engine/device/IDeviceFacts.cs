namespace Wrenfold.Engine;

public enum Platform { Desktop, Android, Apple }

public enum Reachability { None, Mobile, Local }

/// <summary>What the device says about itself, and the little that the app asks of it.</summary>
public interface IDeviceFacts
{
    Platform Platform { get; }

    /// <summary>The version number of the system's interface for apps; -1 where there is none.</summary>
    int SystemLevel { get; }

    /// <summary>The system in words.</summary>
    string SystemName { get; }

    string Model { get; }

    /// <summary>The same at each start on this device.</summary>
    string UniqueId { get; }

    int MemoryMb { get; }
    int FreeStorageMb { get; }
    Language Language { get; }
    Reachability Reachability { get; }

    /// <summary>By what the store and the siblings know this app.</summary>
    string AppIdentifier { get; }

    bool IsDebugBuild { get; }

    bool KeepsAwake { get; set; }

    /// <summary>Opens an address outside of the app; false when nothing takes it.</summary>
    bool OpenAddress(string address);

    /// <summary>Asks the program to end after this frame.</summary>
    void Quit();
}
