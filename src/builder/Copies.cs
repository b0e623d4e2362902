namespace Wrenfold.Builder;

/// <summary>Takes over the files that the game reads as they are: texts, among them the language tables, shaders and fonts.</summary>
public sealed class Copies(IEnumerable<string> fonts) : IBuilder
{
    public void Run(Build build)
    {
        foreach (var file in build.Files("texts", "*.txt"))
            Copy(build, file, Path.GetRelativePath(build.Content, file).Replace('\\', '/'), CheckNotEmpty);
        foreach (var file in build.Files("languages", "*.json"))
            Copy(build, file, $"texts/Languages/{Path.GetFileNameWithoutExtension(file)}.txt", CheckLanguage);
        foreach (var file in build.Files("served", "*.json"))
            Copy(build, file, Path.GetRelativePath(build.Content, file).Replace('\\', '/'), static (making, one) => making.Read(one));
        foreach (var file in build.Files("shaders", "*.glsl"))
            Copy(build, file, $"shaders/{Path.GetFileName(file)}", CheckNotEmpty);
        foreach (var file in fonts)
            Copy(build, file, $"fonts/{Path.GetFileName(file)}", CheckNotEmpty);
    }

    static void Copy(Build build, string file, string name, Action<Making, string> check) =>
        build.Make(name, new Inputs().Code("builder/Copies.cs").File(file), making =>
        {
            check(making, file);
            File.Copy(file, making.File, overwrite: true);
        });

    static void CheckNotEmpty(Making making, string file)
    {
        if (new FileInfo(file).Length == 0) making.Mistake(new(file), "the file is empty");
    }

    static void CheckLanguage(Making making, string file)
    {
        if (making.Read(file) is not { } table) return;
        if (table["languageName"] is not { Kind: NodeKind.Text, Text: not "" }) making.Mistake(new(file, table.Line), "there is no languageName");
        if (table["entrys"] is not { Kind: NodeKind.List } entries)
        {
            making.Mistake(new(file, table.Line), "there is no list of entrys");
            return;
        }
        var keys = new HashSet<string>();
        foreach (var entry in entries.Items)
        {
            if (entry["key"] is not { Kind: NodeKind.Text } key) making.Mistake(new(file, entry.Line), "an entry has a key and data");
            else if (!keys.Add(key.Text)) making.Mistake(new(file, entry.Line, key.Text), "the key stands here twice");
            else if (entry["data"] is not { Kind: NodeKind.Text }) making.Mistake(new(file, entry.Line, key.Text), "data is no text");
        }
    }
}
