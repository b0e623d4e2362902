/*
 * Checks when a shipped bundle is unpacked anew into the cache and when the copy already there is
 * used. The case ships a pack whose one entry is called "first", opens it, ships "second" over it,
 * changes one circumstance and opens again; the name that comes back tells which pack was read.
 * The shipped folder is shared static state, so the constructor redirects it and Dispose puts it
 * back.
 */
namespace Wrenfold.Tests;

public sealed class BundleTests : IDisposable
{
    readonly Stage stage = new();
    /// <summary>
    /// Field initialisers run before the constructor body, so this still holds the folder from
    /// before the redirect.
    /// </summary>
    readonly string shipped = Folders.Shipped;
    readonly string source;

    public BundleTests()
    {
        Folders.Shipped = Path.Combine(Folders.Root, "shipped");
        Directory.CreateDirectory(Path.Combine(Folders.Shipped, "RuntimeResources"));
        source = Path.Combine(Folders.Shipped, "RuntimeResources", "bundlefile");
        Ship("first");
    }

    public void Dispose()
    {
        Folders.Shipped = shipped;
        stage.Dispose();
    }

    void Ship(string name)
    {
        using var file = File.Create(source);
        ContentPack.Write(file, [], [(new(EntryKind.Asset, name, "", 0), [])]);
    }

    /// <summary>What the bundle holds, as the loader scene gets it.</summary>
    string? Open(string hash)
    {
        var opening = new ShippedFilesResourceLoaderProvider { BundleHash = hash }.LoadBundleFromResourcesSettingsAsync();
        // The file is copied beside the game, in real time.
        while (!opening.Wait(1)) stage.Frames(1);
        using var pack = opening.Result;
        return pack?.Entries[0].Name;
    }

    [Theory]
    [InlineData("another version", "b", "second")]
    [InlineData("newer file", "a", "second")]
    [InlineData("damaged copy", "a", "second")]
    [InlineData("lost note", "a", "second")]
    [InlineData("nothing", "a", "first")]
    public void TheBundleIsUnpackedAgainOnlyWhenItHasTo(string change, string hash, string expected)
    {
        Assert.Equal("first", Open("a"));
        Ship("second");
        // Shipping has just written the file, which would make it look newer in every case.
        // Setting it an hour back leaves age out of play, so with "nothing" changed the second
        // opening still gives "first".
        File.SetLastWriteTimeUtc(source, change == "newer file" ? DateTime.UtcNow.AddHours(1) : DateTime.UtcNow.AddHours(-1));
        if (change == "damaged copy") File.WriteAllText(Path.Combine(Folders.Cache, "bundlefile"), "?");
        if (change == "lost note") File.Delete(ShippedFilesResourceLoaderProvider.GetBundleInfoFile());
        Assert.Equal(expected, Open(hash));
    }
}
