using System.Diagnostics;

namespace Wrenfold.Tests;

/// <summary>Another app on the same folder, in a process of its own.</summary>
static class OtherApp
{
    static readonly string[] rooms = ["MainMenu", "First", "Second"];

    internal static Process Start(string folder, string task) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(OtherApp).Assembly.Location, folder, task]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;

    static void Main(string[] arguments)
    {
        var (folder, task) = (arguments[0], arguments[1]);
        if (task == nameof(HostFileServer)) HostFileServer.Run(folder);
        else if (task == nameof(SaveForEver)) SaveForEver(new(folder));
        else TwoAppsTests.TakeTurns(new(folder));
    }

    /// <summary>Moves everything and saves, again and again, until somebody ends it or is gone himself.</summary>
    internal static void SaveForEver(SharedWorld world)
    {
        Task.Run(static () =>
        {
            Console.In.ReadToEnd();
            Environment.Exit(0);
        });
        world.Open(furnish: Furnish);
        for (var turn = Turn() + 1; ; turn++)
        {
            foreach (var thing in Scenes.All<WFIdentifier>()) thing.Transform.LocalPosition = new(turn, 0, 0);
            WFSaveManager.Instance!.roomInformations.lastRoomPosition = turn;
            SharedWorld.Save();
            Console.WriteLine(turn);
        }
    }

    internal static void Furnish(SceneObject _)
    {
        foreach (var room in rooms)
            for (var i = 0; i < 5; i++) new SceneObject($"{room} {i}", SharedWorld.Hierarchy(room)).Add<WFIdentifier>().ID = i + 1;
    }

    /// <summary>The turn whose save is the one in the folder; fails when parts of several are.</summary>
    internal static int Turn()
    {
        var turn = (int)WFSaveManager.Instance!.roomInformations.lastRoomPosition;
        var things = rooms.SelectMany(static room => SharedWorld.Hierarchy(room).AllBelow<WFIdentifier>()).ToList();
        Assert.Equal(rooms.Length * 5, things.Count);
        Assert.All(things, thing => Assert.Equal(turn, thing.Transform.LocalPosition.X));
        return turn;
    }
}
