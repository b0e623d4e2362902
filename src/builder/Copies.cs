using System.Text.Json;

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
        try
        {
            using var table = JsonDocument.Parse(File.ReadAllBytes(file));
            var keys = new HashSet<string>();
            if (string.IsNullOrEmpty(table.RootElement.GetProperty("languageName").GetString()))
                making.Mistake(new(file), "languageName is empty");
            foreach (var entry in table.RootElement.GetProperty("entrys").EnumerateArray())
            {
                var key = entry.GetProperty("key").GetString()!;
                if (!keys.Add(key)) making.Mistake(new(file, 0, key), "the key stands here twice");
                if (entry.GetProperty("data").ValueKind != JsonValueKind.String) making.Mistake(new(file, 0, key), "data is no text");
            }
        }
        catch (JsonException e)
        {
            making.Mistake(new(file, (int)(e.LineNumber ?? 0) + 1), "this is no valid JSON");
        }
        catch (Exception e) when (e is KeyNotFoundException or InvalidOperationException)
        {
            making.Mistake(new(file), "a table has a languageName and entrys, each with key and data");
        }
    }
}
