using System.Runtime.InteropServices;

namespace Wrenfold.Engine;

/// <summary>
/// Packs flat drawings as runs: pixels like the one before, pixels like those one row before, and pixels written out.
/// It unpacks at the speed of copying memory.
/// </summary>
public static class PixelRuns
{
    const int Same = 0, Above = 1, Plain = 2;

    public static byte[] Pack(ReadOnlySpan<uint> pixels, int width)
    {
        var packed = new MemoryStream(pixels.Length / 4 + 16);
        var plain = 0;
        for (var at = 0; at < pixels.Length;)
        {
            var same = at == 0 ? 0 : pixels[at..].IndexOfAnyExcept(pixels[at - 1]);
            if (same < 0) same = pixels.Length - at;
            var above = at < width ? 0 : pixels[at..].CommonPrefixLength(pixels[(at - width)..]);

            var run = Math.Max(same, above);
            if (run < 2)
            {
                at++;
                plain++;
                continue;
            }

            Flush(pixels, at);
            WriteHead(above >= same ? Above : Same, run);
            at += run;
        }

        Flush(pixels, pixels.Length);
        return packed.ToArray();

        void Flush(ReadOnlySpan<uint> all, int end)
        {
            if (plain == 0) return;
            WriteHead(Plain, plain);
            packed.Write(MemoryMarshal.AsBytes(all[(end - plain)..end]));
            plain = 0;
        }

        void WriteHead(int kind, int count)
        {
            var head = (uint)count << 2 | (uint)kind;
            for (; head > 127; head >>= 7) packed.WriteByte((byte)(head | 128));
            packed.WriteByte((byte)head);
        }
    }

    /// <summary>Fills all the pixels. Answers false when the packed data is damaged, which shows in not fitting them exactly.</summary>
    public static bool Unpack(ReadOnlySpan<byte> packed, Span<uint> pixels, int width)
    {
        var read = 0;
        var at = 0;
        while (read < packed.Length)
        {
            uint head = 0;
            var shift = 0;
            byte part;
            do
            {
                if (read == packed.Length || shift > 28) return false;
                part = packed[read++];
                head |= (uint)(part & 127) << shift;
                shift += 7;
            }
            while (part > 127);

            var count = (int)(head >> 2);
            if (count > pixels.Length - at) return false;

            switch (head & 3)
            {
                case Same when at > 0:
                    pixels.Slice(at, count).Fill(pixels[at - 1]);
                    break;

                case Above when at >= width:
                    // More than a row repeats what this very run has written.
                    for (var done = 0; done < count; done += width)
                    {
                        var length = Math.Min(width, count - done);
                        pixels.Slice(at + done - width, length).CopyTo(pixels[(at + done)..]);
                    }

                    break;

                case Plain when count * 4L <= packed.Length - read:
                    MemoryMarshal.Cast<byte, uint>(packed.Slice(read, count * 4)).CopyTo(pixels[at..]);
                    read += count * 4;
                    break;

                default:
                    return false;
            }

            at += count;
        }

        return at == pixels.Length;
    }
}
