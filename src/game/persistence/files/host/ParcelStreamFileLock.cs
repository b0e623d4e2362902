namespace Wrenfold.Core;

/// <summary>A lock in the files of another app. It is given back when this app ends.</summary>
public sealed class ParcelStreamFileLock(IFileLock held, string fileName) : ILockFile
{
    bool isDisposed;

    public void Lock()
    {
        Check();
        if (!held.TryTake()) throw new IOException("Cannot lock file");
    }

    public void Unlock()
    {
        Check();
        held.Free();
    }

    public void Dispose()
    {
        isDisposed = true;
        held.Dispose();
    }

    void Check()
    {
        if (isDisposed) throw new ObjectDisposedException(null, "Object already disposed! " + fileName);
    }
}
