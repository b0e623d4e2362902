namespace Wrenfold.Builder.Sounds;

static class Pitch
{
    const string Steps = "C D EF G A B";

    /// <summary>The key on a keyboard: C4 is 60, with # and b as signs.</summary>
    public static bool Key(string note, ref int octave, out int key)
    {
        key = 0;
        var step = note.Length > 0 && note[0] != ' ' ? Steps.IndexOf(note[0]) : -1;
        if (step < 0) return false;
        var i = 1;
        for (; i < note.Length && note[i] is '#' or 'b'; i++) step += note[i] == '#' ? 1 : -1;
        if (i < note.Length && !int.TryParse(note[i..], out octave)) return false;
        key = 12 * (octave + 1) + step;
        return true;
    }

    public static double Hz(double key) => 440 * Math.Pow(2, (key - 69) / 12);

    /// <summary>"A4" or "440".</summary>
    public static double Read(string word, string place)
    {
        var octave = 4;
        return Key(word, ref octave, out var key) ? Hz(key) : Words.Number(word, place);
    }
}
