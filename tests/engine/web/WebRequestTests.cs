/*
 * Sends web requests that are answered from a folder on disk, so that no network is needed. The
 * constructor lays out one file below a directory named after its host and points WebRequest to
 * the folder. Fetch makes a request, sends it and lets the stage run until it is done; the tests
 * then look at status, error, headers and body, or at what a receiver was handed.
 */
namespace Wrenfold.Engine.Tests;

public sealed class WebRequestTests : IDisposable
{
    readonly Stage stage = new();

    public WebRequestTests()
    {
        var folder = Path.Combine(Folders.Cache, "internet");
        Directory.CreateDirectory(Path.Combine(folder, "maps.example"));
        File.WriteAllText(Path.Combine(folder, "maps.example", "towns.json"), "[1, 2]");
        WebRequest.AnswerFrom(folder);
    }

    public void Dispose()
    {
        // The folder is set for the whole class, not for one request, and would otherwise outlast
        // this test.
        WebRequest.AnswerFrom(null);
        stage.Dispose();
    }

    WebRequest Fetch(string address, Action<WebRequest>? prepare = null)
    {
        var request = new WebRequest(address);
        // Runs before sending, which is the time to set headers or a receiver, or to abort.
        prepare?.Invoke(request);
        request.Send();
        stage.WaitUntil(() => request.IsDone);
        return request;
    }

    /// <summary>
    /// A missing file is an answer with a status, whereas an address that cannot be read never gets
    /// one and keeps 0.
    /// </summary>
    [Theory]
    [InlineData("https://maps.example/towns.json", 200, WebError.None, "[1, 2]")]
    [InlineData("https://maps.example/rivers.json", 404, WebError.Status, "")]
    [InlineData("https://[broken", 0, WebError.Data, "")]
    public void AnAnswerHasAStatusAndABody(string address, int status, WebError error, string text)
    {
        var request = Fetch(address);
        Assert.Equal((status, error, text), (request.Status, request.Error, request.Text));
    }

    [Fact]
    public void AnUnchangedFileIsNotSentAgain()
    {
        var tag = Fetch("https://maps.example/towns.json").Header("eTaG");
        // Sends back the tag of the first answer, which was found despite its odd case; a match
        // gives 304 and an empty body.
        var again = Fetch("https://maps.example/towns.json", request => request.SetHeader("If-None-Match", tag!));
        Assert.Equal((304, ""), (again.Status, again.Text));
    }

    [Fact]
    public void AReceiverGetsThePiecesInOrder()
    {
        var path = Path.Combine(Folders.Cache, "large");
        var bytes = new byte[600_000];
        // A fixed seed gives the same bytes in every run, and comparing them all also shows a
        // piece that is lost or out of place.
        new Random(1).NextBytes(bytes);
        File.WriteAllBytes(path, bytes);
        var receiver = new Collector();
        var request = Fetch(new Uri(path).AbsoluteUri, request => request.Receiver = receiver);
        Assert.Equal(WebError.None, request.Error);
        Assert.Equal(600_000, receiver.Length);
        Assert.True(receiver.IsComplete);
        Assert.Equal(bytes, receiver.Body.ToArray());
    }

    [Fact]
    public void AnAbortedRequestEndsAsOne()
    {
        var request = Fetch("https://maps.example/towns.json", request => request.Abort());
        Assert.Equal(WebError.Aborted, request.Error);
    }

    sealed class Collector : IWebReceiver
    {
        public readonly MemoryStream Body = new();
        public long Length;
        public bool IsComplete;

        public void Announced(long length) => Length = length;
        /// <summary>
        /// A span is valid for the duration of the call alone, so its bytes are copied.
        /// </summary>
        public void Received(ReadOnlySpan<byte> piece) => Body.Write(piece);
        public void Completed() => IsComplete = true;
    }
}
