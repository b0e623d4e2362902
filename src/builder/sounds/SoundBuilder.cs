using System.Security.Cryptography;
using System.Text;
using Wrenfold.Engine;

namespace Wrenfold.Builder.Sounds;

/// <summary>Renders the recipes of a folder into sound files and their list. What has not changed stays as it is.</summary>
static class SoundBuilder
{
    /// <summary>To be raised with every change of how recipes sound, so that all are rendered anew.</summary>
    const int Version = 1;

    /// <summary>Gives back what is wrong with recipes or with how they sound; a sound with a mistake is left out.</summary>
    public static List<string> Build(string recipeFolder, string builtFolder)
    {
        Directory.CreateDirectory(builtFolder);
        var mistakes = new List<string>();
        var before = SoundEntry.ReadAll(builtFolder).ToDictionary(entry => entry.Name);
        // The pieces of music take longest, so they begin.
        var entries = Recipe.ReadAll(recipeFolder, mistakes).OrderByDescending(recipe => recipe.IsMusic)
            .AsParallel().WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(recipe => Keep(recipe, before, builtFolder) ?? Make(recipe, builtFolder, mistakes))
            .OfType<SoundEntry>().OrderBy(entry => entry.Name, StringComparer.Ordinal).ToList();
        foreach (var gone in before.Keys.Except(entries.Select(entry => entry.Name))) File.Delete(before[gone].PathIn(builtFolder));
        SoundEntry.WriteAll(builtFolder, entries);
        return mistakes;
    }

    static SoundEntry? Keep(Recipe recipe, Dictionary<string, SoundEntry> before, string folder) =>
        before.TryGetValue(recipe.Name, out var entry) && entry.Key == KeyOf(recipe) && File.Exists(entry.PathIn(folder)) ? entry : null;

    static SoundEntry? Make(Recipe recipe, string folder, List<string> mistakes)
    {
        try
        {
            var sound = recipe.IsMusic ? new Piece(recipe).Render() : Effect.Render(recipe);
            var faults = new Meter(sound).Faults;
            if (faults.Count > 0) throw recipe.Fields.Error(string.Join(" and ", faults));
            var entry = new SoundEntry(recipe.Name, sound.Channels[0].Length, sound.Channels.Length, sound.Round, KeyOf(recipe));
            using var file = new WavWriter(entry.PathIn(folder), entry.Channels);
            file.Write(sound.Alternating());
            return entry;
        }
        catch (RecipeError error)
        {
            lock (mistakes) mistakes.Add(error.Message);
            return null;
        }
    }

    static string KeyOf(Recipe recipe) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{Version} {recipe.Text}")), 0, 8);
}
