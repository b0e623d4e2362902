namespace Wrenfold.Core;

/// <summary>A file that one holder at a time can lock, in this app or another. Neither step waits.</summary>
public interface ILockFile : IDisposable
{
    void Lock();
    void Unlock();
}
