using Wrenfold.Builder.Sounds;
using Wrenfold.Engine;

namespace Wrenfold.Builder.Films;

/// <summary>A sound that comes in a film at one time or several.</summary>
/// <param name="For">After how many seconds a loop fades away.</param>
readonly record struct Cue(string Sound, double[] At, double For, double Db, int Line);

/// <summary>
/// Reads a film. Curves are written as in recipes, value, seconds, value, and begin when the drawing comes into the
/// picture; with "..." at the end they begin again and again.
/// </summary>
sealed class FilmScript
{
    const string Again = "...";

    public FilmScript(Fields fields)
    {
        var seconds = (float)fields.Number("seconds", 20);
        var ground = fields.Text("ground", "#ffffff");
        if (!Color.TryParse(ground, out var color)) throw fields.Error($"has a ground \"{ground}\", which is no colour");
        Clip = new("", seconds, color, [.. fields.List("sprites", (sprite, _) => ReadSprite(sprite, seconds))]);
        if (fields.Has("sounds")) Cues = fields.List("sounds", (cue, _) => ReadCue(cue, seconds));
        fields.End();
    }

    public FilmClip Clip { get; }
    public IReadOnlyList<Cue> Cues { get; } = [];

    /// <summary>What it shows, with the lines that say so.</summary>
    public List<(string Name, int Line)> Drawings { get; } = [];

    FilmSprite ReadSprite(Fields fields, float seconds)
    {
        var isEven = fields.IsTrue("even");
        var sprite = new FilmSprite
        {
            Shows = fields.Need("show"),
            From = (float)fields.Number("from", 0),
            To = (float)fields.Number("to", seconds),
            IsMirrored = fields.IsTrue("mirror"),
            X = ReadCurve("x", "0"),
            Y = ReadCurve("y", "0"),
            Turn = ReadCurve("turn", "0"),
            Size = ReadCurve("size", "1"),
            Alpha = ReadCurve("alpha", "1"),
        };
        fields.End();
        Drawings.Add((sprite.Shows, fields.Line));
        return sprite;

        FilmCurve ReadCurve(string name, string otherwise)
        {
            var text = fields.Text(name, otherwise);
            var repeats = text.EndsWith(Again);
            if (repeats) text = text[..^Again.Length];
            var numbers = Words.Numbers(text, $"{fields.Place}, {name}");
            if (numbers.Length % 2 == 0) throw fields.Error($"has a {name} \"{text}\" that should begin and end with a value");
            var points = new Vector2[numbers.Length / 2 + 1];
            var time = 0.0;
            for (var i = 0; i < points.Length; i++)
            {
                if (i > 0) time += numbers[2 * i - 1];
                points[i] = new((float)time, (float)numbers[2 * i]);
            }
            return new(points, isEven, repeats);
        }
    }

    static Cue ReadCue(Fields fields, float seconds)
    {
        var cue = new Cue(fields.Need("play"), fields.Numbers("at") is { Length: > 0 } times ? times : [0], fields.Number("for", 9999), fields.Number("db", 0), fields.Line);
        if (cue.For < 0 || Array.Exists(cue.At, at => at > seconds)) throw fields.Error($"would never be heard in {seconds} seconds");
        fields.End();
        return cue;
    }
}
