namespace Wrenfold.Tests;

public sealed class SaveManagerTests : IDisposable
{
    readonly Location location = new();

    public void Dispose() => location.Dispose();

    static WFSaveManager Saves => WFSaveManager.Instance!;

    static IFileInterface Files => AppFileInterface.FileInterface;

    [Fact]
    public void WhatWasSavedComesBackFromTwoFiles()
    {
        Saves.roomInformations.lastRoom = "First";
        Saves.roomInformations.lastRoomPosition = 0.25f;
        Saves.versioning.recievedGameUpdates.Add(7);
        Saves.commonData.lastReset = 3;
        Saves.Save();
        Assert.Equal("""
            commonData
            {"lastReset":3,"showInFront":"","sentAway":[]}
            """, Files.ReadAllText(WFSaveManager.GeneralPath()));

        var later = new WFSaveManager();
        later.Load();
        Assert.Equal(("First", 0.25f, 3), (later.roomInformations.lastRoom, later.roomInformations.lastRoomPosition, later.commonData.lastReset));
        Assert.Equal([7], later.versioning.recievedGameUpdates);
    }

    [Theory]
    [InlineData("unknown\n{}\nroomInformations\n{\"lastRoom\":\"Second\"}\nversioning", "Second")]
    [InlineData("versioning\n{{{\nroomInformations\n{\"lastRoom\":\"Second\"}", "Second")]
    [InlineData("roomInformations\n{\"lastRoom\":\"Sec", "")]
    [InlineData("roomInformations\n{\"lastRoom\":\"\\ud800\"}", "")]
    [InlineData("", "")]
    public void DamagedPairsLeaveTheOthers(string text, string lastRoom)
    {
        Files.WriteAllText(WFSaveManager.LocalPath(), text);
        var later = new WFSaveManager();
        later.Load();
        Assert.Equal(lastRoom, later.roomInformations.lastRoom);
    }

    [Fact]
    public void WhatAnotherAppWroteForAllStays()
    {
        Saves.Save();
        Files.WriteAllText(WFSaveManager.GeneralPath(), "commonData\n{\"lastReset\":4}");
        Saves.Save();
        Saves.Load();
        Assert.Equal(4, Saves.commonData.lastReset);
    }

    [Fact]
    public void TwoAppsThatRunAtOnceForgetNobodyWhomTheOtherSentAway()
    {
        var other = new WFSaveManager();
        foreach (var (saves, number) in ((WFSaveManager, int)[])[(Saves, 1), (other, 2), (Saves, 3)])
        {
            saves.commonData.sentAway.Add(new() { originGame = "WfHere", objectID = number });
            saves.Save();
        }
        var later = new WFSaveManager();
        later.Load();
        Assert.Equal([1, 2, 3], later.commonData.sentAway.Select(static person => person.objectID).Order());
    }

    [Fact]
    public void ADiskThatTakesNothingKeepsTheOldFile()
    {
        Saves.Save();
        var before = Files.ReadAllText(WFSaveManager.LocalPath());
        Files.CreateDirectory(WFSaveManager.LocalPath() + ".new");
        location.stage.Expect("DISK IS FULL ON SAVE :");
        Saves.roomInformations.lastRoom = "First";
        Saves.Save();
        Assert.Equal(before, Files.ReadAllText(WFSaveManager.LocalPath()));
        Files.DeleteDirectory(WFSaveManager.LocalPath() + ".new");
    }

    [Fact]
    public void ADayPassesBetweenTwoPresents()
    {
        var now = new DateTime(2026, 5, 4, 17, 0, 0);
        Clock.Date = () => now;
        var gifts = new DailyGifts();
        var heard = new List<int>();
        gifts.OnNewDay += heard.Add;
        Assert.True(gifts.IsNewDay());
        gifts.CollectDay();
        Assert.False(gifts.IsNewDay());
        now = now.AddHours(24).AddSeconds(-1);
        Assert.False(gifts.IsNewDay());
        now = now.AddSeconds(1);
        Assert.True(gifts.IsNewDay());
        // The clock was years ahead that day.
        now = now.AddYears(-2);
        Assert.True(gifts.IsNewDay());
        Assert.Equal([0, 1, 1], heard);
    }
}
