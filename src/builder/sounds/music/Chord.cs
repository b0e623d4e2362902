namespace Wrenfold.Builder.Sounds;

/// <summary>A chord by its usual sign: "F", "Dm", "C7", "Bb/D".</summary>
readonly record struct Chord(int Root, int Bass, int[] Steps)
{
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9], ["sus4"] = [0, 5, 7], ["sus2"] = [0, 2, 7], ["dim"] = [0, 3, 6], ["add9"] = [0, 2, 4, 7],
    };

    public static Chord Read(string sign, string place)
    {
        var parts = sign.Split('/');
        int octave = 4, split = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1;
        if (!Pitch.Key(parts[0][..split], ref octave, out var root) || !Kinds.TryGetValue(parts[0][split..], out var steps))
            throw new RecipeError($"{place}: \"{sign}\" is no chord");
        var bass = root;
        if (parts.Length > 1 && !Pitch.Key(parts[1], ref octave, out bass)) throw new RecipeError($"{place}: \"{sign}\" has no such bass");
        return new(root % 12, bass % 12, steps);
    }

    /// <summary>
    /// The chord's notes from a key on, as close together as they come: so the voices hardly move from chord to chord.
    /// A chord of four leaves its root to the bass.
    /// </summary>
    public int[] Close(int from)
    {
        var root = Root;
        return [.. Steps.Skip(Steps.Length - 3).Select(step => Above(from, root + step)).Order()];
    }

    /// <summary>The chord stacked on its bass note, which is the first one from a key on.</summary>
    public int[] Stacked(int from)
    {
        int bass = Above(from, Bass), root = Root;
        return [bass, .. Steps.Select(step => Above(bass + 1, root + step)).Where(key => key != bass + 12).Order()];
    }

    static int Above(int from, int key) => from + ((key - from) % 12 + 12) % 12;
}
