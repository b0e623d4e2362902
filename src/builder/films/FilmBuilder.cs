using Wrenfold.Builder.Sounds;
using Wrenfold.Engine;

namespace Wrenfold.Builder.Films;

/// <summary>
/// Makes films out of content/films: one file a film says which drawings move how, and what sounds when. Each film has an
/// atlas and a sound track of its own. Runs after the sounds.
/// </summary>
public sealed class FilmBuilder : IBuilder
{
    public void Run(Build build)
    {
        SoundLibrary.Open(build.PathOf("sounds"));
        Parallel.ForEach(build.Files("films", "*.jsonc"), file => Make(build, file));
    }

    static void Make(Build build, string file)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        if (Node.Read(file, build.Mistakes) is not { } root) return;
        try
        {
            var script = new FilmScript(new(root, name));
            build.Make($"films/{name}.film", new Inputs().Code("builder/films", "engine/video").File(file), making =>
            {
                script.Clip.Write(making.File, script.Cues.Count > 0);
                foreach (var (drawing, line) in script.Drawings) making.Use($"films/{name}", drawing, new(file, line));
            });
            if (script.Cues.Count > 0) MakeSound(build, file, name, script);
        }
        catch (RecipeError error)
        {
            foreach (var (line, text) in error.Faults) build.Mistakes.Add(new(file, line), text);
        }
    }

    static void MakeSound(Build build, string file, string name, FilmScript script)
    {
        var inputs = new Inputs().Code("builder/films", "builder/sounds").File(file);
        var missing = script.Cues.Where(cue => SoundLibrary.Find(cue.Sound) == null).ToList();
        foreach (var cue in missing)
            build.Mistakes.Add(new(file, cue.Line), $"there is no sound \"{cue.Sound}\"", Nearest.To(cue.Sound, SoundLibrary.Clips.Select(clip => clip.Name)));
        if (missing.Count > 0) return;
        foreach (var sound in script.Cues.Select(cue => cue.Sound).Distinct()) inputs.Text(build.KeyOf($"sounds/{SoundEntry.FileOf(sound)}"));
        build.Make($"films/{name}.wav", inputs, making =>
        {
            using var track = new WavWriter(making.File, channels: 2);
            track.Write(FilmTrack.Mix(script).Alternating());
        });
    }
}
