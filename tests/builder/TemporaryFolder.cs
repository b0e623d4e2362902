namespace Wrenfold.Builder.Tests;

/// <summary>Content and output of one test.</summary>
sealed class TemporaryFolder : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("wrenfold").FullName;

    public string Content => Path.Combine(root, "content");
    public string Output => Path.Combine(root, "built");

    public void Write(string name, string text)
    {
        var path = Path.Combine(Content, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    public void Dispose() => Directory.Delete(root, recursive: true);
}
