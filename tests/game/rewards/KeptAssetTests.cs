/*
 * Checks that currency amounts and unlocks last in files, one under a folder that the apps of a
 * family share and one under the app's own. A test plants files with Put, adds an asset and starts
 * its manager through Load or LoadTag, then compares the amount or the lock with what the files
 * hold afterwards. GoTo plays the change from one app to another. The asset databases are static,
 * so what a test adds is taken out again through the unload delegate.
 */
using System.Buffers.Binary;

namespace Wrenfold.Tests;

/// <summary>Amounts and unlocks that outlive the app and are seen by its siblings.</summary>
public sealed class KeptAssetTests : IDisposable
{
    const string Name = "0123456789abcdef0123456789abcdef";

    readonly Stage stage = new();
    /// <summary>
    /// Grows by one removal for each asset added, so that a single call clears them all, and stays
    /// null until the first one.
    /// </summary>
    Action? unload;

    public KeptAssetTests() => RuntimeGameInformations.Instance = new();

    public void Dispose()
    {
        unload?.Invoke();
        stage.Dispose();
    }

    /// <summary>Ends this app and begins another one of the family.</summary>
    void GoTo(string app)
    {
        unload?.Invoke();
        // Without this the removals of the app just ended would run a second time at the next GoTo
        // or in Dispose.
        unload = null;
        World.End();
        // The root stays and only the app's name changes, so the shared folder is met again while
        // the own one is another.
        Folders.Use(Folders.Root, app);
        RuntimeGameInformations.Instance = new();
    }

    static string Shared(string folder) => Path.Combine(Folders.Shared, folder, Name);
    static string Own(string folder) => Path.Combine(Folders.Own, folder, Name);

    static void Put(string path, string? text)
    {
        // Null means that there is no such file, which differs from an empty one.
        if (text == null) return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    static string? Read(string path) => File.Exists(path) ? File.ReadAllText(path) : null;

    CurrencyType Load(bool isShared = true)
    {
        var currency = new CurrencyType { _GUID = Name, _isShared = isShared };
        CurrencyType.Database.Add(currency);
        unload += () => CurrencyType.Database.Remove(currency);
        // The currency is put into the database first, so that it is there when the manager
        // starts; the frames give the amount time to arrive.
        CurrencyManager.AutoInitialize();
        stage.Frames(2);
        return currency;
    }

    /// <summary>
    /// A readable shared number wins and is copied over the own one: 12 beside 7 leaves 12 in both.
    /// Text that is no number gives way to the own value, which then replaces it. 99999999999 is
    /// too large for an int, and with no own value the amount is 0 and the file keeps its text.
    /// </summary>
    [Theory]
    [InlineData("12", "7", 12, "12", "12")]
    [InlineData(null, "7", 7, "7", "7")]
    [InlineData("many", "-7", -7, "-7", "-7")]
    [InlineData("99999999999", null, 0, "99999999999", null)]
    [InlineData(null, null, 0, null, null)]
    public void WhatAllAppsShareCountsBeforeWhatOneRemembers(string? shared, string? own, int amount, string? sharedAfter, string? ownAfter)
    {
        Put(Shared("Currencies"), shared);
        Put(Own("Currencies"), own);
        Assert.Equal(amount, Load().Amount);
        Assert.Equal((sharedAfter, ownAfter), (Read(Shared("Currencies")), Read(Own("Currencies"))));
    }

    [Fact]
    public void AnotherAppSeesWhatIsSharedAndNothingElse()
    {
        foreach (var (isShared, seen) in new[] { (true, 5), (false, 0) })
        {
            GoTo("first" + isShared);
            Load(isShared).Amount = 5;
            GoTo("second" + isShared);
            Assert.Equal(seen, Load(isShared).Amount);
            // The 5 of the shared round must be gone before the round that expects 0.
            Directory.Delete(Folders.Shared, recursive: true);
        }
    }

    [Fact]
    public void WhatAnotherAppAddedIsThereAfterTheNextLoad()
    {
        var currency = Load();
        currency.Amount = 3;
        Put(Shared("Currencies"), "4");
        WFSharing.Instance.Load(this);
        Assert.Equal(4, currency.Amount);
        // Counting on from the loaded 4 gives 5; had the old 3 survived in memory, the file would
        // now say 4.
        currency.Amount++;
        Assert.Equal("5", Read(Shared("Currencies")));
    }

    ObjectUniqueTag LoadTag()
    {
        var tag = new ObjectUniqueTag { _GUID = Name };
        ObjectUniqueTag.Database.Add(tag);
        unload += () => ObjectUniqueTag.Database.Remove(tag);
        PersistentUnlockTagsBehaviour.AutoInitialize();
        stage.Frames(2);
        return tag;
    }

    [Fact]
    public void AnUnlockHoldsInEveryAppUntilItsEnd()
    {
        var now = new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Local);
        // The lambda reads the variable at each call, so adding to now later moves the clock.
        Clock.Date = () => now;
        var tag = LoadTag();
        PersistentUnlockTagsBehaviour.Instance.Unlock(tag, TimeSpan.FromHours(1));

        GoTo("another");
        Clock.Date = () => now;
        tag = LoadTag();
        Assert.True(tag.IsUnlocked);
        now += TimeSpan.FromHours(2);
        stage.Wait(11);
        Assert.False(tag.IsUnlocked);
        Assert.False(File.Exists(Shared("UnlockTagsBehaviour")));

        PersistentUnlockTagsBehaviour.Instance.Unlock(tag);
        // An hour given after an endless unlock doesn't shorten it: the tag is still open 900 days
        // later, and its file is empty, as no end is kept.
        PersistentUnlockTagsBehaviour.Instance.Unlock(tag, TimeSpan.FromHours(1));
        now += TimeSpan.FromDays(900);
        stage.Wait(11);
        Assert.True(tag.IsUnlocked);
        Assert.Equal("", Read(Shared("UnlockTagsBehaviour")));
    }

    [Fact]
    public void ADamagedFileUnlocksNothing()
    {
        stage.Expect(nameof(ArgumentOutOfRangeException));
        // These are four bytes, while an end takes eight.
        Put(Shared("UnlockTagsBehaviour"), "1234");
        Assert.False(LoadTag().IsUnlocked);
    }

    [Fact]
    public void TwoTagsOfOneNameEndTogether()
    {
        var end = new byte[8];
        // The end already lies a second in the past. Loading opens both tags all the same, and the
        // check that closes them comes within the eleven seconds waited below.
        BinaryPrimitives.WriteInt64LittleEndian(end, DateTime.Now.AddSeconds(-1).ToBinary());
        Directory.CreateDirectory(Path.GetDirectoryName(Own("UnlockTagsBehaviour"))!);
        File.WriteAllBytes(Own("UnlockTagsBehaviour"), end);
        var (one, other) = (LoadTag(), LoadTag());
        Assert.True(one.IsUnlocked && other.IsUnlocked);
        stage.Wait(11);
        Assert.False(one.IsUnlocked || other.IsUnlocked);
    }
}
