namespace Wrenfold.Core;

/// <summary>Lets the body of an answer run straight into a stream, which stays the caller's.</summary>
public sealed class StreamDownloader(Stream stream) : IWebReceiver
{
    long _contentLength;

    public event ProgressDelegate? Progress;

    public void Announced(long length) => _contentLength = length;

    public void Received(ReadOnlySpan<byte> piece)
    {
        stream.Write(piece);
        try
        {
            Progress?.Invoke((ulong)stream.Length, (ulong)_contentLength);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    public void Completed() => Progress = null;
}
