/*
 * Turns a FileLock, which reports a refusal by its result, into a lock that throws. The
 * constructor makes the file if needed, and Lock and Unlock work until Dispose, after which both
 * throw.
 */
namespace Wrenfold.Core;

/// <summary>A lock of local storage. The system frees it when its process dies.</summary>
public sealed class NativeLockFile : ILockFile
{
    readonly FileLock file;
    bool isClosed;

    public NativeLockFile(string path)
    {
        try
        {
            if (!File.Exists(path)) File.WriteAllBytes(path, []);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // UnauthorizedAccessException is not an IOException, so wrapping both gives callers
            // one type to catch.
            throw new IOException("Failed to open file! " + path, error);
        }
        file = new(path);
    }

    public void Lock()
    {
        Check();
        if (!file.TryTake()) throw new IOException("Cannot lock file");
    }

    public void Unlock()
    {
        Check();
        file.Free();
    }

    public void Dispose()
    {
        isClosed = true;
        file.Dispose();
    }

    void Check()
    {
        if (isClosed) throw new ObjectDisposedException(null, "Already disposed!");
    }
}
