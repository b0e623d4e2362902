using System.Collections.Concurrent;

namespace Wrenfold.Builder;

/// <summary>Makes one kind of content. A new kind is a class of its own, named in the list in Program.cs.</summary>
public interface IBuilder
{
    void Run(Build build);
}

/// <summary>
/// One run over the content. Builders ask it to make files; a file whose inputs are the same as last time is left as it is,
/// and one that nobody asks for any more is removed.
/// </summary>
public sealed class Build(string content, string output)
{
    readonly Record record = new(output);
    readonly ConcurrentDictionary<string, Made> made = new();
    readonly ConcurrentBag<Use> uses = [];

    public string Content { get; } = content;
    public Mistakes Mistakes { get; } = new();

    /// <summary>How many files this run made anew.</summary>
    public int Changed { get; private set; }

    /// <summary>Every drawing that content asked for, those asked for by files left as they are included.</summary>
    public IEnumerable<Use> Uses => made.Values.SelectMany(file => file.Uses).Concat(uses);

    /// <summary>
    /// Asks for a drawing in an atlas named "location/Room", "location", or "shared" for what every location needs.
    /// What a file asks for while it is made goes through <see cref="Making.Use"/>, which is remembered.
    /// </summary>
    public void Use(string atlas, string drawing, FilePlace at) => uses.Add(new(atlas, drawing, at));

    /// <summary>Runs the builders in turn; they are not even made when nothing has changed. Answers whether the content is without mistakes.</summary>
    public bool Run(Func<IEnumerable<IBuilder>> builders)
    {
        var before = Record.Look(Content);
        if (record.IsCurrent(before)) return true;

        record.Load();
        foreach (var builder in builders())
        {
            builder.Run(this);
            if (Mistakes.HasUnreadable) break;
        }
        if (Mistakes.Count > 0)
        {
            // What is sound stays made; the rest is tried again.
            record.Save(made, keepOthers: true);
            return false;
        }

        record.Save(made, keepOthers: false);
        record.SetCurrent(before);
        return true;
    }

    /// <summary>The files of a content folder with all below it, in a fixed order; none when there is no such folder.</summary>
    public string[] Files(string folder, string pattern)
    {
        var path = Path.Combine(Content, folder);
        if (!Directory.Exists(path)) return [];

        // The other ending is easily written, and the file would be missed without a word.
        if (pattern == "*.jsonc")
            foreach (var other in Directory.EnumerateFiles(path, "*.json", SearchOption.AllDirectories))
                Mistakes.Add(new(other), "only files with the ending .jsonc are read here");
        var files = Directory.GetFiles(path, pattern, SearchOption.AllDirectories);
        Array.Sort(files, StringComparer.Ordinal);
        return files;
    }

    /// <summary>The folders of the places that one can go to.</summary>
    public IReadOnlySet<string> Places => Directory.Exists(Path.Combine(Content, "locations"))
        ? Directory.GetDirectories(Path.Combine(Content, "locations")).Select(Path.GetFileName).Where(name => name != "common").ToHashSet()! : new HashSet<string>();

    /// <summary>Where a file made lies, by its name as in <see cref="Make"/>.</summary>
    public string PathOf(string name) => record.PathOf(name);

    /// <summary>The files of one folder that this run was asked to make, by their names without the ending, those with mistakes included.</summary>
    public IEnumerable<string> NamesIn(string folder, string ending) =>
        from name in made.Keys where Path.GetDirectoryName(name) == folder && name.EndsWith(ending) select Path.GetFileNameWithoutExtension(name);

    /// <summary>What a file made in this run was made from: another key means that it may have changed.</summary>
    public string KeyOf(string name) => made[name].Key;

    /// <summary>
    /// Makes one file, unless its inputs are the same as last time. The name is its path below the output folder, with
    /// forward slashes. May be called from several threads at once.
    /// </summary>
    public void Make(string name, Inputs inputs, Action<Making> make)
    {
        var key = inputs.Key();
        if (record.Find(name, key) is { } known)
        {
            made[name] = known;
            return;
        }

        var target = record.PathOf(name);
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        var making = new Making(this, target + ".new");
        make(making);
        if (making.Failed)
        {
            made[name] = new("", 0, making.Uses);
            File.Delete(making.File);
            return;
        }

        File.Move(making.File, target, overwrite: true);
        made[name] = new(key, new FileInfo(target).Length, making.Uses);
        lock (record) Changed++;
    }
}

/// <summary>A file while it is made.</summary>
public sealed class Making(Build build, string file)
{
    internal List<Use> Uses { get; } = [];
    internal bool Failed { get; private set; }

    /// <summary>Write the output here.</summary>
    public string File { get; } = file;

    /// <summary>Reports what is wrong; the file is not kept, and made again next time.</summary>
    public void Mistake(FilePlace at, string message, string? nearest = null)
    {
        Failed = true;
        build.Mistakes.Add(at, message, nearest);
    }

    /// <summary>Reads JSON. A fault in its form is a mistake as well.</summary>
    public Node? Read(string path)
    {
        var node = Node.Read(path, build.Mistakes);
        Failed |= node == null;
        return node;
    }

    /// <summary>Like <see cref="Build.Use"/>, and asked for again in later runs that leave this file as it is.</summary>
    public void Use(string atlas, string drawing, FilePlace at) => Uses.Add(new(atlas, drawing, at));
}

/// <summary>A drawing that an atlas must hold, and where the content says so.</summary>
public readonly record struct Use(string Atlas, string Drawing, FilePlace At);

/// <summary>What is remembered of a file made: the key of its inputs, its length, and the drawings it asked for.</summary>
public sealed record Made(string Key, long Length, IReadOnlyList<Use> Uses);
