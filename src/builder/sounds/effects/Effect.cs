namespace Wrenfold.Builder.Sounds;

/// <summary>A sound that answers a touch, or a machine that runs on as a loop.</summary>
static class Effect
{
    public const int Channels = 1;

    /// <summary>Beside the loudest sample: where a sound begins, and where nobody hears it any more. Until then a switch does not sound again.</summary>
    const double Quiet = .0008, Gone = .004;

    public static Sound Render(Recipe recipe)
    {
        var fields = recipe.Fields;
        double loop = fields.Number("loop", 0), echo = fields.Number("room", 0);
        var round = Audio.Samples(loop);
        // A loop is played twice and a little more; what is kept begins when the room already sounds.
        var samples = loop > 0 ? 2 * round + Seam.Extra : 0;
        var layers = fields.List("layers", (layer, i) => new Layer(layer, $"{recipe.Name} {i}", loop).Render(samples));
        var sum = new float[loop > 0 ? samples : layers.Select(layer => layer.Length).DefaultIfEmpty(0).Max() + Audio.Samples(echo > 0 ? .5 : .02)];
        foreach (var layer in layers) Audio.Add(sum, layer, 0, 1);
        Filter.Pass(sum, "high", 40);
        Filter.Pass(sum, "low", fields.Number("soft", 7000));
        if (echo > 0) new Room(.45).Fill([sum], echo);
        float[][] sound = [loop > 0 ? Seam.Close(sum[round..], round) : Trim(sum)];
        var finished = Sound.Finish(sound, fields, loop > 0);
        fields.End();
        return finished;
    }

    /// <summary>Cuts the silence off, so that the sound comes with the touch.</summary>
    static float[] Trim(float[] sound)
    {
        double peak = Audio.Peak(sound);
        int from = Array.FindIndex(sound, x => Math.Abs(x) > peak * Quiet), to = Array.FindLastIndex(sound, x => Math.Abs(x) > peak * Gone);
        if (from < 0) return new float[1];
        var kept = sound[Math.Max(0, from - 20)..Math.Min(sound.Length, to + 200)];
        Fade.In(kept, .001);
        Fade.Out(kept, .05);
        return kept;
    }
}
