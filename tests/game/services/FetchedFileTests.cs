/*
 * Checks how files are fetched, kept and handed out, with WebFileClient talking to a real local
 * server and DirectoryFileClient reading a folder. A test publishes a list of keys with versions,
 * serves or spoils the files, and asks for them through TextOf or GetFileAsync. Each NewStart is a
 * new client over the same cache folder, so what one learns from an earlier one must have gone
 * through the disk. The server counts requests, which tells a download from a cached answer.
 */
using Microsoft.AspNetCore.Http;

namespace Wrenfold.Tests;

public sealed class FetchedFileTests : IDisposable
{
    readonly Stage stage = new();
    readonly FileServer server = new();
    readonly TestDevice device = new();

    public FetchedFileTests() => Device.Facts = device;

    public void Dispose()
    {
        server.Dispose();
        stage.Dispose();
    }

    string Cache => Path.Combine(Folders.Own, "files");

    WebFileClient NewStart() => new(server.ListAddress, Cache);

    T Get<T>(Task<T> task)
    {
        stage.WaitOutside(() => task.IsCompleted);
        // GetResult throws the task's own exception and not an AggregateException, which the
        // Assert.Throws calls in this class rely on.
        return task.GetAwaiter().GetResult();
    }

    /// <summary>
    /// A null path means that the client had no file to give, and becomes null text.
    /// </summary>
    string? TextOf(WebFileClient client, string key) => Get(client.GetFileAsync(new(key))) is { } path ? File.ReadAllText(path) : null;

    [Fact]
    public void AFileComesOncePerVersion()
    {
        server.List(("town.json", "1"));
        server.Serve("town.json", "first");
        var client = NewStart();
        Assert.Equal("first", TextOf(client, "town.json"));
        Assert.Equal("first", TextOf(client, "town.json"));
        Assert.Equal("first", TextOf(NewStart(), "town.json"));
        Assert.Equal(1, server.Asked("town.json"));

        // The text changes but the listed version stays "1", so a new start must still give the
        // old text. Only the new version in the list brings the second download.
        server.Serve("town.json", "second");
        Assert.Equal("first", TextOf(NewStart(), "town.json"));
        server.List(("town.json", "2"));
        client = NewStart();
        // GetFileState is asked once the list has been dealt with. ContinueWith turns the end of
        // the task, good or bad, into a bool that Get can return.
        Get(client.InitializeAsync(false).ContinueWith(static _ => true));
        Assert.Equal(FileState.RequireUpdate, Get(client.GetFileState("town.json")));
        Assert.Equal("second", TextOf(client, "town.json"));
        Assert.Equal(FileState.Ready, Get(client.GetFileState("town.json")));
        Assert.Equal(2, Directory.GetFiles(Path.Combine(Cache, "CacheFilesV2")).Length);
    }

    /// <summary>
    /// Three of the four answers keep the status 200, so the status alone does not show that they
    /// are bad. "cut" promises 900 bytes, sends four and drops the connection.
    /// </summary>
    public static TheoryData<string, Func<HttpContext, Task>> BadAnswers => new()
    {
        { "error", context => { context.Response.StatusCode = 500; return Task.CompletedTask; } },
        { "cut", async context => { context.Response.ContentLength = 900; await context.Response.WriteAsync("half"); context.Abort(); } },
        { "empty", static _ => Task.CompletedTask },
        { "page", async context => { context.Response.ContentType = "text/html; charset=utf-8"; await context.Response.WriteAsync("<p>Please log in</p>"); } },
    };

    [Theory, MemberData(nameof(BadAnswers))]
    public void ABadAnswerNeverCostsTheFileThatIsHere(string kind, Func<HttpContext, Task> answer)
    {
        server.List(("town.json", "1"));
        server.Serve("town.json", "good");
        Assert.Equal("good", TextOf(NewStart(), "town.json"));

        stage.Expect(kind == "empty" ? "stream size is 0" : "when downloading town.json");
        if (kind != "empty") stage.Expect(nameof(InternetNotReachableException));
        server.List(("town.json", "2"));
        server.Fail("town.json", answer);
        Assert.Equal("good", TextOf(NewStart(), "town.json"));
        // The failed download must not have been noted as version 2. Otherwise this start would
        // take the old text for the new version and never ask for "better".
        server.Serve("town.json", "better");
        Assert.Equal("better", TextOf(NewStart(), "town.json"));
    }

    [Theory]
    [InlineData("<p>Please log in</p>")]
    [InlineData("{ \"BaseUrl\": \"file:///etc\", \"FileInfos\": [{ \"Key\": \"town.json\", \"Hash\": \"2\" }] }")]
    [InlineData("{ \"BaseUrl\": \"http://a\", \"FileInfos\": [{ \"Key\": \"a\" }, { \"Key\": \"a\" }] }")]
    public void ABadListLeavesWhatIsHere(string list)
    {
        server.List(("town.json", "1"));
        server.Serve("town.json", "good");
        TextOf(NewStart(), "town.json");

        server.Serve("files.json", list);
        stage.Expect("Failed to get hosting config");
        var client = NewStart();
        Assert.Equal("good", TextOf(client, "town.json"));
        Assert.Equal(InitializationState.Failed, client.InitState);
        // The client that failed must try the list again when it is next asked, without a new
        // start. This list has the same text as the first and so the same ETag, which means that a
        // client sending that tag gets a 304 without a body.
        server.List(("town.json", "1"));
        Assert.Equal("good", TextOf(client, "town.json"));
        Assert.Equal(InitializationState.Initialized, client.InitState);
    }

    [Theory, InlineData(""), InlineData("{ \"BaseUrl\":")]
    public void AListThatCameDamagedComesAnewThoughItHasNotChanged(string damaged)
    {
        const string Tag = "\"1\"";
        // The handler below captures this variable, so assigning it later changes what the server
        // sends while the tag stays the same.
        var list = damaged;
        server.Serve("town.json", "good");
        server.Fail("files.json", async context =>
        {
            context.Response.Headers.ETag = Tag;
            if (context.Request.Headers.IfNoneMatch == Tag) context.Response.StatusCode = 304;
            else await context.Response.WriteAsync(list);
        });
        stage.Expect(damaged == "" ? "Hosting config has no data!" : "Failed to get hosting config");
        Assert.Null(TextOf(NewStart(), "town.json"));
        // Had the client kept the tag of the damaged list, it would now send it, get a 304 and
        // never see the good one. A tag may be kept only along with a list that could be read.
        list = $$"""{ "BaseUrl": "{{server.Address}}", "FileInfos": [{ "Key": "town.json", "Hash": "1" }] }""";
        Assert.Equal("good", TextOf(NewStart(), "town.json"));
    }

    [Fact]
    public void WithoutANetworkServesWhatIsHere()
    {
        server.List(("town.json", "1"), ("river.json", "1"));
        server.Serve("town.json", "good");
        TextOf(NewStart(), "town.json");
        // The server still runs, so the client has to go by what the device reports. The file in
        // the cache is served, while the one that is listed but was never fetched throws instead
        // of giving null.
        device.Reachability = Reachability.None;
        var client = NewStart();
        Assert.Equal("good", TextOf(client, "town.json"));
        Assert.Throws<InternetNotReachableException>(() => TextOf(client, "river.json"));
    }

    [Fact]
    public void OneFileAskedForTwiceComesOnceAlsoWhenTheFirstGivesUp()
    {
        server.List(("town.json", "1"));
        server.Serve("town.json", "good");
        // Holds downloads back but not the list. The server counts a request before it waits here,
        // so Asked can show that a download is under way.
        server.Gate = new();
        var client = NewStart();
        using var giveUp = new CancellationTokenSource();
        var first = client.GetFileAsync(new("town.json"), giveUp.Token);
        // Giving up before the request has arrived would not test a download that is under way.
        stage.WaitOutside(() => server.Asked("town.json") == 1);
        var second = client.GetFileAsync(new("town.json"));
        giveUp.Cancel();
        Assert.ThrowsAny<OperationCanceledException>(() => Get(first));
        server.Gate.SetResult();
        Assert.Equal("good", File.ReadAllText(Get(second)!));
        // One request was given up with the first caller and one served the second. A third call
        // takes the finished file and adds none.
        Assert.Equal(2, server.Asked("town.json"));
        Assert.Equal(Get(second), Get(client.GetFileAsync(new("town.json"))));
        Assert.Equal(2, server.Asked("town.json"));
    }

    [Fact]
    public void AStepOnAFreshFileRunsOnceAndWhatItGivesIsKept()
    {
        server.List(("town.json", "1"));
        server.Serve("town.json", "packed");
        var steps = 0;
        GetFileParameters Asking(bool fails) => new("town.json")
        {
            Preprocess = (path, _) =>
            {
                // Counted before the throw, so the failed run is one of the two steps expected at
                // the end. The good run is the other, and the last call adds none.
                steps++;
                if (fails) throw new InvalidDataException("cannot unpack");
                File.WriteAllText(path + ".out", "unpacked");
                return Task.FromResult(path + ".out");
            },
        };
        var client = NewStart();
        Assert.Throws<InvalidDataException>(() => Get(client.GetFileAsync(Asking(fails: true))));
        // A failed step must not leave the file marked as ready, or the next call would hand out
        // something still packed.
        Assert.Equal(FileState.None, Get(client.GetFileState("town.json")));
        Assert.Equal("unpacked", File.ReadAllText(Get(client.GetFileAsync(Asking(fails: false)))!));
        Assert.Equal("unpacked", File.ReadAllText(Get(client.GetFileAsync(Asking(fails: false)))!));
        Assert.Equal(2, steps);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void WhoeverHasGivenUpGetsNothing(bool trySync)
    {
        // The file is there and holds valid JSON, so nothing but the cancelled token can stop the
        // load, whether or not it tries the synchronous way.
        File.WriteAllText(Path.Combine(Folders.Own, "town.json"), "{}");
        var client = new DirectoryFileClient();
        ClassTable.Of<DirectoryFileClient>().Find("_basePath")!.Set(client, Folders.Own);
        Assert.ThrowsAny<OperationCanceledException>(() => Get(client.LoadObjectFromJsonAsync<DataHostingConfig>("town.json", new(canceled: true), trySync)));
    }

    [Theory, InlineData(""), InlineData("/")]
    public void AFolderServesOnlyWhatLiesInIt(string end)
    {
        var folder = Directory.CreateDirectory(Path.Combine(Folders.Own, "served")).FullName;
        File.WriteAllText(Path.Combine(folder, "town.json"), "{}");
        // This file really exists beside the folder, so the null answers below come from where it
        // lies and not from its absence.
        File.WriteAllText(Path.Combine(Folders.Own, "secret.json"), "{}");
        var client = new DirectoryFileClient();
        ClassTable.Of<DirectoryFileClient>().Find("_basePath")!.Set(client, folder + end);
        Assert.NotNull(Get(client.GetFileAsync(new("town.json"))));
        Assert.Null(Get(client.GetFileAsync(new("../secret.json"))));
        // Path.Combine drops the folder when the second part is an absolute path, so joining the
        // two does not keep a key inside.
        Assert.Null(Get(client.GetFileAsync(new(Path.Combine(Folders.Own, "secret.json")))));
    }
}
