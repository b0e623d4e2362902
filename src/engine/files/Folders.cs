namespace Wrenfold.Engine;

/// <summary>Where the app finds and keeps its files. Each folder exists by the time it is asked for.</summary>
public static class Folders
{
    /// <summary>Everything that is kept lies below this.</summary>
    public static string Root { get; private set; } = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Wrenfold");

    /// <summary>The short name of this app, which sets its files apart from those of its siblings.</summary>
    public static string App { get; private set; } = "wrenfold";

    /// <summary>What belongs to this app alone and stays.</summary>
    public static string Own => Made("apps", App);

    /// <summary>What can be made or fetched again.</summary>
    public static string Cache => Made("cache", App);

    /// <summary>What all apps of the family read and write.</summary>
    public static string Shared => Made("shared");

    /// <summary>What came with the program; only read.</summary>
    public static string Shipped { get; set; } = FindShipped();

    /// <summary>The names of the files of a shipped folder, without their ending.</summary>
    public static IEnumerable<string> NamesOf(string folder, string ending)
    {
        var path = Path.Combine(Shipped, folder);
        return Directory.Exists(path) ? Directory.EnumerateFiles(path, "*" + ending).Select(file => Path.GetFileName(file)[..^ending.Length]) : [];
    }

    /// <summary>Keeps everything below another folder, or for another app, from now on.</summary>
    public static void Use(string root, string? app = null)
    {
        Root = Path.GetFullPath(root);
        App = app ?? App;
        Preferences.Forget();
    }

    /// <summary>Content lies beside the program or, where it is being worked on, in the folder "built" above it.</summary>
    static string FindShipped()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (Directory.Exists(beside)) return beside;
        for (var above = new DirectoryInfo(AppContext.BaseDirectory); above != null; above = above.Parent)
            if (Path.Combine(above.FullName, "built") is var built && Directory.Exists(built)) return built;
        return beside;
    }

    static string Made(params ReadOnlySpan<string> names)
    {
        var path = Path.Combine([Root, .. names]);
        Directory.CreateDirectory(path);
        return path;
    }
}
