using System.Security.Cryptography;
using System.Text;

namespace Wrenfold.Core;

/// <summary>
/// The last answer to an address. A request asks with the tag of that answer, and when nothing has changed the server
/// need not send it again.
/// </summary>
public sealed class RequestCacheHandle
{
    const string _dataSufix = "_d", _etagSufix = "_e";

    readonly WebRequest _request;
    readonly string _filePath;
    readonly byte[]? kept;

    RequestCacheHandle(WebRequest request)
    {
        _request = request;
        _filePath = GetCachePath(request.Address);
        try
        {
            if (!File.Exists(_filePath + _etagSufix) || !File.Exists(_filePath + _dataSufix)) return;
            var tag = File.ReadAllText(_filePath + _etagSufix);
            kept = File.ReadAllBytes(_filePath + _dataSufix);
            request.SetHeader("If-None-Match", tag);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error);
        }
    }

    /// <summary>To be made before the request is sent.</summary>
    public static RequestCacheHandle Create(WebRequest request) => new(request);

    /// <summary>What came made no sense: the next request asks for all of it.</summary>
    public void Forget() => File.Delete(_filePath + _etagSufix);

    public static string GetCachePath(string url)
    {
        var folder = Directory.CreateDirectory(Path.Combine(Folders.Cache, "WebCache"));
        return Path.Combine(folder.FullName, Convert.ToBase64String(SHA1.HashData(Encoding.UTF8.GetBytes(url))).Replace('/', '_'));
    }

    /// <summary>The body, new or kept, once the request has ended; false for an answer that cannot be kept.</summary>
    public bool GetData(out byte[] data)
    {
        data = [];
        if (_request.Status == 304)
        {
            data = kept ?? throw new InvalidDataException("Wtf!");
            return true;
        }
        if (_request.Status != 200 || _request.Header("Etag") is not { Length: > 0 } tag) return false;
        data = _request.Body;
        // A tag that arrives before its data would vouch for the old ones for ever.
        SafeFile.Write(_filePath + _dataSufix, data);
        SafeFile.Write(_filePath + _etagSufix, tag);
        return true;
    }
}
