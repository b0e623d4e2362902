namespace Wrenfold.Desktop;

/// <summary>Goes through all rooms twice, a while in each, and says what their doors and pictures cost.</summary>
sealed class Walk : IRound
{
    /// <summary>So many frames in each room.</summary>
    const int Stay = 30;

    /// <summary>The frames in which a new room comes in.</summary>
    const int AtDoor = 5;

    int frames, doors;
    double slowest;
    string slowestRoom = "";

    public bool IsOver { get; private set; }

    public void GoOn(TimeSpan frame)
    {
        var rooms = WFGeneralGameManager.Instance!.rooms;
        if (doors > 0 && frames < AtDoor && frame.TotalMilliseconds > slowest) (slowest, slowestRoom) = (frame.TotalMilliseconds, rooms[(doors - 1) % rooms.Length].RoomName);
        if (++frames < Stay) return;
        frames = 0;
        if (doors == rooms.Length) SayMemory("memory");
        if (doors == 2 * rooms.Length)
        {
            SayMemory("memory-again");
            Console.WriteLine(FormattableString.Invariant($"door: {slowest:0} ms into {slowestRoom}"));
            IsOver = true;
            return;
        }
        WFCameraManager.Instance!.GoToRoom(rooms[doors++ % rooms.Length], 0.5f, 0);
    }

    static void SayMemory(string name) => Console.WriteLine($"{name}: {Environment.WorkingSet >> 20} MB");
}
