namespace Wrenfold.Tests;

/// <summary>A process of its own that moves everything and saves, again and again, until somebody ends it.</summary>
static class EndlessSaver
{
    static readonly string[] rooms = ["MainMenu", "First", "Second"];

    static void Main(string[] arguments)
    {
        var world = new SharedWorld(arguments[0]);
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
