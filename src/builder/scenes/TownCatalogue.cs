/*
 * Collects the houses of the town from the map pins and writes them out as a numbered list of
 * games. Look gathers the pins of one scene into its links, and Make, which needs the links of all
 * scenes, compares them with the places of the build.
 */
using Ferrowind;
using Wrenfold.Custom;
using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>The catalogue of all places, out of the pins on the map. Every place has one there.</summary>
static class TownCatalogue
{
    /// <summary>
    /// Look lets in only places that begin with this, so Make can cut it off to get the name that
    /// build.Places uses.
    /// </summary>
    const string Prefix = "com.lanterby.", Host = Prefix + "home";

    /// <summary>The pins in one scene.</summary>
    public static void Look(List<Thing> tops, EntryLinks links, Mistakes mistakes)
    {
        foreach (var thing in tops.SelectMany(top => top.All))
        {
            if (thing.Parts.Find(part => part.Info.Type == typeof(GPSMapGame)) is not { } pin) continue;
            // Mistakes point to the object that holds the pin, or to the pin itself when it is a
            // top object.
            var house = (thing.Parent ?? thing).Source;
            var (place, name) = (pin["androidIdentifier"]?.Text ?? "", pin["gameName"]?.Text ?? "");
            if (!place.StartsWith(Prefix)) mistakes.Add(new(house.File, house.Line), "this house in the town needs a \"place\"");
            else if (links.Houses.Exists(other => other.Place == place)) mistakes.Add(new(house.File, house.Line), $"the place \"{place[Prefix.Length..]}\" has another house in the town");
            else links.Houses.Add((place, name));
        }
    }

    public static void Make(List<BuiltEntry> scenes, Build build)
    {
        // Only the first scene with houses counts. Its places are distinct, since Look turns away
        // a second one, and ToDictionary would throw on a duplicate.
        if (scenes.Find(scene => scene.Links.Houses.Count > 0) is not { } map) return;

        var names = map.Links.Houses.ToDictionary();
        foreach (var place in build.Places.Where(place => !names.ContainsKey(Prefix + place)).Order(StringComparer.Ordinal))
            build.Mistakes.Add(new(Path.Combine(build.Content, "locations/common/GPS.jsonc")), $"the place \"{place}\" has no house in the town");

        // Houses of places outside this build are left out. False sorts before true, so the host
        // comes first and the rest follow by name: home, arch, bay get 1, 2, 3. A new place can
        // therefore shift the numbers after it.
        var games = names.Where(place => build.Places.Contains(place.Key[Prefix.Length..])).OrderBy(place => place.Key != Host).ThenBy(place => place.Key, StringComparer.Ordinal)
            .Select((place, index) => new MapDataItem { game_id = index + 1, game_name = place.Value, android_app_id = place.Key, url_scheme = place.Key[Prefix.Length..], is_published_googleplay = true });
        var text = Json.Write(new MapData { games = [.. games] });
        build.Make("texts/MapData/map_data.txt", new Inputs().Text(text), making => File.WriteAllText(making.File, text));
    }
}
