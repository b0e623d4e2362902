using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Wrenfold.Engine;

/// <summary>Replaces files whole: whenever the process ends, a file is old or new, never half.</summary>
public static class SafeFile
{
    const string Unfinished = ".new";

    /// <summary>Writes beside the file and swaps at the end. Errors reach the caller and leave the old file; so does a second write during the first.</summary>
    public static void Write(string path, Action<Stream> write)
    {
        var beside = path + Unfinished;
        var stream = new FileStream(beside, FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        try
        {
            using (stream)
            {
                write(stream);
                stream.Flush(flushToDisk: true);
            }
            File.Move(beside, path, overwrite: true);
        }
        catch
        {
            File.Delete(beside);
            throw;
        }
    }

    public static void Write(string path, byte[] bytes) => Write(path, stream => stream.Write(bytes));

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Gives the text of a file; false when it is missing or cannot be read.</summary>
    public static bool TryRead(string path, [NotNullWhen(true)] out string? text)
    {
        text = null;
        try
        {
            if (File.Exists(path)) text = File.ReadAllText(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Cannot read {path}: {error.Message}");
        }
        return text != null;
    }

    /// <summary>Whether a text from elsewhere can name a file without leading out of its folder.</summary>
    public static bool IsPlainName(string? name) =>
        !string.IsNullOrWhiteSpace(name) && name is not ("." or "..") && name.AsSpan().IndexOfAny("/\\:") < 0 && !name.Any(char.IsControl);
}
