using System.Diagnostics;

namespace Wrenfold.Desktop;

/// <summary>Looks over the map as a finger does, drives on, and says how smooth the one and how long the other was.</summary>
sealed class Trip : IRound
{
    /// <summary>Frames until the map has settled, and how many are measured.</summary>
    const int Calm = 60, Looks = 120;

    int frames;
    double slowest;

    public bool IsOver { get; private set; }

    public void GoOn(TimeSpan frame)
    {
        switch (frames++)
        {
            case 0:
                WFCameraManager.Instance!.GoToRoom(GPSMap.RoomName, 0.5f, 0);
                break;
            case > Calm and < Calm + Looks:
                slowest = Math.Max(slowest, frame.TotalMilliseconds);
                Scenes.All<GPSMapSlider>()[0].TryToMove(new(1200 + 20 * MathF.Sin(frames * 0.1f), 10 * MathF.Cos(frames * 0.07f), 0));
                break;
            case Calm + Looks:
                Console.WriteLine(FormattableString.Invariant($"map: {slowest:0} ms"));
                Arrive();
                IsOver = true;
                break;
        }
    }

    void Arrive()
    {
        var begin = Stopwatch.GetTimestamp();
        WFSharing.Instance.Save(this);
        if (OwnProgram.StartNext("museum", "--data", Folders.Root, "--measure")?.GetAwaiter().GetResult() == true)
            Console.WriteLine(FormattableString.Invariant($"arrival: {Stopwatch.GetElapsedTime(begin).TotalMilliseconds:0} ms"));
    }
}
