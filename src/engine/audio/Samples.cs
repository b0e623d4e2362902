using System.IO.MemoryMappedFiles;

namespace Wrenfold.Engine;

/// <summary>
/// The values of a sound, with its channels alternating. Those of a file are never read as a whole: the system brings in
/// what is heard, piece by piece, and takes the memory back when it needs it.
/// </summary>
sealed unsafe class Samples
{
    readonly short[]? own;

    // Holds the file open until no voice needs it any more.
    readonly MemoryMappedViewAccessor? view;
    readonly short* first;
    readonly int count;

    public Samples(int count) => (own, this.count) = (new short[count], count);

    public Samples(string path, int count)
    {
        var size = WavWriter.HeaderSize + count * sizeof(short);
        if (new FileInfo(path).Length < size) throw new IOException($"{path} is too short.");
        using var file = MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.CopyOnWrite);
        view = file.CreateViewAccessor(0, size, MemoryMappedFileAccess.CopyOnWrite);
        first = (short*)(view.SafeMemoryMappedViewHandle.DangerousGetHandle() + WavWriter.HeaderSize);
        this.count = count;
    }

    /// <summary>What is written here stays in memory.</summary>
    public Span<short> Values => own ?? new Span<short>(first, count);
}
