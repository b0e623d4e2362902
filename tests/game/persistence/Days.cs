namespace Wrenfold.Tests;

/// <summary>One place over several days: each opening is the next morning.</summary>
public sealed class Days : IDisposable
{
    /// <summary>Known from the beginning: a test may run past midnight.</summary>
    readonly DateTime morning = DateTime.Today.AddHours(9);

    Stage? stage;

    public string Place { get; set; } = "home";

    public string Folder { get; } = Directory.CreateTempSubdirectory("wrenfold-home-").FullName;

    /// <param name="expected">A failure that has to come while it opens.</param>
    public Stage Open(string room, float share = 0.5f, string? expected = null)
    {
        Close();
        stage = new();
        // The clocks on the walls begin with the same time each morning.
        Clock.Date = () => morning;
        if (expected != null) stage.Expect(expected);
        Folders.Use(Folder, Place);
        Places.Open(stage, Place);
        Assert.True(WFCameraManager.Instance!.GoToRoom(room, share, 0), $"The place \"{Place}\" has no room called \"{room}\".");
        stage.Frames(30);
        return stage;
    }

    /// <summary>By the next opening an update has brought new furniture into all rooms, or into some, or one new piece.</summary>
    public static void Renew(string[]? rooms = null, string? piece = null)
    {
        foreach (var edition in Scenes.All<RoomEdition>(inactiveToo: true))
            if (rooms?.Contains(edition.Object.FirstAbove<WFRoom>()!.Name) != false)
                foreach (var one in edition.pieces)
                    if (piece == null || one.name == piece) one.look++;
    }

    /// <summary>As closing the window does.</summary>
    public void Close()
    {
        if (stage == null) return;
        World.Pause(true);
        BreakOff();
    }

    /// <summary>As an empty battery does.</summary>
    public void BreakOff()
    {
        stage?.Dispose();
        stage = null;
    }

    public void Dispose()
    {
        Close();
        Directory.Delete(Folder, recursive: true);
    }
}
