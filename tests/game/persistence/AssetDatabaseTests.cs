/*
 * Checks the list that gives assets small numbers shared by several apps, and the storage of
 * pictures and sounds made in play. A database is used in a fixed order: lock, load what others
 * have added, ask for identities, unlock. Opening it again over the same files plays the part of
 * another app or a later start. Some tests read or damage the raw bytes through Bytes, which they
 * do only while no database holds the lock.
 */
namespace Wrenfold.Tests;

public sealed class AssetDatabaseTests : IDisposable
{
    static readonly string[] Shaders = ["DatabaseOne", "DatabaseTwo", "DatabaseThree"];

    readonly Location location = new();
    readonly string shipped = Folders.Shipped;

    /// <summary>
    /// Shipped files are looked up below the test's own location, where empty shader files are
    /// enough for the materials to be found by name. The former folder is kept in a field because
    /// the setting is static and Dispose has to put it back.
    /// </summary>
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

    /// <summary>
    /// Returns a database that still holds the lock. The caller has to unlock it, or the next Open
    /// fails at its first assert.
    /// </summary>
    static RuntimeAssetDatabase Open()
    {
        var database = new RuntimeAssetDatabase(At("assets"), At("lock"));
        Assert.True(database.TryLockDatabaseFile());
        database.LoadChanges();
        return database;
    }

    /// <summary>
    /// Zero can stand for "no identity" because the numbers given out begin at 1.
    /// </summary>
    static int IdentityOf(RuntimeAssetDatabase database, string shader) =>
        database.GetUniqueIdForAsset(Resources.Get<Material>(shader)!, out var identity) ? identity : 0;

    [Fact]
    public void AnAssetHasOneIdentityInAllApps()
    {
        var one = Open();
        // The tuple is evaluated from left to right, so the first shader is registered first and
        // gets 1.
        Assert.Equal((1, 2), (IdentityOf(one, Shaders[0]), IdentityOf(one, Shaders[1])));
        Assert.False(one.GetUniqueIdForAsset(new Texture(1, 1), out _));
        Assert.False(new RuntimeAssetDatabase(At("assets"), At("lock")).TryLockDatabaseFile());
        one.UnlockDatabaseFile();
        // The list has 4 bytes even when empty, as the end of this test shows, and grows by 5 for
        // each asset: two assets make 14.
        Assert.Equal(4 + 2 * 5, Bytes.Length);

        var other = Open();
        // The third shader is new and takes the next number, 3, while the second keeps the 2 that
        // the first database gave it.
        Assert.Equal((3, 2), (IdentityOf(other, Shaders[2]), IdentityOf(other, Shaders[1])));
        Assert.Same(Resources.Get<Material>(Shaders[0]), other.GetCachedLocalAsset(1));
        // Null only if both lookups are: 0 lies below the first identity and 4 just past the last
        // of three.
        Assert.Null(other.GetCachedLocalAsset(0) ?? other.GetCachedLocalAsset(4));
        other.UnlockDatabaseFile();

        Assert.True(one.TryLockDatabaseFile());
        // This instance loaded the list before the third shader was added, so it has to load again
        // after locking to know identity 3.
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
        // Seven surplus bytes are more than one entry of 5, yet the count at the start does not
        // include them. The next asset must get 2 and not 3, and the length must come out as 14,
        // with the surplus gone.
        Bytes = [.. Bytes, 1, 2, 3, 4, 5, 6, 7];

        database = Open();
        Assert.Equal(2, IdentityOf(database, Shaders[1]));
        database.UnlockDatabaseFile();
        Assert.Equal(4 + 2 * 5, Bytes.Length);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ADamagedListIsMadeAnewOrKeepsThePlacesOfWhatIsLost(bool hasCopy)
    {
        var database = Open();
        foreach (var shader in Shaders) IdentityOf(database, shader);
        database.UnlockDatabaseFile();
        // Leaves the 4 bytes at the start, the whole first entry and 2 of the 5 bytes of the
        // second; the third is lost entirely.
        Bytes = Bytes[..(4 + 5 + 2)];
        if (!hasCopy) Files.DeleteFile(At("assets.copy"));

        database = Open();
        Assert.Same(Resources.Get<Material>(Shaders[0]), database.GetCachedLocalAsset(1));
        Assert.Equal(hasCopy, database.GetCachedLocalAsset(2) != null);
        // With the copy all three entries return and the third shader is still 3. Without it the
        // places 2 and 3 stay taken though their assets are unknown, so the shader is registered
        // anew as 4; reusing a number could make it mean two different assets.
        Assert.Equal(hasCopy ? 3 : 4, IdentityOf(database, Shaders[2]));
        database.UnlockDatabaseFile();
    }

    [Fact]
    public void APictureWhosePixelsAreGoneDoesNotComeBackBlank()
    {
        var picture = new Texture(2, 2) { [0, 0] = Color.White };
        picture.Upload(dropPixels: true);
        RuntimeAssetDatabase.Keep(picture);
        var database = Open();
        Assert.True(database.GetUniqueIdForAsset(picture, out var identity));
        Assert.Same(picture, database.GetCachedLocalAsset(identity));
        database.UnlockDatabaseFile();

        database = Open();
        // The picture could be returned before because the instance was still in memory. Its
        // pixels were dropped at upload, so a later opening must give null and not an empty
        // picture.
        Assert.Null(database.GetCachedDiskAsset(identity));
        database.UnlockDatabaseFile();
    }

    [Fact]
    public void PicturesAndSoundsMadeInPlayAreKeptOnRequest()
    {
        var picture = new Texture(3, 2) { Name = "photo", [0, 0] = Color.White, [2, 1] = new Color(1, 0, 0, 0.5f) };
        var sound = new SoundClip("voice", 10000, 2, 22050);
        sound.Write([0.5f, -1, 1], 0);
        var database = Open();
        // An asset made in play gets an identity only after Keep has been called for it.
        Assert.False(database.GetUniqueIdForAsset(picture, out _));
        RuntimeAssetDatabase.Keep(picture);
        RuntimeAssetDatabase.Keep(sound);
        Assert.True(database.GetUniqueIdForAsset(picture, out var pictureId));
        Assert.True(database.GetUniqueIdForAsset(sound, out var soundId));
        database.UnlockDatabaseFile();

        database = Open();
        var photo = Assert.IsType<Texture>(database.GetCachedDiskAsset(pictureId));
        Assert.Equal(("photo", 3, 2), (photo.Name, photo.Width, photo.Height));
        Assert.Equal(picture.Pixels.ToArray(), photo.Pixels.ToArray());
        // A second request must return the same instance and not load another copy.
        Assert.Same(photo, database.GetCachedDiskAsset(pictureId));
        var voice = Assert.IsType<SoundClip>(database.GetCachedDiskAsset(soundId));
        Assert.Equal((10000, 2, 22050), (voice.Frames, voice.Channels, voice.Rate));
        // Samples are counted per channel: 10000 frames of 2 channels make 20000 floats.
        var (said, heard) = (new float[20000], new float[20000]);
        sound.Read(said, 0);
        voice.Read(heard, 0);
        Assert.Equal(said, heard);
        database.UnlockDatabaseFile();
    }
}
