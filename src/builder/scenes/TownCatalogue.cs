using Ferrowind;
using Wrenfold.Custom;
using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>The catalogue of all places, out of the pins on the map. Every place has one there.</summary>
static class TownCatalogue
{
    const string Prefix = "com.lanterby.", Host = Prefix + "home";

    public static void Make(List<BuiltEntry> scenes, Build build)
    {
        var maps = scenes.Select(scene => (Pins: scene.Tops.SelectMany(top => top.All).SelectMany(thing => thing.Parts).Where(part => part.Info.Type == typeof(GPSMapGame)).ToList(), scene.File));
        if (maps.FirstOrDefault(map => map.Pins.Count > 0) is not { Pins: { } pins }) return;

        var names = pins.ToDictionary(pin => pin["androidIdentifier"]!.Text, pin => pin["gameName"]!.Text);
        foreach (var place in build.Places.Where(place => !names.ContainsKey(Prefix + place)).Order(StringComparer.Ordinal))
            build.Mistakes.Add(new(pins[0].Source.File, 0), $"the place \"{place}\" has no house in the town: add one to locations/common/GPS.jsonc");

        var games = names.Where(place => build.Places.Contains(place.Key[Prefix.Length..])).OrderBy(place => place.Key != Host).ThenBy(place => place.Key, StringComparer.Ordinal)
            .Select((place, index) => new MapDataItem { game_id = index + 1, game_name = place.Value, android_app_id = place.Key, url_scheme = place.Key[Prefix.Length..], is_published_googleplay = true });
        var text = Json.Write(new MapData { games = [.. games] });
        build.Make("texts/MapData/map_data.txt", new Inputs().Text(text), making => File.WriteAllText(making.File, text));
    }
}
