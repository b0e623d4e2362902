namespace Wrenfold.Tests;

public sealed class AssetDatabaseTests : IDisposable
{
    static readonly string[] Shaders = ["DatabaseOne", "DatabaseTwo", "DatabaseThree"];

    readonly Location location = new();
    readonly string shipped = Folders.Shipped;

    public AssetDatabaseTests()
    {
        Folders.Shipped = Path.Combine(Folders.Own, "shipped");
        Directory.CreateDirectory(Path.Combine(Folders.Shipped, "shaders"));
        foreach (var shader in Shaders) File.WriteAllText(Path.Combine(Folders.Shipped, "shaders", shader + ".glsl"), "");
    }

    public void Dispose()
    {
        Folders.Shipped = shipped;
        location.Dispose();
    }

    static IFileInterface Files => AppFileInterface.FileInterface;

    static string At(string name) => Path.Combine(Files.BasePath, name);

    static byte[] Bytes { get => Files.ReadAllBytes(At("assets")); set => Files.WriteAllBytes(At("assets"), value); }

    static RuntimeAssetDatabase Open()
    {
        var database = new RuntimeAssetDatabase(At("assets"), At("lock"));
        Assert.True(database.TryLockDatabaseFile());
        database.LoadChanges();
        return database;
    }

    static int IdentityOf(RuntimeAssetDatabase database, string shader) =>
        database.GetUniqueIdForAsset(Resources.Get<Material>(shader)!, out var identity) ? identity : 0;

    [Fact]
    public void AnAssetHasOneIdentityInAllApps()
    {
        var one = Open();
        Assert.Equal((1, 2), (IdentityOf(one, Shaders[0]), IdentityOf(one, Shaders[1])));
        Assert.False(one.GetUniqueIdForAsset(new Texture(1, 1), out _));
        Assert.False(new RuntimeAssetDatabase(At("assets"), At("lock")).TryLockDatabaseFile());
        one.UnlockDatabaseFile();
        Assert.Equal(4 + 2 * 5, Bytes.Length);

        var other = Open();
        Assert.Equal((3, 2), (IdentityOf(other, Shaders[2]), IdentityOf(other, Shaders[1])));
        Assert.Same(Resources.Get<Material>(Shaders[0]), other.GetCachedLocalAsset(1));
        Assert.Null(other.GetCachedLocalAsset(0) ?? other.GetCachedLocalAsset(4));
        other.UnlockDatabaseFile();

        Assert.True(one.TryLockDatabaseFile());
        one.LoadChanges();
        Assert.Same(Resources.Get<Material>(Shaders[2]), one.GetCachedLocalAsset(3));
        one.DeleteExistingDataAndReset();
        one.UnlockDatabaseFile();
        Assert.Equal([0, 0, 0, 0], Bytes);
    }

    [Fact]
    public void AnEntryThatWasNeverCountedIsCutOff()
    {
        var database = Open();
        IdentityOf(database, Shaders[0]);
        database.UnlockDatabaseFile();
        Bytes = [.. Bytes, 1, 2, 3, 4, 5, 6, 7];

        database = Open();
        Assert.Equal(2, IdentityOf(database, Shaders[1]));
        database.UnlockDatabaseFile();
        Assert.Equal(4 + 2 * 5, Bytes.Length);
    }

    [Fact]
    public void WhatIsCutOffKeepsItsPlaceEmpty()
    {
        var database = Open();
        foreach (var shader in Shaders) IdentityOf(database, shader);
        database.UnlockDatabaseFile();
        Bytes = Bytes[..(4 + 5 + 2)];

        database = Open();
        Assert.Same(Resources.Get<Material>(Shaders[0]), database.GetCachedLocalAsset(1));
        Assert.Null(database.GetCachedLocalAsset(2) ?? database.GetCachedLocalAsset(3));
        Assert.Equal(4, IdentityOf(database, Shaders[1]));
        database.UnlockDatabaseFile();
    }
}
