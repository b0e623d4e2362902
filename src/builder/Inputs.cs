using System.Reflection.Metadata;
using System.Security.Cryptography;
using System.Text;

namespace Wrenfold.Builder;

/// <summary>All that decides what an output looks like. The same inputs give the same key, and the output is kept.</summary>
public sealed class Inputs
{
    static readonly Lazy<(string File, byte[] Hash)[]> Sources = new(ReadSources);

    readonly IncrementalHash hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);

    public Inputs Text(string text)
    {
        hash.AppendData(Encoding.UTF8.GetBytes(text));
        hash.AppendData([0]);
        return this;
    }

    public Inputs File(string path) => Bytes(System.IO.File.ReadAllBytes(path));

    public Inputs Bytes(ReadOnlySpan<byte> bytes)
    {
        hash.AppendData(SHA256.HashData(bytes));
        return this;
    }

    /// <summary>The builder's own source files below a folder or file, such as "builder/sounds": a change there builds again.</summary>
    public Inputs Code(params string[] folders)
    {
        foreach (var folder in folders)
        {
            var found = Sources.Value.Where(source => source.File.Contains($"/src/{folder}")).ToList();
            if (found.Count == 0) throw new ArgumentException($"No source file lies below {folder}.");
            foreach (var source in found) hash.AppendData(source.Hash);
        }

        return this;
    }

    public string Key() => Convert.ToHexString(hash.GetHashAndReset(), 0, 16);

    // The symbols beside each assembly hold a hash of every source file that it was made from.
    static (string, byte[])[] ReadSources()
    {
        var sources = new List<(string File, byte[] Hash)>();
        foreach (var symbols in Directory.EnumerateFiles(AppContext.BaseDirectory, "*renfold*.pdb"))
        {
            using var provider = MetadataReaderProvider.FromPortablePdbStream(System.IO.File.OpenRead(symbols));
            var reader = provider.GetMetadataReader();
            foreach (var handle in reader.Documents)
            {
                var document = reader.GetDocument(handle);
                sources.Add((reader.GetString(document.Name).Replace('\\', '/'), reader.GetBlobBytes(document.Hash)));
            }
        }

        return [.. sources.OrderBy(source => source.File, StringComparer.Ordinal)];
    }
}
