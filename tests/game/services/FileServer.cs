using System.Net;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

namespace Wrenfold.Tests;

/// <summary>A real server on this computer. It serves a list of files with their versions, and fails as a test wants it.</summary>
sealed class FileServer : IDisposable
{
    readonly WebApplication app;
    readonly Dictionary<string, Func<HttpContext, Task>> answers = [];
    readonly List<string> asked = [];

    public FileServer()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseKestrel(options => options.Listen(IPAddress.Loopback, 0));
        app = builder.Build();
        app.Run(Answer);
        // Nothing of it may wait for the main thread, which waits here.
        Task.Run(() => app.StartAsync()).Wait();
        Address = app.Urls.First();
    }

    public string Address { get; }

    public string ListAddress => Address + "/files.json";

    /// <summary>Held back, downloads stand still until this is set.</summary>
    public TaskCompletionSource? Gate { get; set; }

    public int Asked(string path)
    {
        lock (asked) return asked.Count(one => one == "/" + path);
    }

    public void Serve(string path, string text, string type = "application/octet-stream") => answers["/" + path] = async context =>
    {
        var tag = $"\"{Convert.ToHexString(SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(text)))[..8]}\"";
        context.Response.Headers.ETag = tag;
        context.Response.ContentType = type;
        if (context.Request.Headers.IfNoneMatch == tag) context.Response.StatusCode = 304;
        else await context.Response.WriteAsync(text);
    };

    public void Fail(string path, Func<HttpContext, Task> answer) => answers["/" + path] = answer;

    /// <summary>Lists files as keys with their versions.</summary>
    public void List(params (string Key, string Hash)[] files) =>
        Serve("files.json", Json.Write(new DataHostingConfig { BaseUrl = Address, FileInfos = [.. files.Select(static file => new DataHostingConfig.FileInfo { Key = file.Key, Hash = file.Hash })] }));

    async Task Answer(HttpContext context)
    {
        lock (asked) asked.Add(context.Request.Path);
        if (context.Request.Path != "/files.json" && Gate is { } gate) await gate.Task.WaitAsync(context.RequestAborted);
        if (answers.TryGetValue(context.Request.Path, out var answer)) await answer(context);
        else context.Response.StatusCode = 404;
    }

    public void Dispose() => Task.Run(async () => await app.DisposeAsync()).Wait();
}
