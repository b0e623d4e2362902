using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>All names that content can refer to.</summary>
sealed class ContentNames(HashSet<string> sounds, HashSet<string> films, HashSet<string> shaders)
{
    public readonly NameIndex<ContentFile> Templates = new(), Assets = new();

    /// <summary>The full name of an asset of that type, or null. Pictures are looked for later, when all are known.</summary>
    public string? Find(Type type, string name, string folder)
    {
        if (type == typeof(Sprite)) return name;
        if (type == typeof(SoundClip)) return sounds.Contains(name) ? name : null;
        if (type == typeof(FilmClip)) return films.Contains(name) ? name : null;
        if (type == typeof(Material)) return shaders.Contains(name) ? name : null;
        if (type == typeof(Template)) return Templates.Find(name, folder)?.Name;
        return Assets.Find(name, folder) is { } asset && asset.Class!.Type.IsAssignableTo(type) ? asset.Name : null;
    }

    public IEnumerable<string> Of(Type type)
    {
        if (type == typeof(SoundClip)) return sounds;
        if (type == typeof(FilmClip)) return films;
        if (type == typeof(Material)) return shaders;
        var files = type == typeof(Template) ? Templates.All.Values : Assets.All.Values.Where(asset => asset.Class!.Type.IsAssignableTo(type));
        return files.SelectMany(file => new[] { file.Name, Path.GetFileName(file.Name) });
    }
}
