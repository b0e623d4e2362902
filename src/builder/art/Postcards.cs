using SkiaSharp;
using Svg.Skia;

namespace Wrenfold.Builder.Art;

/// <summary>
/// What each place tells of the others: a picture of every house in three shapes, a file about it, and for each place the
/// list of those that it shows. A server could give out the same files.
/// </summary>
public sealed class Postcards(Func<Drawings> open) : IBuilder
{
    const string Folder = "served/CrossPromo", Houses = "art/map/", Sky = "#BFE7FF", Ground = "#A9D77B";

    /// <param name="House">The space that the house may take.</param>
    /// <param name="Foot">Where it stands, in the middle of its foot.</param>
    /// <param name="Friends">Where others stand beside it, and how large they are.</param>
    sealed record Shape(string Name, int Width, int Height, int Round, Vector2 House, Vector2 Foot, params Vector3[] Friends);

    static readonly Shape[] Shapes =
    [
        new("tile", 256, 256, 44, new(206, 178), new(128, 222)),
        new("strip", 740, 220, 40, new(270, 176), new(190, 200), new(440, 196, 112), new(600, 200, 128)),
        new("card", 1200, 640, 56, new(640, 480), new(450, 560), new(890, 560, 230), new(1070, 580, 180)),
    ];

    static readonly (string Key, string Shape)[] Options =
        [("corner_icon", "tile"), ("game_icon", "tile"), ("horizontal_banner_icon", "strip"), ("game_banner", "strip"), ("carousel_banner", "card")];

    static readonly Shape AllPlaces = new("all-places", 256, 256, 44, new(130, 130), new(128, 170), new(64, 226, 104), new(190, 228, 112));

    readonly Lazy<Drawings> drawings = new(open);

    public void Run(Build build)
    {
        var file = Path.Combine(build.Content, "served", "places.jsonc");
        if (!File.Exists(file) || Node.Read(file, build.Mistakes) is not { } list || list["places"] is not { } places || list["groups"] is not { } groups) return;
        if (groups.Items.Find(static group => group["key"] == null) is { } nameless)
        {
            build.Mistakes.Add(new(file, nameless.Line), "a group needs a \"key\"");
            return;
        }
        var names = places.Fields.Select(static place => place.Name).ToArray();
        foreach (var place in build.Places.Except(names).Order(StringComparer.Ordinal))
            build.Mistakes.Add(new(file, places.Line), $"the place \"{place}\" has no line here");
        CheckGroups(groups, names, build.Mistakes);
        build.Make($"{Folder}/{AllPlaces.Name}.png", BasisOf(build, "museum", "home", "farm"), making =>
            Draw(making, new(file, places.Line), AllPlaces, [Houses + "museum", Houses + "home", Houses + "farm"], Sky, Ground));
        foreach (var place in places.Fields)
        {
            var title = place.Value["title"]?.Text ?? "";
            if (title.Length == 0) build.Mistakes.Add(new(file, place.Line), $"the place \"{place.Name}\" needs a \"title\"");
            var colours = (Sky: place.Value["sky"]?.Text ?? Sky, Ground: place.Value["ground"]?.Text ?? Ground);
            var friends = place.Value["friends"]?.Items.Select(static friend => friend.Text + SetSource.Foot).ToArray() ?? [];
            foreach (var shape in Shapes)
                build.Make($"{Folder}/{place.Name}-{shape.Name}.png", BasisOf(build, place.Name).Text($"{colours} {string.Join(' ', friends)}"), making =>
                    Draw(making, new(file, place.Value.Line), shape, [Houses + place.Name, .. friends], colours.Sky, colours.Ground));
            build.Make($"{Folder}/{place.Name}.json", Basis().Text(title), making => File.WriteAllText(making.File, About(place.Name, title)));
        }
        build.Make($"{Folder}/short-names.json", Basis().Text(string.Join(' ', names)), making => File.WriteAllText(making.File, ShortNames(names)));
        // What is started as no place at all shows every one.
        foreach (var place in names.Append("wrenfold"))
            build.Make($"{Folder}/com.lanterby.{place}.json", Basis().File(file), making => File.WriteAllText(making.File, Groups(groups, names.Where(name => name != place))));
    }

    /// <summary>Those with a title are the page of all places, on which none is missing.</summary>
    static void CheckGroups(Node groups, string[] places, Mistakes mistakes)
    {
        var shown = groups.Items.SelectMany(static group => group["places"]?.Items ?? []).ToList();
        foreach (var one in shown.Where(one => !places.Contains(one.Text)))
            mistakes.Add(new(one.File, one.Line), $"there is no place \"{one.Text}\"", Nearest.To(one.Text, places));
        var page = groups.Items.Where(static group => group["title"] != null).ToList();
        if (page.Count == 0) return;
        foreach (var place in places.Except(page.SelectMany(static group => group["places"]?.Items ?? []).Select(static one => one.Text)))
            mistakes.Add(new(groups.File, page[0].Line), $"the place \"{place}\" is in no group with a title: add it to the \"places\" of one");
    }

    /// <summary>What a picture of houses is made from. One that nobody has drawn yet is missed when it is to be shown.</summary>
    static Inputs BasisOf(Build build, params ReadOnlySpan<string> houses)
    {
        var basis = Basis();
        foreach (var house in houses)
            if (Path.Combine(build.Content, "art", "map", house + ".svg") is var drawn && File.Exists(drawn)) basis.File(drawn);
        return basis;
    }

    static Inputs Basis() => new Inputs().Code("builder/art/Postcards.cs");

    static string About(string place, string title) => $$"""
        {
          "BundleIdentifier": "com.lanterby.{{place}}",
          "PublicName": "{{title}}",
          "StringOptions": [{ "Key": "game_name", "Value": "{{title}}" }, { "Key": "game_description", "Value": "" }, { "Key": "self_description", "Value": "{{place}}" }],
          "ABAssetOptions": [
            {{string.Join(",\n    ", Options
                .Select(option => $$"""{ "Key": "{{option.Key}}", "Offset": 0.5, "Values": [{ "Weight": 1, "Value": "{{place}}-{{option.Shape}}.png" }] }"""))}}
          ]
        }
        """;

    static string ShortNames(IEnumerable<string> places) => $$"""
        { "_entries": [
          {{string.Join(",\n  ", places.Select(static place => $$"""{ "ShortIdentifier": "{{place}}", "BundleIdentifier": "com.lanterby.{{place}}" }"""))}}
        ] }
        """;

    /// <summary>A group names its places; one without any shows all of them. Nobody is invited to where he is.</summary>
    static string Groups(Node groups, IEnumerable<string> others) => $$"""
        { "PublicName": "Wrenfold", "Groups": [
          {{string.Join(",\n  ", groups.Items.Select(group =>
          {
              var shown = group["places"]?.Items.Select(static place => place.Text).Intersect(others) ?? others;
              var switches = group["switches"]?.Items.Select(static one => $$"""{ "Key": "{{one.Text}}", "Value": true }""") ?? [];
              return $$"""
                  {
                    "GroupKey": "{{group["key"]!.Text}}",
                    "BooleanOptions": [{{string.Join(", ", switches)}}],
                    "StringOptions": [{ "Key": "translationKey", "Value": "{{group["title"]?.Text}}" }],
                    "AssetOptions": [{ "Key": "web_icon", "Value": "all-places.png" }],
                    "Items": [{{string.Join(", ", shown.Select(static place => $$"""{ "GameInfoKey": "{{place}}.json" }"""))}}]
                  }
                  """;
          }))}}
        ] }
        """;

    void Draw(Making making, FilePlace at, Shape shape, string[] things, string sky, string ground)
    {
        var (width, height) = (shape.Width, shape.Height);
        var horizon = height * 0.66f;
        var picture = Svg.Rect(0, 0, width, height, sky)
            + Svg.Oval(width - height * 0.2, height * 0.24, height * 0.11, height * 0.11, "#FFD83D")
            + Svg.Oval(width * 0.2, height * 0.2, height * 0.16, height * 0.05, "#FFFFFF", 0.8)
            + Svg.Oval(width * 0.26, height * 0.16, height * 0.1, height * 0.06, "#FFFFFF", 0.8)
            + Svg.Oval(width * 0.25, horizon + height * 0.12, width * 0.45, height * 0.2, ground, 0.6)
            + Svg.Oval(width * 0.8, horizon + height * 0.14, width * 0.4, height * 0.2, ground, 0.7)
            + Svg.Rect(0, horizon, width, height - horizon, ground);
        var places = shape.Friends.Select(static friend => (Foot: new Vector2(friend.X, friend.Y), Size: new Vector2(friend.Z))).Prepend((shape.Foot, shape.House)).ToArray();
        for (var i = 0; i < Math.Min(things.Length, places.Length); i++)
        {
            Drawing? thing;
            lock (drawings) thing = drawings.Value.Find(things[i], (fault, nearest) => making.Mistake(at, fault, nearest));
            if (thing == null) return;
            var (foot, size) = places[i];
            var scale = Math.Min(size.X / thing.Width, size.Y / thing.Height);
            // A house stands on its own shadow.
            if (!things[i].StartsWith(Houses)) picture += Svg.Oval(foot.X, foot.Y, thing.Width * scale * 0.45, thing.Width * scale * 0.04, "#321B41", 0.15);
            picture += Svg.Put(thing.Svg, foot.X - (thing.Left + thing.Width / 2) * scale, foot.Y - thing.Pivot.Y * scale, scale);
        }
        // A little remains clear around it, so that its edge is smooth when it is turned.
        var edge = $"""<rect x="8" y="8" width="{width - 16}" height="{height - 16}" rx="{shape.Round}" """;
        Write(making.File, $"""<clipPath id="card">{edge}/></clipPath><g clip-path="url(#card)">{picture}</g>{edge}fill="none" stroke="#FFFFFF" stroke-width="10"/>""", width, height);
    }

    static void Write(string file, string picture, int width, int height)
    {
        using var svg = new SKSvg();
        svg.FromSvg(Svg.Document(picture, 0, 0, width, height));
        using var stream = File.Create(file);
        svg.Save(stream, SKColors.Transparent);
    }
}
