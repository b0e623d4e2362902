namespace Wrenfold.Engine;

public interface IFileLock : IDisposable
{
    /// <summary>Takes the lock; false when somebody else has it.</summary>
    bool TryTake();

    void Free();
}

/// <summary>
/// Keeps other apps, and other locks in this one, out while it is held. It never waits, and the system frees it
/// when the process dies. The file itself stays readable and empty.
/// </summary>
public sealed class FileLock(string path) : IFileLock
{
    FileStream? held;

    public bool TryTake()
    {
        if (held != null) return true;
        try
        {
            held = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 0);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public void Free()
    {
        held?.Dispose();
        held = null;
    }

    public void Dispose() => Free();
}
