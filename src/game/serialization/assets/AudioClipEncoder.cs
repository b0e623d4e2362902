/*
 * Turns a sound into its name, value count, channels, rate and 16-bit values, and back. Serialize
 * goes through a small stack buffer chunk by chunk, while Deserialize checks the header before it
 * makes the full array.
 */
namespace Wrenfold.Core;

/// <summary>A sound with all its values, for apps that did not bring it along.</summary>
static class AudioClipEncoder
{
    const int ChunkSize = 4096;

    internal static void Serialize(SoundClip clip, SerializerOutput output)
    {
        output.WriteString(clip.Name);
        output.WriteInt(clip.Frames * clip.Channels);
        output.WriteByte((byte)clip.Channels);
        output.WriteInt(clip.Rate);
        // Rounded down to whole frames, so that no chunk splits one: 3 channels give 4096 / 3 * 3
        // = 4095 values.
        Span<float> values = stackalloc float[ChunkSize / clip.Channels * clip.Channels];
        for (var from = 0; from < clip.Frames; from += values.Length / clip.Channels)
        {
            var part = values[..Math.Min(values.Length, (clip.Frames - from) * clip.Channels)];
            clip.Read(part, from);
            foreach (var value in part) output.WriteInt16((short)(value * short.MaxValue));
        }
    }

    internal static SoundClip Deserialize(SerializerInput input)
    {
        var name = input.ReadString();
        var (count, channels, rate) = (input.ReadInt(), input.ReadByte(), input.ReadInt());
        // Zero channels are ruled out before the division, and a count beyond the remaining bytes
        // before anything is allocated.
        if (count < 0 || channels == 0 || rate <= 0 || count % channels != 0 || count > input.Remaining / sizeof(short))
            throw new FormatException($"The sound {name} is damaged.");
        var clip = new SoundClip(name ?? "", count / channels, channels, rate);
        var values = new float[count];
        foreach (ref var value in values.AsSpan()) value = input.ReadInt16() / (float)short.MaxValue;
        clip.Write(values, 0);
        return clip;
    }
}
