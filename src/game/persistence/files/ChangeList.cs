using System.Text;

namespace Wrenfold.Core;

/// <summary>
/// What finished saves still have to change in their folder. For as long as anything is left it lies there as a file, so that
/// whoever locks the folder next goes on with it.
/// </summary>
sealed class ChangeList
{
    /// <summary>The second ending is for a file of which an older state still waits under the first: that one counts until the next save does.</summary>
    const string Staged = ".staged", StagedAnew = ".anew" + Staged, FileName = "Changes.list";
    const char Put = '+', PutAnew = '*', Delete = '-';
    const int Pause = 15;

    /// <summary>How long a save tries to change a file that another program holds, such as a virus scanner, in milliseconds.</summary>
    internal static int Patience = 1000;

    readonly IFileInterface folder;
    readonly string listPath;

    /// <summary>Where the new content of each file lies; nowhere when the file is to be deleted.</summary>
    readonly Dictionary<string, string?> changes = [];

    /// <summary>Those that were left before. Nobody waits for them a second time.</summary>
    readonly HashSet<string> late;

    public ChangeList(IFileInterface folder)
    {
        this.folder = folder = UnfinishedFolder.Within(folder);
        listPath = Path.Combine(folder.BasePath, FileName);
        if (folder.FileExists(listPath)) Read(folder.ReadAllText(listPath));
        late = [.. changes.Keys];
    }

    public IReadOnlyDictionary<string, string?> Left => changes;

    public bool IsOwnFile(string path) => path == listPath || changes.ContainsValue(path);

    /// <summary>Where the next content of a file can be written without touching what waits for its turn.</summary>
    public string PlaceFor(string path) => path + (changes.GetValueOrDefault(path) == path + Staged ? StagedAnew : Staged);

    /// <summary>From here on a save counts. An error leaves everything as it was, and reaches the caller.</summary>
    public void Add(Dictionary<string, string?> save)
    {
        var all = new Dictionary<string, string?>(changes);
        foreach (var (path, staged) in save) all[path] = staged;
        Write(all);
        foreach (var (path, staged) in save) changes[path] = staged;
    }

    /// <summary>A change that cannot be made keeps none of the others from theirs. It stays for the next time.</summary>
    /// <returns>The folder to go on with, in which nothing older than the last save can be seen.</returns>
    public IFileInterface CarryOut()
    {
        if (folder.FileExists(listPath)) TryPatiently();
        return changes.Count == 0 ? folder : new UnfinishedFolder(folder, this);
    }

    void TryPatiently()
    {
        // Older versions, and what is left of saves that never counted.
        foreach (var file in folder.GetFiles(folder.BasePath, Staged, SearchOption.AllDirectories))
            if (!changes.ContainsValue(file)) folder.TryDelete(file);
        var count = changes.Count;
        var obstacle = TryAll();
        for (var left = Patience / Pause; left > 0 && changes.Keys.Any(path => !late.Contains(path)); left--)
        {
            Thread.Sleep(Pause);
            obstacle = TryAll();
        }
        if (obstacle == null)
        {
            folder.TryDelete(listPath);
            return;
        }
        Log.Warning($"{string.Join(", ", changes.Keys)} cannot be changed yet, so the last save waits beside it: {obstacle.Message}");
        if (changes.Count == count) return;
        try
        {
            Write(changes);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{listPath} still names what is done: {error.Message}");
        }
    }

    /// <returns>What was in the way, if anything was.</returns>
    Exception? TryAll()
    {
        Exception? obstacle = null;
        foreach (var (path, staged) in changes)
        {
            try
            {
                if (staged == null) folder.DeleteFile(path);
                else if (folder.FileExists(staged)) folder.MoveFile(staged, path);
                changes.Remove(path);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                obstacle ??= error;
            }
        }
        return obstacle;
    }

    void Write(Dictionary<string, string?> all)
    {
        var text = new StringBuilder();
        foreach (var (path, staged) in all)
            text.Append(staged == null ? Delete : staged == path + Staged ? Put : PutAnew).Append(path, folder.RootPath.Length, path.Length - folder.RootPath.Length).Append('\n');
        var lines = text.ToString();
        folder.WriteAllText(listPath, TextHash.Of(lines) + "\n" + lines);
    }

    void Read(string text)
    {
        var end = text.IndexOf('\n');
        if (end < 0 || !text.AsSpan(0, end).SequenceEqual(TextHash.Of(text.AsSpan(end + 1)).ToString()))
        {
            ReadFolder();
            return;
        }
        foreach (var line in text[(end + 1)..].Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var path = folder.RootPath + line[1..];
            changes[path] = line[0] switch { Delete => null, PutAnew => path + StagedAnew, _ => path + Staged };
        }
    }

    /// <summary>
    /// A damaged list may name anything. But it was there, so all new files were whole, and they tell by their names where they
    /// belong. What was to be deleted stays.
    /// </summary>
    void ReadFolder()
    {
        Log.Warning($"{listPath} is damaged. All new files beside old ones take their places, and nothing is deleted.");
        foreach (var file in folder.GetFiles(folder.BasePath, Staged, SearchOption.AllDirectories))
            changes[file[..^(file.EndsWith(StagedAnew, StringComparison.Ordinal) ? StagedAnew : Staged).Length]] = file;
    }
}
