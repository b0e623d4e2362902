/*
 * Renders recipes in parallel, each into a WAV file made through the build, then writes one list
 * of those whose file exists. Render turns a recipe into a Sound by way of Tune or Effect, has
 * Meter judge it and writes its samples. EntryOf needs no Sound: it works from the recipe and the
 * finished file, so the list can only be drawn up once the parallel loop has ended.
 */
using System.Collections.Concurrent;
using Wrenfold.Engine;

namespace Wrenfold.Builder.Sounds;

/// <summary>Renders the recipes below content/sounds, each into a file of its own, and lists them all.</summary>
public sealed class SoundBuilder : IBuilder
{
    public void Run(Build build)
    {
        var recipes = Recipe.ReadAll(build);
        // The pieces of music take longest, so they begin.
        var longestFirst = Partitioner.Create(recipes.OrderByDescending(recipe => recipe.IsMusic), EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(longestFirst, recipe =>
            build.Make(FileOf(recipe), new Inputs().Code("builder/sounds").Text(recipe.Text), making => Render(recipe, making)));

        // A recipe whose file is not there is left out, as EntryOf needs the file's length.
        var entries = recipes.Where(recipe => File.Exists(build.PathOf(FileOf(recipe)))).Select(recipe => EntryOf(recipe, build)).ToList();
        build.Make("sounds/" + SoundEntry.ListName, new Inputs().Text(string.Concat(entries)), making => SoundEntry.WriteAll(making.File, entries));
    }

    static string FileOf(Recipe recipe) => $"sounds/{SoundEntry.FileOf(recipe.Name)}";

    static void Render(Recipe recipe, Making making)
    {
        try
        {
            var sound = recipe.IsMusic ? new Tune(recipe).Render() : Effect.Render(recipe);
            foreach (var fault in Meter.FaultsOf(sound, Kind.Of(recipe.Fields))) making.Mistake(recipe.At, $"{recipe.Name} {fault}");
            using var file = new WavWriter(making.File, sound.Channels.Length);
            file.Write(sound.Alternating());
        }
        catch (RecipeError error)
        {
            // A fault without a line of its own (0 or less) is reported at the recipe's place.
            foreach (var (line, text) in error.Faults) making.Mistake(line > 0 ? recipe.At with { Line = line } : recipe.At, text);
        }
    }

    static SoundEntry EntryOf(Recipe recipe, Build build)
    {
        var channels = recipe.IsMusic ? Tune.Channels : Effect.Channels;
        // Samples are 16 bits wide: 176400 bytes after the header are 88200 values, or 44100
        // samples in each of two channels.
        var bytes = new FileInfo(build.PathOf(FileOf(recipe))).Length - WavWriter.HeaderSize;
        // Find gives null for an unknown kind where Of would throw, so such a recipe is listed
        // with both marks false.
        var kind = Kind.Find(recipe.Fields);
        return new(recipe.Name, (int)bytes / sizeof(short) / channels, channels, recipe.RunsRound, kind is { Tuned: true }, kind is { Leads: true });
    }
}
