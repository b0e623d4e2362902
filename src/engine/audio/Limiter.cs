namespace Wrenfold.Engine;

/// <summary>
/// Turns the whole mix down before it would be cut off, and slowly up again. It looks one chunk ahead, so all comes out
/// that much later.
/// </summary>
sealed class Limiter
{
    public const float Ceiling = 0.95f;

    const float Rise = 0.005f;

    float[] waiting = [], passed = [];
    float allowed = 1, gain = 1;

    public ReadOnlySpan<float> Pass(ReadOnlySpan<float> chunk)
    {
        if (waiting.Length != chunk.Length) (waiting, passed) = (new float[chunk.Length], new float[chunk.Length]);
        var peak = 0f;
        foreach (var value in chunk) peak = Math.Max(peak, Math.Abs(value));
        var next = peak > Ceiling ? Ceiling / peak : 1;

        // Both ends of the line lie below what the waiting chunk allows, and so does all between them.
        var target = Math.Min(gain + Rise, Math.Min(allowed, next));
        var step = (target - gain) / chunk.Length;
        for (var i = 0; i < passed.Length; i++) passed[i] = waiting[i] * (gain + step * i);

        chunk.CopyTo(waiting);
        (allowed, gain) = (next, target);
        return passed;
    }
}
