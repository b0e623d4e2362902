using System.Diagnostics;

namespace Wrenfold.Desktop;

/// <summary>Draws on a blackboard and takes photographs, and says how long the slowest frame of each took.</summary>
sealed class Drawing : IRound
{
    /// <summary>Frames until a room has settled, and how many are measured.</summary>
    const int Calm = 90, Strokes = 90, Shots = 8;

    int frames;
    double slowest;

    public bool IsOver { get; private set; }

    public void GoOn(TimeSpan frame)
    {
        switch (frames++)
        {
            case 0:
                WFCameraManager.Instance!.GoToRoom("ChildrenRoom", 0.5f, 0);
                break;
            // What this computer takes for the same room without anybody drawing.
            case > Calm / 2 and < Calm:
                slowest = Math.Max(slowest, frame.TotalMilliseconds);
                break;
            case Calm:
                Say("watching");
                break;
            case > Calm and < Calm + Strokes:
                slowest = Math.Max(slowest, frame.TotalMilliseconds);
                Draw(frames - Calm);
                break;
            case Calm + Strokes:
                Say("drawing");
                WFCameraManager.Instance!.GoToRoom("LivingRoom", 0.4f, 0);
                break;
            case > 2 * Calm + Strokes and < 2 * Calm + Strokes + Shots * 10:
                if (frames % 10 == 0) Photograph();
                slowest = Math.Max(slowest, frame.TotalMilliseconds);
                break;
            case 2 * Calm + Strokes + Shots * 10:
                Say("photograph");
                IsOver = true;
                break;
        }
    }

    /// <summary>A flower, as a quick finger draws it.</summary>
    static void Draw(int step)
    {
        var board = Scenes.All<WFEBlackboard>()[0];
        var (sine, cosine) = MathF.SinCos(step * 0.3f);
        var place = board.WorldPosition + new Vector2(cosine, sine) * (0.5f + 0.3f * MathF.Sin(step * 0.9f));
        if (step == 2) board.ForceOnPointerDown(board, place, true);
        else board.ForceOnPointerDragHandler(board, place, true);
    }

    void Photograph()
    {
        var begin = Stopwatch.GetTimestamp();
        var somebody = WFECharacterController.characters.Find(static person => person.Object.IsShown && !person.IsInMenu())!;
        Scenes.All<WFEPhotoCamera>()[0].ForceOnOverSocketEnter(this, somebody.socketData.hat!, true);
        // It counts with the frame that shows it.
        slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
    }

    void Say(string what)
    {
        Console.WriteLine(FormattableString.Invariant($"{what}: {slowest:0} ms"));
        slowest = 0;
    }
}
