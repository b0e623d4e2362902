/*
 * Runs the writing and reading of files through one static output and one static input. A writer
 * or reader passed in as a delegate does the real work between attaching a stream and detaching
 * it, so such a delegate must not start another Write or TryRead of its own. Failed writes go on
 * to the caller, while failed reads are logged and come back as false.
 */
namespace Wrenfold.Core;

/// <summary>Files: all go through one writer and one reader, and a damaged one costs nothing but itself.</summary>
public sealed partial class WFSharing
{
    const int InputCapacity = 8192, OutputCapacity = 409600;

    /// <summary>
    /// LoadSharableObjects hangs its Gaps on this one instance, so they stay in force across the
    /// reads of many people.
    /// </summary>
    static SerializerInput _reusableInput = new(InputCapacity);
    static readonly SerializerOutput _reusableOutput = new(OutputCapacity);

    static void Write(string path, Action<SerializerOutput> write)
    {
        using var file = Files.CreateFile(path);
        Write(file, write);
    }

    static void Write(Stream file, Action<SerializerOutput> write)
    {
        _reusableOutput.SetStream(file);
        try
        {
            write(_reusableOutput);
            _reusableOutput.Flush();
        }
        finally
        {
            // Done after a failure too, or the shared output would stay bound to a stream that its
            // owner closes.
            _reusableOutput.Clear();
            _reusableOutput.SetStream(null);
        }
    }

    /// <summary>How often the present load may still wait for files that another program holds.</summary>
    int waits;

    /// <summary>False when the file is missing or damaged. One of this game's own is then set aside.</summary>
    bool TryRead<T>(string path, bool isOwn, Func<SerializerInput, T> read, out T? result)
    {
        result = default;
        if (!Files.FileExists(path)) return false;
        try
        {
            // Closed on leaving the try block, so SetAside does not move a file still held open
            // here.
            using var file = Open(path);
            if (TryRead(file, path, read, out result)) return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} cannot be opened: {error.Message}");
        }
        if (isOwn) SetAside(path);
        return false;
    }

    Stream Open(string path)
    {
        while (true)
        {
            try
            {
                // With waits at 3, a file that fails twice leaves one wait for all later files; at
                // 0 the exception passes to TryRead.
                return Files.OpenFileReadOnly(path);
            }
            catch (Exception error) when (waits > 0 && error is (IOException or UnauthorizedAccessException))
            {
                waits--;
                Thread.Sleep(Pause);
            }
        }
    }

    /// <summary>
    /// True means only that read did not throw: the result may be null, as from ReadPerson.
    /// </summary>
    static bool TryRead<T>(Stream file, string path, Func<SerializerInput, T> read, out T? result)
    {
        try
        {
            // LoadSharableObjects passes the same open stream once per person.
            file.Position = 0;
            _reusableInput.SetStream(file);
            result = read(_reusableInput);
            return true;
        }
        catch (Exception error)
        {
            Log.Warning($"{path} is damaged: {error.Message}");
            result = default;
            return false;
        }
        finally
        {
            _reusableInput.SetStream(null);
        }
    }

    /// <summary>What can neither be read nor moved must not be written over.</summary>
    void SetAside(string path)
    {
        try
        {
            Files.MoveFile(path, path + ".damaged");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} cannot be set aside: {error.Message}");
            isWhole = false;
        }
    }

    static void SaveStatics() => Write(At(GameName, STATICS_FILENAME), static output => StaticSaverBase.SaveData(serializer.Records, output));

    void LoadStatics() => TryRead(At(GameName, STATICS_FILENAME), isOwn: true, static input =>
    {
        StaticSaverBase.LoadData(serializer.Records, input);
        return true;
    }, out _);
}
