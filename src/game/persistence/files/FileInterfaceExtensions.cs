/*
 * Builds whole-file reads and writes out of the stream calls of an interface, so every kind of
 * folder gets them alike. The text and line helpers only encode, decode, split or join;
 * ReadAllBytes and WriteAllBytes do the work and check the path against the root. A write relies
 * on MoveFile replacing its target in one step.
 */
using System.Text;

namespace Wrenfold.Core;

/// <summary>Whole files through any interface.</summary>
public static class FileInterfaceExtensions
{
    const string Unfinished = ".new";

    public static byte[] ReadAllBytes(this IFileInterface files, string path)
    {
        CheckRoot(files, path);
        using var stream = files.OpenFileReadOnly(path);
        var bytes = new byte[stream.Length];
        // A single Read may return fewer bytes than asked for. ReadExactly goes on until the array
        // is full and throws when the stream ends early.
        stream.ReadExactly(bytes);
        return bytes;
    }

    public static string ReadAllText(this IFileInterface files, string path, Encoding? encoding = null) =>
        (encoding ?? Encoding.UTF8).GetString(files.ReadAllBytes(path));

    /// <summary>
    /// The two-character break stands first so that it counts once: "a\r\nb\n" gives "a", "b" and
    /// an empty last line.
    /// </summary>
    public static string[] ReadAllLines(this IFileInterface files, string path, Encoding? encoding = null) =>
        files.ReadAllText(path, encoding).Split(["\r\n", "\r", "\n"], StringSplitOptions.None);

    public static void WriteAllBytes(this IFileInterface files, string path, byte[] bytes) => files.WriteAllBytes(path, bytes, 0, bytes.Length);

    /// <summary>Writes beside the file and swaps at the end: whatever happens, it is old or new, never half.</summary>
    public static void WriteAllBytes(this IFileInterface files, string path, byte[] bytes, int offset, int count)
    {
        CheckRoot(files, path);
        try
        {
            using (var stream = files.CreateFile(path + Unfinished))
            {
                stream.Write(bytes, offset, count);
                // Comes before the move, or a power cut could leave the final name on content that
                // never reached the disk.
                stream.FlushToDisk();
            }
            // The stream has to be closed by now, as local storage opens it unshared.
            files.MoveFile(path + Unfinished, path);
        }
        catch
        {
            // An I/O failure here is only logged, so the caller still gets the first error.
            files.TryDelete(path + Unfinished);
            throw;
        }
    }

    /// <summary>For what is of no use any more: a failure is only noted.</summary>
    public static void TryDelete(this IFileInterface files, string path)
    {
        try
        {
            files.DeleteFile(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Cannot delete {path}: {error.Message}");
        }
    }

    public static void WriteAllText(this IFileInterface files, string path, string text, Encoding? encoding = null) =>
        files.WriteAllBytes(path, (encoding ?? Encoding.UTF8).GetBytes(text));

    public static void WriteAllLines(this IFileInterface files, string path, IEnumerable<string> lines, Encoding? encoding = null) =>
        files.WriteAllText(path, string.Join('\n', lines), encoding);

    public static Stream OpenOrCreateFile(this IFileInterface files, string sourcePath) =>
        files.FileExists(sourcePath) ? files.OpenFile(sourcePath) : files.CreateFile(sourcePath);

    /// <summary>Waits until the bytes would outlast a power cut.</summary>
    public static void FlushToDisk(this Stream stream)
    {
        if (stream is FileStream file) file.Flush(flushToDisk: true);
        else stream.Flush();
    }

    static void CheckRoot(IFileInterface files, string path)
    {
        if (!path.StartsWith(files.RootPath, StringComparison.Ordinal)) throw new IOException("Using bad path");
    }
}
