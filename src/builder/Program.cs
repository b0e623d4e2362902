using System.Diagnostics;
using Wrenfold.Builder;
using Wrenfold.Builder.Art.Places;
using Wrenfold.Builder.Sounds;

// wrenfold-builder [CONTENT] [OUT]: makes what the game loads out of what people wrote.
var content = args.ElementAtOrDefault(0) ?? "content";
var output = args.ElementAtOrDefault(1) ?? "built";
if (!Directory.Exists(content))
{
    Console.Error.WriteLine($"There is no folder {content}.");
    return 1;
}

var watch = Stopwatch.StartNew();
var build = new Build(content, output);
var sound = build.Run(() =>
{
    var packages = new Packages(Path.GetDirectoryName(Path.GetFullPath(content))!);
    if (!packages.Install(build.Mistakes)) return [];

    var art = Path.Combine(content, "art");
    var drawings = new Drawings(new SetSource(packages.Icons), new FileSource(art), new PlaceSource(art, build.Mistakes));
    return
    [
        new Copies(packages),
        new PictureLists(),
        new SoundBuilder(),
        new Pictures(drawings)
    ];
});

foreach (var line in build.Mistakes.Lines()) Console.Error.WriteLine(line);
if (build.Changed > 0) Console.WriteLine($"Built {build.Changed} files in {watch.Elapsed.TotalSeconds:0.0} s");
return sound ? 0 : 1;
