/*
 * Answers from disk in place of a server: the address becomes a path, a missing file gives 404,
 * and a tag made from the bytes lets a repeated request get 304 without a body.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Security.Cryptography;

namespace Wrenfold.Engine;

/// <summary>Answers requests with files: those that an address names itself, or those of a folder that stands for the internet.</summary>
sealed class FolderAnswers(string? folder) : HttpMessageHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var address = request.RequestUri!;
        // The leading slash has to go, as Path.Combine drops whatever stands before a rooted path.
        var path = address.IsFile || folder == null ? address.LocalPath : Path.Combine(folder, address.Host, address.AbsolutePath.TrimStart('/'));
        var answer = new HttpResponseMessage(HttpStatusCode.NotFound) { RequestMessage = request };
        if (!File.Exists(path)) return Task.FromResult(answer);

        var body = File.ReadAllBytes(path);
        // Eight bytes of the hash give 16 hex digits; the quotes belong to the syntax of an entity
        // tag.
        var tag = new EntityTagHeaderValue($"\"{Convert.ToHexString(SHA256.HashData(body).AsSpan(0, 8))}\"");
        answer.Headers.ETag = tag;
        answer.StatusCode = request.Headers.IfNoneMatch.Contains(tag) ? HttpStatusCode.NotModified : HttpStatusCode.OK;
        if (answer.StatusCode == HttpStatusCode.OK) answer.Content = new ByteArrayContent(body);
        return Task.FromResult(answer);
    }
}
