namespace Wrenfold.Builder;

/// <summary>
/// Pictures that only code asks for stand in lists, a name a line: content/pictures/shared.txt fills the atlas "shared",
/// content/pictures/home/Kitchen.txt the one of that room. Lines that begin with # are remarks.
/// </summary>
public sealed class PictureLists : IBuilder
{
    public void Run(Build build)
    {
        var folder = Path.Combine(build.Content, "pictures");
        foreach (var file in build.Files("pictures", "*.txt"))
        {
            var atlas = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
            var number = 0;
            foreach (var line in File.ReadLines(file))
            {
                number++;
                var name = line.Trim();
                if (name.Length > 0 && name[0] != '#') build.Use(atlas, name, new(file, number));
            }
        }
    }
}
