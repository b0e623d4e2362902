using Microsoft.Win32.SafeHandles;

namespace Wrenfold.Desktop;

/// <summary>
/// One place runs once on a folder: whoever starts it again, or drives to one whose forgotten window still stands, sees one window.
/// A program that starts leaves its number. The one before it finds that, saves and ends, and only then the new one opens the world.
/// </summary>
sealed class Turn : IDisposable
{
    const int Patience = 10_000, Pause = 20;

    const string LockName = "Turn.lock", Fresh = "wrenfold-fresh-";

    readonly byte[] number = Guid.NewGuid().ToByteArray();
    SafeFileHandle? newest;
    FileLock? alone;

    /// <summary>A folder for a world that begins anew. It goes with the last who plays there, on whatever way through the town.</summary>
    public static string FreshFolder() => Directory.CreateTempSubdirectory(Fresh).FullName;

    /// <summary>The same place was started once more.</summary>
    public bool IsOver
    {
        get
        {
            Span<byte> found = stackalloc byte[number.Length];
            try
            {
                return newest != null && RandomAccess.Read(newest, found, 0) == found.Length && !found.SequenceEqual(number) && found.ContainsAnyExcept((byte)0);
            }
            catch (IOException)
            {
                // The folder is out of reach for a while.
                return false;
            }
        }
    }

    /// <summary>Waits until nobody else plays here. False when it was started once more meanwhile, and that one goes on.</summary>
    public bool Take()
    {
        try
        {
            newest = File.OpenHandle(Path.Combine(Folders.Own, "Turn.data"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new IOException($"Nothing can be kept in {Folders.Root}: {error.Message}", error);
        }
        Leave(number);
        alone = new(Path.Combine(Folders.Own, LockName));
        for (var waited = 0; !alone.TryTake(); waited += Pause)
        {
            if (IsOver) return false;
            if (waited >= Patience)
            {
                // One that was only slow, and has not read it yet, plays on.
                Leave(new byte[number.Length]);
                throw new StartException($"The place \"{Folders.App}\" is open in another window, which does not end. Please close that one first.");
            }
            Thread.Sleep(Pause);
        }
        return !IsOver;
    }

    void Leave(ReadOnlySpan<byte> sign)
    {
        try
        {
            RandomAccess.Write(newest!, sign, 0);
        }
        catch (IOException)
        {
            // On a full disk one plays without saves.
        }
    }

    public void Dispose()
    {
        newest?.Dispose();
        alone?.Dispose();
        if (alone == null || !Folders.Root.StartsWith(Path.Combine(Path.GetTempPath(), Fresh), StringComparison.Ordinal)) return;
        try
        {
            if (!Directory.GetFiles(Folders.Root, LockName, SearchOption.AllDirectories).Any(IsTaken)) Directory.Delete(Folders.Root, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Another one that ended at the same moment was first.
        }
    }

    static bool IsTaken(string path)
    {
        using var other = new FileLock(path);
        return !other.TryTake();
    }
}
