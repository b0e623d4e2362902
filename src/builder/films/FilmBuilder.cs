using System.Text.Json;
using Wrenfold.Builder.Sounds;
using Wrenfold.Engine;

namespace Wrenfold.Builder.Films;

/// <summary>
/// Makes films out of content/films: one file a film says which drawings move how, and what sounds when. Each film has an
/// atlas and a sound track of its own. Runs after the sounds.
/// </summary>
public sealed class FilmBuilder : IBuilder
{
    static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public void Run(Build build)
    {
        SoundLibrary.Open(build.PathOf("sounds"));
        Parallel.ForEach(build.Files("films", "*.jsonc"), file => Make(build, file));
    }

    static void Make(Build build, string file)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        try
        {
            var script = new FilmScript(new(JsonDocument.Parse(File.ReadAllText(file), Lenient).RootElement, name));
            build.Make($"films/{name}.film", new Inputs().Code("builder/films", "engine/video").File(file), making =>
            {
                script.Clip.Write(making.File, script.Cues.Count > 0);
                foreach (var sprite in script.Clip.Sprites) making.Use($"films/{name}", sprite.Shows, new(file, 0, sprite.Shows));
            });
            if (script.Cues.Count > 0) MakeSound(build, file, name, script);
        }
        catch (JsonException error)
        {
            build.Mistakes.Add(new(file, (int)(error.LineNumber ?? 0) + 1), "this is no valid JSON");
        }
        catch (RecipeError error)
        {
            build.Mistakes.Add(new(file), error.Message);
        }
    }

    static void MakeSound(Build build, string file, string name, FilmScript script)
    {
        var inputs = new Inputs().Code("builder/films", "builder/sounds").File(file);
        foreach (var sound in script.Cues.Select(cue => cue.Sound).Distinct())
        {
            if (SoundLibrary.Find(sound) == null)
            {
                build.Mistakes.Add(new(file), $"there is no sound \"{sound}\"", Nearest.To(sound, SoundLibrary.Clips.Select(clip => clip.Name)));
                return;
            }
            inputs.File(build.PathOf($"sounds/{SoundEntry.FileOf(sound)}"));
        }
        build.Make($"films/{name}.wav", inputs, making =>
        {
            using var track = new WavWriter(making.File, channels: 2);
            track.Write(FilmTrack.Mix(script).Alternating());
        });
    }
}
