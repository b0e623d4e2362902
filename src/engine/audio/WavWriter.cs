using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Wrenfold.Engine;

/// <summary>Writes a sound file of 16 bits a value, piece by piece; the channels alternate.</summary>
public sealed class WavWriter : IDisposable
{
    public const int HeaderSize = 44;

    readonly FileStream file;
    readonly int channels, rate;
    short[] values = [];

    public WavWriter(string path, int channels, int rate = SoundClip.UsualRate)
    {
        (this.channels, this.rate) = (channels, rate);
        file = File.Create(path);
        file.Write(new byte[HeaderSize]);
    }

    public void Write(ReadOnlySpan<float> sound)
    {
        if (values.Length < sound.Length) values = new short[sound.Length];
        for (var i = 0; i < sound.Length; i++) values[i] = SoundClip.ToShort(sound[i]);
        file.Write(MemoryMarshal.AsBytes(values.AsSpan(0, sound.Length)));
    }

    /// <summary>Ends the file with its header, which names the length.</summary>
    public void Dispose()
    {
        Span<byte> header = stackalloc byte[HeaderSize];
        var size = (int)(file.Length - HeaderSize);
        "RIFF"u8.CopyTo(header);
        BinaryPrimitives.WriteInt32LittleEndian(header[4..], size + HeaderSize - 8);
        "WAVEfmt "u8.CopyTo(header[8..]);
        BinaryPrimitives.WriteInt32LittleEndian(header[16..], 16);
        BinaryPrimitives.WriteInt16LittleEndian(header[20..], 1);
        BinaryPrimitives.WriteInt16LittleEndian(header[22..], (short)channels);
        BinaryPrimitives.WriteInt32LittleEndian(header[24..], rate);
        BinaryPrimitives.WriteInt32LittleEndian(header[28..], rate * channels * sizeof(short));
        BinaryPrimitives.WriteInt16LittleEndian(header[32..], (short)(channels * sizeof(short)));
        BinaryPrimitives.WriteInt16LittleEndian(header[34..], 8 * sizeof(short));
        "data"u8.CopyTo(header[36..]);
        BinaryPrimitives.WriteInt32LittleEndian(header[40..], size);
        file.Position = 0;
        file.Write(header);
        file.Dispose();
    }
}
