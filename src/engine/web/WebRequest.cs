using System.Net;
using System.Net.Http.Headers;
using System.Text;

namespace Wrenfold.Engine;

/// <summary>How a request failed. An error status is a failure too.</summary>
public enum WebError { None, NoInternet, Status, Data, Aborted }

/// <summary>Takes the body of an answer in pieces, as they arrive, on the thread that sent the request.</summary>
public interface IWebReceiver
{
    /// <summary>The length that the server announced; 0 when it did not.</summary>
    void Announced(long length);
    void Received(ReadOnlySpan<byte> piece);
    void Completed();
}

/// <summary>
/// Fetches one address. It is sent once and then asked each frame, or awaited: what follows runs on the main thread.
/// A failure never throws; it stands in <see cref="Error"/>.
/// </summary>
public sealed class WebRequest(string address) : IDisposable
{
    const int PieceLength = 256 * 1024;

    static readonly HttpMessageInvoker internet = new(new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.All, ConnectTimeout = TimeSpan.FromSeconds(20) });
    static readonly HttpMessageInvoker files = new(new FolderAnswers(null));
    static FolderAnswers? folder;

    readonly HttpRequestMessage message = new();
    readonly CancellationTokenSource abort = new();
    Task? sending;
    HttpResponseHeaders? headers;
    HttpContentHeaders? bodyHeaders;
    long announced;

    public string Address => address;

    public bool IsDone => sending is { IsCompleted: true };

    public int Status { get; private set; }

    public WebError Error { get; private set; }

    public string ErrorText { get; private set; } = "";

    /// <summary>A text to hand over, in JSON.</summary>
    public string? Posted { get; init; }

    /// <summary>The whole body, unless a <see cref="Receiver"/> took it.</summary>
    public byte[] Body { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Body);

    public IWebReceiver? Receiver { get; set; }

    /// <summary>How much of the body has arrived. It grows also where the length is unknown.</summary>
    public long Received { get; private set; }

    /// <summary>From 0 to 1; 0 while the length is unknown.</summary>
    public float Progress => IsDone ? 1 : announced > 0 ? Received / (float)announced : 0;

    /// <summary>From now on a folder stands for the whole internet: host/path is the file. Null ends that.</summary>
    public static void AnswerFrom(string? path) => folder = path == null ? null : new(path);

    public void SetHeader(string name, string value) => message.Headers.TryAddWithoutValidation(name, value);

    /// <summary>A header of the answer, its name in any case; null when there is none.</summary>
    public string? Header(string name) =>
        headers != null && headers.TryGetValues(name, out var values) || bodyHeaders != null && bodyHeaders.TryGetValues(name, out values)
            ? string.Join(", ", values) : null;

    /// <summary>Sends it; asked again, it gives the same task. The task ends well whatever happens.</summary>
    public Task Send(CancellationToken cancel = default) => sending ??= Transfer(cancel);

    public void Abort() => abort.Cancel();

    public void Dispose()
    {
        Abort();
        message.Dispose();
    }

    async Task Transfer(CancellationToken cancel)
    {
        using var either = CancellationTokenSource.CreateLinkedTokenSource(abort.Token, cancel);
        try
        {
            message.RequestUri = new(address);
            if (Posted != null) (message.Method, message.Content) = (HttpMethod.Post, new StringContent(Posted, Encoding.UTF8, "application/json"));
            var isFile = message.RequestUri.IsFile;
            if (!isFile && folder == null && Device.Facts.Reachability == Reachability.None)
            {
                Fail(WebError.NoInternet, "No internet connection");
                return;
            }
            using var answer = await (isFile ? files : folder != null ? new(folder, false) : internet).SendAsync(message, either.Token);
            Status = (int)answer.StatusCode;
            headers = answer.Headers;
            bodyHeaders = answer.Content.Headers;
            if (Status >= 400) Fail(WebError.Status, $"{Status} {answer.ReasonPhrase}");
            await Receive(answer.Content, either.Token);
        }
        catch (OperationCanceledException)
        {
            Fail(WebError.Aborted, "Request aborted");
        }
        catch (HttpRequestException error)
        {
            Fail(WebError.NoInternet, error.Message);
        }
        catch (Exception error)
        {
            Fail(WebError.Data, error.Message);
        }
    }

    async Task Receive(HttpContent content, CancellationToken cancel)
    {
        announced = content.Headers.ContentLength ?? 0;
        using var body = await content.ReadAsStreamAsync(cancel);
        var piece = new byte[PieceLength];
        if (Receiver == null || Error != WebError.None)
        {
            var whole = new MemoryStream();
            while (await body.ReadAsync(piece, cancel) is > 0 and var length)
            {
                Received += length;
                whole.Write(piece, 0, length);
            }
            Body = whole.ToArray();
            return;
        }
        Receiver.Announced(announced);
        while (await body.ReadAtLeastAsync(piece, PieceLength, throwOnEndOfStream: false, cancel) is > 0 and var count)
        {
            Received += count;
            Receiver.Received(piece.AsSpan(0, count));
        }
        Receiver.Completed();
    }

    void Fail(WebError error, string text) => (Error, ErrorText) = (error, text);
}
