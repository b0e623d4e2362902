using System.Buffers.Binary;
using System.Text;

namespace Wrenfold.Engine;

/// <summary>MD5 of short names. The system's own library for it would take six megabytes of memory, and time at the start.</summary>
public static class NameDigest
{
    const int Block = 64;

    static readonly int[] turns = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];

    /// <summary>In lower-case hexadecimal digits.</summary>
    public static string Of(string name)
    {
        var text = Encoding.UTF8.GetBytes(name);
        var padded = new byte[(text.Length + sizeof(long)) / Block * Block + Block];
        text.CopyTo(padded, 0);
        padded[text.Length] = 0x80;
        BinaryPrimitives.WriteInt64LittleEndian(padded.AsSpan(^sizeof(long)..), 8L * text.Length);

        Span<uint> state = [0x67452301, 0xEFCDAB89, 0x98BADCFE, 0x10325476];
        for (var at = 0; at < padded.Length; at += Block) Mix(state, padded.AsSpan(at, Block));

        var digest = new byte[16];
        for (var i = 0; i < state.Length; i++) BinaryPrimitives.WriteUInt32LittleEndian(digest.AsSpan(i * sizeof(uint)), state[i]);
        return Convert.ToHexStringLower(digest);
    }

    static void Mix(Span<uint> state, ReadOnlySpan<byte> block)
    {
        var (a, b, c, d) = (state[0], state[1], state[2], state[3]);
        for (var step = 0; step < 64; step++)
        {
            var (mixed, word) = (step / 16) switch
            {
                0 => (b & c | ~b & d, step),
                1 => (d & b | ~d & c, 5 * step + 1),
                2 => (b ^ c ^ d, 3 * step + 5),
                _ => (c ^ (b | ~d), 7 * step),
            };
            var sum = a + mixed + (uint)(Math.Abs(Math.Sin(step + 1)) * (1L << 32)) + BinaryPrimitives.ReadUInt32LittleEndian(block[(word % 16 * sizeof(uint))..]);
            (a, b, c, d) = (d, b + BitOperations.RotateLeft(sum, turns[step / 16 * 4 + step % 4]), b, c);
        }
        state[0] += a;
        state[1] += b;
        state[2] += c;
        state[3] += d;
    }
}
