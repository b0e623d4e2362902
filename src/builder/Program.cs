using System.Diagnostics;
using Wrenfold.Builder;
using Wrenfold.Builder.Art;
using Wrenfold.Builder.Art.Places;
using Wrenfold.Builder.Films;
using Wrenfold.Builder.Sounds;

// wrenfold-builder sheet NAME FILE.png: shows one drawing to those who draw, a room such as "home/LivingRoom",
// or the sheets "people", "faces", "clothes" and "extras". Without a file it lists what there is with that word.
if (args is ["sheet"] or ["sheet", "--help"])
{
    var isAsked = args.Length > 1;
    (isAsked ? Console.Out : Console.Error).WriteLine("./sheet WORD lists what there is with that word, and ./sheet NAME FILE.png draws one of these.");
    return isAsked ? 0 : 1;
}
if (args is ["sheet", var name, ..])
{
    var mistakes = new Mistakes();
    var installed = new Packages(".");
    if (!installed.Install(mistakes))
    {
        Tell(mistakes);
        return 1;
    }
    var art = AllDrawings(installed, "content", mistakes);
    if (args is not [_, _, var picture])
    {
        var found = Stock.Of(name, "content", "src", art);
        foreach (var line in found) Console.WriteLine(line);
        if (found.Count == 0) Console.Error.WriteLine($"There is nothing with \"{name}\" in its name.");
        return found.Count == 0 ? 1 : 0;
    }
    Drawing? drawing = null;
    try
    {
        drawing = PeopleSheet.Find(name, art) ?? art.Find(name) ?? RoomSheet.Find(name, "content", art, mistakes);
        if (drawing != null) Sheet.Write(drawing, picture);
    }
    catch (Exception error) when (Drawings.IsUnreadable(error))
    {
        mistakes.Add(new(name), $"the drawing cannot be read: {error.Message}");
    }
    Tell(mistakes);
    return drawing == null ? 1 : 0;
}

// wrenfold-builder frame FILE.svg: writes into a drawing how much room it takes.
if (args is ["frame", var drawn])
{
    new FileSource("content/art", new(new Packages(".").Icons)).Frame(drawn);
    return 0;
}

// wrenfold-builder notices PROGRAM: writes what the licences of all that is in it ask to be told.
if (args is ["notices", var program])
{
    new Notices(".", program).Write();
    return 0;
}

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

    return
    [
        new Copies(packages.Fonts),
        new PictureLists(),
        new SoundBuilder(),
        new FilmBuilder(),
        new SceneBuilder(),
        new Postcards(() => AllDrawings(packages, content, build.Mistakes)),
        new Pictures(() => AllDrawings(packages, content, build.Mistakes), BasisOfDrawings(packages, content))
    ];
});

Tell(build.Mistakes);
if (build.Changed > 0) Console.WriteLine($"Built {build.Changed} files in {watch.Elapsed.TotalSeconds:0.0} s");
return sound ? 0 : 1;

static void Tell(Mistakes mistakes)
{
    foreach (var line in mistakes.Lines()) Console.Error.WriteLine(line);
}

static string BasisOfDrawings(Packages packages, string content) =>
    new Inputs().Code("builder/art", "builder/pictures", "engine").Text(Record.Look(Path.Combine(content, "art"))).Text(Record.Look(Path.GetDirectoryName(packages.Icons)!)).Key();

static Drawings AllDrawings(Packages packages, string content, Mistakes mistakes)
{
    var art = Path.Combine(content, "art");
    var set = new SetSource(packages.Icons);
    IDrawingSource[] drawings = [set, new FileSource(art, set), new PeopleSource(), new PlaceSource(art, mistakes)];
    return new([.. drawings, new FoodSource(drawings)]);
}
