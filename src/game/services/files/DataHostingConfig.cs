namespace Wrenfold.Core;

/// <summary>The list of all remote files: where they lie, and the version of each.</summary>
[Record]
public sealed class DataHostingConfig
{
    [Record]
    public sealed class FileInfo
    {
        public string Key = "", Hash = "";
    }

    public string BaseUrl = "";
    public List<FileInfo> FileInfos = [];
}
