/// <summary>For tests that read sources, or start what was built from them.</summary>
static class ProjectFolder
{
    public static string Root { get; } = Find();

    static string Find()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Wrenfold.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
